/*
 * Drives the import screen and the list of master keys through a rendered navigator and an app
 * store. The tests cover wrong input followed by a correct one, a first key whose setup fails and
 * is tried again, and the list, where a key is added by scanning and then deleted. Each begins
 * with a new phone.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { setScannerHost } from '@/components/scanner/openQrScanner'
import { createAppStore } from '@/store/testing/createAppStore'
import MasterKeyList from '../master-keys/MasterKeyListScreen'
import { initMasterKey } from '../state/master-key/initMasterKey'
import { apiService, newPhone, settled, startApp } from '../testing/app'
import { renderRoutes } from '../testing/renderRoutes'
import ImportMasterKey from './ImportMasterKeyScreen'

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const BOB = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'

jest.mock('@/utils/async/inBackground', () => require('../testing/app'))
// Pauses end at once, while the rest of the module stays real.
jest.mock('@/utils/async/wait', () => ({ ...jest.requireActual('@/utils/async/wait'), sleep: async () => {} }))

beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation()
  newPhone()
})

const fill = (name: string, phrase: string) => {
  fireEvent.changeText(screen.getByLabelText('Master key name'), name)
  fireEvent.changeText(screen.getByLabelText('Recovery phrase'), phrase)
}
/**
 * The pattern fits both 'Import' and 'Importing...', so the button is found in either state.
 */
const button = () => screen.getByRole('button', { name: /^Import/ })

/**
 * A store with one master key, returned once its background work has settled.
 */
const withAlice = async () => {
  const app = createAppStore()
  await app.dispatch(initMasterKey('Alice', ALICE))
  await settled()
  return app
}

test('brings in a key once phrase and name are right, and returns to the screen that asked for it', async () => {
  renderRoutes(
    await withAlice(),
    { Node: null, ImportMasterKey },
    { name: 'Node' },
    { name: 'ImportMasterKey', params: { redirect: 'Node' } },
  )
  // Blanks and line breaks count as empty, so the button is locked before anything is checked.
  for (const [name, phrase] of [
    ['Bob', ' \n'],
    [' ', BOB],
  ] as const) {
    fill(name, phrase)
    expect(button()).toBeDisabled()
  }
  // The first row breaks two rules and shows that the phrase is checked before the name. 'alice'
  // is taken because case doesn't matter, and 'Unlinked' is refused although the test created no
  // such key. The replacement changes only the first 'l', giving 'Letter advice ...'. After each
  // message the button stays locked until the next fill.
  for (const [name, phrase, message] of [
    ['?', ALICE, /already exists on your device/],
    ['?', BOB, /must be alphanumeric/],
    ['alice', BOB, /already have a master key/],
    ['Unlinked', BOB, /already have a master key/],
    ['Bob', 'cat dog make', /not a valid recovery phrase/],
    ['Bob', BOB.replace('l', 'L'), /capital letters.*blank/],
  ] as const) {
    fill(name, phrase)
    fireEvent.press(button())
    await screen.findByText(message)
    expect(button()).toBeDisabled()
  }
  // Surrounding blanks and the line break must not matter.
  fill(' Bob ', `${BOB}\n`)
  fireEvent.press(button())
  await screen.findByText('fresh Node')
  await act(settled)
})

test('after a failure that is not the input’s, the same press works again', async () => {
  startApp() // no session token yet
  // Makes the first press fail for a reason outside the input, so the button has to stay enabled.
  apiService.isDown = true
  renderRoutes(
    createAppStore(),
    { GetStarted: null, InitImportMasterKey: ImportMasterKey },
    { name: 'GetStarted' },
    { name: 'InitImportMasterKey', params: { init: true } },
  )
  fill('Alice', ALICE)
  fireEvent.press(button())
  await screen.findByText(/connected to the internet/)
  expect(button()).toBeEnabled()
  apiService.isDown = false
  // Nothing is typed again: the fields still hold the same values, and this press succeeds.
  fireEvent.press(button())
  await waitFor(() => expect(screen.queryByLabelText('Recovery phrase')).toBeNull())
  await act(settled)
})

test('the list: a swipe deletes a key, once for quick taps, as long as another one is left', async () => {
  const app = await withAlice()
  renderRoutes(app, { MasterKeys: MasterKeyList, ImportMasterKey, Keychain: null }, { name: 'MasterKeys' })
  // A single key can't be deleted, so there is no button for it.
  expect(screen.queryByText('Delete')).toBeNull()
  fireEvent.press(screen.getByText('Import master key'))
  await screen.findByLabelText('Recovery phrase')
  fill('Bob', 'to be replaced')
  // This scanner answers at once with Bob's phrase. It must replace the typed text and leave the
  // name 'Bob' as it is.
  setScannerHost({ open: onData => onData(BOB), close: () => {} })
  fireEvent.press(screen.getByLabelText('Scan a QR code'))
  fireEvent.press(button())
  await screen.findByText('Bob')
  await act(settled)
  // The second row is Bob's. The press on Alice's button follows before his deletion has finished
  // and must have no effect, or no key would be left. At the end her row is still there, without a
  // Delete button.
  fireEvent.press(screen.getAllByText('Delete')[1]!)
  fireEvent.press(screen.getAllByText('Delete')[0]!)
  fireEvent.press(screen.getByText('Alice'))
  await waitFor(() => expect(screen.queryByText('Bob')).toBeNull())
  expect(screen.queryByText('Delete')).toBeNull()
  await act(settled)
  screen.getByText('Alice')
})
