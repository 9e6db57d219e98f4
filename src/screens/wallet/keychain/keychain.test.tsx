/*
 * Runs the keychain screen against a real app store, with a simulated phone and server, and checks
 * what the user sees together with what the store holds. Tests start with open, which creates the
 * master key and its accounts before the screen is shown, then press labels and let pending work
 * finish with settled. That wait goes inside act once a screen is mounted, because the work
 * changes what is drawn. The phone is new for each test, so no accounts carry over.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { Wallet } from 'chain-sdk'
import { pressAlertButton, shownAlerts } from '@/platform/testing/alert'
import { chunkedStorage } from '@/services/chunkedStorage'
import { KEY_SAVE, LocalStore } from '@/services/LocalStore'
import { backupKeyOf } from '@/services/wallet/accountBackup'
import { createAppStore } from '@/store/testing/createAppStore'
import { defaultAccountSelector, listAccountSelector } from '../state/account/accountSelectors'
import { actionFetchCreateAccount } from '../state/account/actionFetchCreateAccount'
import { actionFetchImportAccount } from '../state/account/actionFetchImportAccount'
import { initMasterKey } from '../state/master-key/initMasterKey'
import { isLoadingAllMasterKeyAccountSelector } from '../state/master-key/masterKeySelectors'
import { switchMasterKey } from '../state/master-key/switchMasterKey'
import { walletSelector } from '../state/walletSlice'
import { accountNames, apiService, newPhone, settled, type App } from '../testing/app'
import { renderRoutes } from '../testing/renderRoutes'
import { watchToasts } from '../testing/watchToasts'
import KeychainScreen from './KeychainScreen'

// No node answers here, and the ticket load would say so in a toast.
jest.mock('../state/account/accessTickets', () => ({ actionSetNFTTokenData: () => async () => undefined }))

/**
 * Two different valid phrases: accounts of the second can't be derived from the first, which the
 * import test relies on.
 */
const PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const OTHER_PHRASE = 'zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong'

// Jest lifts this call above the imports, so the factory has to require the helper itself instead
// of using an imported name.
jest.mock('@/utils/async/inBackground', () => require('../testing/app'))

const toast = watchToasts()
beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation()
  newPhone()
})

/**
 * Apart from the screen under test the routes have no component; they exist so that navigation to
 * them has somewhere to go.
 */
const show = (app: App) =>
  renderRoutes(app, { Keychain: KeychainScreen, MasterKeyPhrase: null, ExportAccount: null }, { name: 'Keychain' })

/** Alice's accounts are "Anon" and the given ones; "Anon" is in use. */
const open = async (...names: string[]) => {
  const app = createAppStore()
  await app.dispatch(initMasterKey('Alice', PHRASE))
  await settled()
  for (const accountName of names) {
    await app.dispatch(actionFetchCreateAccount({ accountName }))
    await settled()
  }
  // Puts "Anon" in use whatever the creations above left selected, so each test starts from the
  // same default account.
  await app.dispatch(switchMasterKey('Alice', 'Anon'))
  await settled()
  show(app)
  return app
}

// Covers each part of the isDeletable condition in KeychainList: devices not loaded, a node among
// several accounts, and one account left.
test('the last account, and one that runs a node device, can not be deleted', async () => {
  const app = await open('Node', 'Cat')
  // The query form gives an empty list where the get form would throw, so zero buttons can be
  // counted too.
  const bins = () => screen.queryAllByLabelText('Delete').length
  expect(bins()).toBe(0) // nobody knows yet which one runs a device
  await act(settled)
  expect(bins()).toBe(3)

  const [anon, node, cat] = listAccountSelector(app.getState())
  await LocalStore.saveListDevices([
    { product_type: 'MINER', minerInfo: { PaymentAddress: node!.paymentAddress } },
    { product_type: 'VIRTUAL', minerInfo: { PaymentAddress: cat!.paymentAddress } },
    // Of another master key.
    { product_type: 'MINER', minerInfo: { account: { AccountName: anon!.accountName, PaymentAddress: 'other' } } },
  ])
  // The list fetches devices on focus, so the screen is mounted afresh to pick up the records just
  // saved.
  screen.unmount()
  show(app)
  await act(settled)
  // Only "Node" loses its button. The virtual device doesn't count as a node, and the last record
  // shares the name of "Anon" but has another address, so "Anon" and "Cat" stay deletable.
  expect(bins()).toBe(2)

  // Index 1 is "Cat", not "Node": the buttons are those of "Anon" and "Cat", since the row between
  // them has none.
  fireEvent.press(screen.getAllByLabelText('Delete')[1]!)
  expect(shownAlerts[0]).toMatchObject({ title: 'Delete keychain "Cat"?', options: { cancelable: false } })
  pressAlertButton('Cancel')
  await act(settled)
  expect(accountNames(app).Alice).toEqual(['Anon', 'Node', 'Cat'])
  // The last button belongs to "Cat" in the first round. That leaves "Anon" and "Node", of which
  // only "Anon" has a button, so the second round removes "Anon", the account in use, and "Node"
  // remains.
  for (const left of [['Anon', 'Node'], ['Node']]) {
    fireEvent.press(screen.getAllByLabelText('Delete').at(-1)!)
    pressAlertButton('OK, delete it')
    await waitFor(() => expect(screen.getAllByRole('radio')).toHaveLength(left.length))
    await act(settled)
    expect(accountNames(app).Alice).toEqual(left)
  }
  expect(toast).toHaveBeenLastCalledWith('Keychain removed.')
  expect(bins()).toBe(0)
})

