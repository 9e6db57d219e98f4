/*
 * Plays the creation screens as a user would, from the name through the phrase to the finished
 * key, and separately the back-up of an existing phrase. The generator is replaced by a fixed
 * phrase so that the right answer is known. Each test starts with `newPhone`, and results are read
 * from the screen, the store and the fake clipboard.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { fakeClipboard } from '@/platform/testing/clipboard'
import { createAppStore } from '@/store/testing/createAppStore'
import { initialMasterKeySelector, masterKeysSelector } from '../state/master-key/masterKeySelectors'
import { newPhone, settled } from '../testing/app'
import { renderRoutes } from '../testing/renderRoutes'
import CreateMasterKey from './CreateMasterKeyScreen'
import Passphrase from './PassphraseScreen'
import VerifyPassPhrase from './VerifyPassPhraseScreen'

const PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

jest.mock('@/utils/async/inBackground', () => require('../testing/app'))
jest.mock('./generateNewMnemonic', () => ({ generateNewMnemonic: () => PHRASE }))
// Only `sleep` is replaced, so the pause before the work doesn't slow the test; the module's other
// functions stay real.
jest.mock('@/utils/async/wait', () => ({ ...jest.requireActual('@/utils/async/wait'), sleep: async () => {} }))

const firstRun = {
  GetStarted: null,
  InitMasterKey: CreateMasterKey,
  MasterKeyPhrase: Passphrase,
  InitVerifyPassphrase: VerifyPassPhrase,
}

beforeEach(newPhone)

const press = (text: string | RegExp) => fireEvent.press(screen.getByText(text))

test('a first key: only a usable name leads to the phrase, only the right answer to the key', async () => {
  const app = createAppStore()
  renderRoutes(app, firstRun, { name: 'GetStarted' }, { name: 'InitMasterKey', params: { init: true } })
  // The box isn't ticked yet, so the button is disabled and this press leads nowhere.
  press("I'm ready")
  press(/^I accept/)
  // The last two names are well formed but taken; 'MASTERLESS' shows that case makes no
  // difference.
  for (const [name, message] of [
    ['', /must be alphanumeric/],
    ['master 1', /must be alphanumeric/],
    ['Über', /must be alphanumeric/],
    ['MASTERLESS', /already have a master key/],
    ['unlinked', /already have a master key/],
  ] as const) {
    fireEvent.changeText(screen.getByLabelText('Master key name'), name)
    // Typing must have cleared the previous message, or the search after the press could find the
    // old one.
    expect(screen.queryByText(message)).toBeNull()
    press("I'm ready")
    await screen.findByText(message)
  }
  fireEvent.changeText(screen.getByLabelText('Master key name'), 'Master1')
  press("I'm ready")
  await screen.findByText('12 yellow')
  press("I've saved my phrase")
  await screen.findByText('Verify phrase')

  // The phrase has "legal", "winner" and "thank" twice: any of the two chips will do.
  const tap = (word: string, which = 0) => fireEvent.press(screen.getAllByRole('checkbox', { name: word })[which]!)
  tap('yellow')
  // With 'yellow' tapped first, the rest follow in order. Places 0 to 2 take the second chip of
  // 'legal', 'winner' and 'thank', places 8 to 10 the first, so the repeated words are
  // deliberately swapped.
  PHRASE.split(' ').forEach((word, place) => word !== 'yellow' && tap(word, place < 3 ? 1 : 0))
  press('Create master key')
  await screen.findByText(/not quite right/)
  // The first tap removes 'yellow' from the front, the second appends it, which completes the
  // phrase.
  tap('yellow')
  tap('yellow')
  expect(screen.getByText(PHRASE)).toBeTruthy()
  expect(screen.queryByText(/not quite right/)).toBeNull()
  press('Create master key')
  await waitFor(() => screen.getByText('Creating...'))
  // A press during the work must be ignored; the list below then holds 'Master1' just once.
  press('Creating...')
  await screen.findByText('GetStarted')
  await act(settled)
  expect(masterKeysSelector(app.getState()).map(key => key.name)).toEqual(['Master1', 'Masterless'])
  expect(initialMasterKeySelector(app.getState()).masterKeyList).toHaveLength(2)
})

test('the phrase of an existing key is copied, and only then the screen closes', async () => {
  const data = { name: 'Master', mnemonic: PHRASE, isBackUp: true }
  renderRoutes(
    createAppStore(),
    { Keychain: null, MasterKeyPhrase: Passphrase },
    { name: 'Keychain' },
    { name: 'MasterKeyPhrase', params: { data } },
  )
  expect(screen.queryByText("I've saved my phrase")).toBeNull()
  fakeClipboard.refuses = true
  press('Copy')
  // Lets the refused copy finish first; otherwise the next check would pass before the screen had
  // a chance to close.
  await new Promise(setImmediate)
  expect(screen.getByText('12 yellow')).toBeTruthy()
  fakeClipboard.refuses = false
  press('Copy')
  await screen.findByText('Keychain')
  expect(fakeClipboard.text).toBe(PHRASE)
})
