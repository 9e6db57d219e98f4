/*
 * Renders `Welcome` on a simulated phone and checks which greeting follows from what is stored
 * there. The later tests walk through a failed opening with a retry, and through the whole backup
 * up to the screen for a new master key. Each test starts with a new phone and a restarted app.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { fakeClipboard } from '@/platform/testing/clipboard'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { apiService, newPhone, startApp } from '@/screens/wallet/testing/app'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { chunkedStorage } from '@/services/chunkedStorage'
import { walletManager } from '@/services/wallet/walletManager'
import { createAppStore } from '@/store/testing/createAppStore'
import Welcome from './Welcome'

const NEW = 'Privacy is freedom.'
const BACK = 'Welcome back.'
/**
 * Matches part of the notice for a damaged wallet. The apostrophe is the typographic one, as in
 * the screen's text.
 */
const LOST = /can’t be opened any more/

/** Stores the single wallet of an early version. */
const storeOldWallet = async (accounts = 1) => {
  const wallet = await walletManager.initWallet('Wallet')
  // Cutting the list of children to 0 gives a wallet that opens well but has no accounts.
  wallet.MasterAccount.child.length = accounts
  await wallet.save(CONSTANT_CONFIGS.PASSPHRASE_WALLET_DEFAULT)
  return wallet
}
/**
 * `InitMasterKey` is only a target to navigate to; the last test recognises it by its name on the
 * screen.
 */
const open = () => renderRoutes(createAppStore(), { GetStarted: Welcome, InitMasterKey: null }, { name: 'GetStarted' })
const press = async (text: string | RegExp) => {
  const found = await screen.findByText(text)
  // The async form of `act` lets state updates that follow from the press settle before the test
  // goes on.
  await act(async () => void fireEvent.press(found))
}

beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation()
  newPhone()
  startApp()
})

// A wallet without accounts has no keys to back up, so it is greeted like an empty phone. Text
// that can't be read, or a record that names two parts which aren't there, must lead to the notice
// instead of passing for an empty phone.
test.each<[string, () => unknown, string | RegExp]>([
  ['nothing', () => undefined, NEW],
  ['an empty text', () => chunkedStorage.setItem('Wallet', ''), NEW],
  ['an old wallet', () => storeOldWallet(), BACK],
  ['an old wallet without accounts', () => storeOldWallet(0), NEW],
  ['a damaged wallet', () => chunkedStorage.setItem('Wallet', 'damaged'), LOST],
  ['half a wallet', () => chunkedStorage.setItem('Wallet', '{"type":"LARGEDATA","noOfParts":2}'), LOST],
])('greets by what the phone holds: %s', async (_case, prepare, greeting) => {
  await prepare()
  open()
  await screen.findByText(greeting)
})

test('an old wallet that can’t be opened now is not passed over', async () => {
  await storeOldWallet()
  startApp()
  apiService.isDown = true
  open()
  await screen.findByText('Try again')
  // The service being down may pass, so the way around the wallet must not be offered; it belongs
  // to final failures.
  expect(screen.queryByText('Go on without it')).toBeNull()
  apiService.isDown = false
  await press('Try again')
  await screen.findByText(BACK)
})

test('the keys of an old wallet are copied and confirmed before anything new is made', async () => {
  const wallet = await storeOldWallet()
  const [account] = await wallet.listAccount()
  open()
  await screen.findByText(BACK)
  // No master key can be created from this greeting until the backup is confirmed.
  expect(screen.queryByText('Create your master key')).toBeNull()
  await press('Back up now')
  await press(/Copy all keys/)
  await press('Proceed update')
  screen.getByText('Confirm')
  await press(/I confirm/)
  await press('Proceed update')
  await press('Create your master key')
  await screen.findByText('InitMasterKey')
  await waitFor(() => expect(fakeClipboard.text).toContain(account!.PrivateKey))
  // The old wallet's entry is still in the storage after the whole walk.
  expect(memoryStore.entries.has('Wallet')).toBe(true)
})
