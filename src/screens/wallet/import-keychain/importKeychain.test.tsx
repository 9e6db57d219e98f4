/*
 * Runs the import screen against an app store that knows two master keys and one account of a
 * third. The tests follow the possible outcomes of a submitted key: refusal with a message,
 * joining the master key that derives it, or a question to the user. The keys come from wallets
 * built separately from the same phrases, so a test can submit keys that the app does not hold
 * yet.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { Wallet } from 'chain-sdk'
import { userMessages } from '@/errors/userMessages'
import { chunkedStorage } from '@/services/chunkedStorage'
import { createAppStore } from '@/store/testing/createAppStore'
import { DEFAULT_KEYCHAIN_NAMES } from '../components/keychain-form/randomName'
import CreateAccountScreen from '../create-keychain/CreateAccountScreen'
import { actionFetchImportAccount } from '../state/account/actionFetchImportAccount'
import { importMasterKey } from '../state/master-key/importMasterKey'
import { initMasterKey } from '../state/master-key/initMasterKey'
import { switchMasterKey } from '../state/master-key/switchMasterKey'
import { accountNames, newPhone, settled } from '../testing/app'
import { renderRoutes } from '../testing/renderRoutes'
import ImportAccountScreen from './ImportAccountScreen'

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const BOB = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'
const CAROL = 'zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong'

// Jest lifts this call above the imports, so the factory has to load its module itself.
jest.mock('@/utils/async/inBackground', () => require('../testing/app'))

/**
 * Silenced, and kept in a variable so that a test can read the messages from its calls.
 */
let showError: jest.SpyInstance
beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation()
  showError = jest.spyOn(userMessages, 'showError').mockImplementation()
  newPhone()
})

/**
 * Derives accounts in a wallet outside the app's store. The two extra accounts provide keys the
 * app hasn't imported; keyOf counts places from 0, so place 1 is the second account.
 */
const accountsOf = async (phrase: string) => {
  const wallet = await new Wallet().import(phrase, 'key', 'elsewhere', chunkedStorage)
  await wallet.createNewAccount('Second')
  await wallet.createNewAccount('Third')
  return wallet.MasterAccount.child
}
const keyOf = async (phrase: string, place: number) => (await accountsOf(phrase))[place]!.getPrivateKey()

/** Alice's keychain is in use; Bob's is there, too, and one account of Carol's. */
const openImport = async (params?: object) => {
  // Each step is allowed to settle before the next one starts. The switch comes last so that Alice
  // is in use whatever the imports before it have selected.
  const app = createAppStore()
  await app.dispatch(initMasterKey('Alice', ALICE))
  await settled()
  await app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB }))
  await settled()
  await app.dispatch(actionFetchImportAccount({ accountName: 'Guest', privateKey: await keyOf(CAROL, 0) }))
  await settled()
  await app.dispatch(switchMasterKey('Alice'))
  await settled()
  renderRoutes(
    app,
    { Keychain: null, ImportMasterKey: null, ImportAccount: ImportAccountScreen, CreateAccount: CreateAccountScreen },
    { name: 'Keychain' },
    { name: 'ImportAccount', params },
  )
  return app
}

/**
 * Without a name the proposal stays in use. With one, Edit has to be pressed first, since the name
 * field isn't mounted before. In a later round on the same screen Edit is gone, hence the query
 * that may find nothing.
 */
const importKey = (privateKey: string, name?: string) => {
  if (name) {
    const edit = screen.queryByText('Edit')
    if (edit) fireEvent.press(edit)
    fireEvent.changeText(screen.getByLabelText('Keychain name'), name)
  }
  fireEvent.changeText(screen.getByLabelText('Private Key'), privateKey)
  fireEvent.press(screen.getByRole('button', { name: 'Import' }))
}

// The refusals come from different places. Bob's second key is valid, but 'anon' matches his
// 'Anon' regardless of case and gets the message for an invalid key. Carol's second key has no
// owner here, so its name is compared with other keychains and gets the message for an existing
// one.
test('refuses what is no new private key, and names that its keychain has', async () => {
  await openImport()
  const EXISTS = 'This keychain already exists on this device. '
  const INVALID = 'Please try again with a valid private key.'
  const [, second] = await accountsOf(CAROL)
  for (const [privateKey, name, message] of [
    [await keyOf(ALICE, 0), 'New', EXISTS],
    [await keyOf(BOB, 0), 'New', EXISTS],
    [second!.PaymentAddress, 'New', INVALID],
    ['cat', 'New', INVALID],
    [await keyOf(BOB, 1), 'anon', INVALID],
    [second!.getPrivateKey(), 'Anon', EXISTS],
    // The masterless keychain would get two accounts of one name, though it isn't the one in use.
    [second!.getPrivateKey(), 'Guest', EXISTS],
  ] as const) {
    // Clearing lets the exact comparison see this round's message alone. The wait at the end of
    // the loop is for the title to turn from 'Importing...' back to 'Import'; before that the
    // button is locked and the next press would be lost.
    showError.mockClear()
    importKey(privateKey, name)
    await waitFor(() => expect(showError.mock.calls).toEqual([[message]]))
    await screen.findByRole('button', { name: 'Import' })
  }
})

// The line break after the key must be trimmed off. Bob's master key derives the key, so no
// question appears, and onGoBack is called on success.
test('a key of a master key on this device joins it, under the proposed name', async () => {
  jest.spyOn(console, 'warn').mockImplementation() // the navigator's, of functions in parameters
  const onGoBack = jest.fn()
  const app = await openImport({ onGoBack })
  importKey(`${await keyOf(BOB, 1)}\n`)
  await waitFor(() => expect(onGoBack).toHaveBeenCalled())
  await act(settled)
  // The proposal is picked at random, so the test can only check that it is one of the default
  // names.
  const [anon, proposed] = accountNames(app).Bob!
  expect([anon, DEFAULT_KEYCHAIN_NAMES.includes(proposed!)]).toEqual(['Anon', true])
})

// Carol's master key is not on the device, only her account 'Guest'. Her second key therefore
// leads to the question, and the confirmed keychain lands beside 'Guest' among the masterless
// ones.
test('of any other key the user decides: its master key, or this keychain alone', async () => {
  const app = await openImport()
  importKey(await keyOf(CAROL, 1), 'Mine')
  await screen.findByText(/not linked to any of your current master keys/)
  fireEvent.press(screen.getByRole('button', { name: 'Import keychain only' }))
  await screen.findByText('Keychain')
  await act(settled)
  expect(accountNames(app).Masterless).toEqual(['Guest', 'Mine'])
})