test('a list of nodes that can not be read keeps no keychain from being deleted', async () => {
  // This text is not valid JSON, so reading the device list fails to parse it. The rows still get
  // their buttons, which shows that devices ends up set rather than staying unknown.
  await LocalStore.saveValue(KEY_SAVE.LIST_DEVICE, '[{')
  await open('Cat')
  await act(settled)
  expect(screen.getAllByLabelText('Delete')).toHaveLength(2)
})

test('what another phone made comes with the next visit, and no screen waits for it', async () => {
  // The first visit meets a failing server, and the local account has to show regardless.
  apiService.listAnswer = { status: 500 }
  const app = await open()
  const hold = jest.fn()
  // Calls hold on any store change during which the loading flag is up, so a flag that rises and
  // falls between two checks is caught as well.
  app.subscribe(() => isLoadingAllMasterKeyAccountSelector(app.getState()) && hold())
  await act(settled)
  screen.getByText('Anon')
  screen.unmount()

  apiService.listAnswer = undefined
  // Adds an account to the server's backup of this very wallet, as a second phone with the same
  // phrase would.
  apiService.backups.set(backupKeyOf(walletSelector(app.getState())!), [{ AccountID: 1, Name: 'Tablet' }])
  show(app)
  await screen.findByText('Tablet')
  await act(settled)
  expect(hold).not.toHaveBeenCalled()
  // Covers both visits, so the failed request of the first one must have stayed silent too.
  expect(toast).not.toHaveBeenCalled()
})

// Applies to every test here, so fake timers don't leak into the next one even when the test that
// set them fails.
afterEach(() => jest.useRealTimers())

test('a mark switches, once for quick taps; the card opens the keys', async () => {
  const app = await open('Cat', 'Dog')
  // Faked only after open, so the setup runs on the real clock and the test decides when the time
  // between taps passes.
  jest.useFakeTimers()
  fireEvent.press(screen.getByLabelText('Use Cat'))
  fireEvent.press(screen.getByLabelText('Use Dog'))
  await act(settled)
  // The second tap came within the guard of handleSwitchAccount and was dropped; otherwise "Dog"
  // would be in use.
  expect(defaultAccountSelector(app.getState()).name).toBe('Cat')
  // Moves the clock on so that the next tap counts as a new one.
  await act(() => jest.advanceTimersByTimeAsync(1050))
  fireEvent.press(screen.getByLabelText('Use Cat'))
  await act(settled)
  // The only toast of the test: the switch to "Cat" was silent, and the later tap on "Cat" found
  // it in use already.
  expect(toast.mock.calls).toEqual([['Your current keychain is "Cat"']])
  fireEvent.press(screen.getByText('Dog'))
  screen.getByText('ExportAccount')
})

test('actions follow the keychain in use: only a master key creates accounts and has a phrase', async () => {
  const app = await open()
  const actions = () =>
    ['Create', 'Reveal Alice recovery phrase', 'Restore'].map(title => Boolean(screen.queryByText(title)))
  fireEvent.press(screen.getByText('Actions'))
  expect(actions()).toEqual([true, true, true])
  // Serves only to obtain a private key that doesn't belong to Alice's phrase, so that the import
  // lands in the masterless keychain.
  const other = await new Wallet().import(OTHER_PHRASE, 'key', 'elsewhere', chunkedStorage)
  const privateKey = other.MasterAccount.child[0]!.getPrivateKey()
  await act(async () => void (await app.dispatch(actionFetchImportAccount({ accountName: 'Mine', privateKey }))))
  await act(settled)
  // Pressed again because the tabs were mounted anew when the screen changed to its masterless
  // mode.
  fireEvent.press(screen.getByText('Actions'))
  expect(actions()).toEqual([false, false, true])
})

test('the list never shows accounts of one master key under the name of another', async () => {
  const app = await open('Cat')
  // Not awaited, so the next two checks see the moment in which the current master key has changed
  // but its accounts aren't there yet.
  act(() => void app.dispatch(switchMasterKey('Masterless')))
  expect(screen.getByText('Masterless')).toBeTruthy()
  expect(screen.queryByText('Cat')).toBeNull()
  // It has no accounts, so there is nothing to use: the one before is in use again.
  await act(settled)
  expect(toast).toHaveBeenLastCalledWith(expect.stringContaining('Can not get default account'))
  expect(screen.getByText('Alice')).toBeTruthy()
  expect(screen.getByText('Cat')).toBeTruthy()
})
