/*
 * Checks the passcode screen as the user meets it: digits are pressed, app states and the back key
 * are simulated, and the outcome is read from the route shown, the store and the key-value memory.
 * Most cases put a passcode into that memory first, load it and open the screen above Settings, so
 * that going back has somewhere to land. Hashing and storing are asynchronous, which is why
 * results are awaited with `findBy` or `waitFor` and not read right after the last digit.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { CONSTANT_KEYS } from '@/constants/keys'
import { userMessages } from '@/errors/userMessages'
import { moveAppTo } from '@/platform/testing/appState'
import { pressBackKey } from '@/platform/testing/backKey'
import { fakeSensor } from '@/platform/testing/biometrics'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { createAppStore } from '@/store/testing/createAppStore'
import { useNavigation, type ScreenNavigation } from '@/utils/navigation/useNavigation'
import { hashPasscode, matchesPasscode } from '../state/pin/passcodeHash'
import { loadPin } from '../state/pin/pinActions'
import { pinSelector } from '../state/pin/pinSlice'
import AddPinScreen from './AddPinScreen'
import { withPin } from './withPin'

/** What early versions stored for 123456. */
const LEGACY = '1450575459'

beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation()
  memoryStore.reset()
  Object.assign(fakeSensor, { kind: undefined, passes: true })
})

/**
 * The stored text has to be in memory before `loadPin` runs, since the screen reads the passcode
 * from the store and takes an empty one as "none set".
 */
const open = async (params: object, stored = '') => {
  if (stored) memoryStore.entries.set(CONSTANT_KEYS.PIN, stored)
  const store = createAppStore()
  await store.dispatch(loadPin())
  renderRoutes(
    store,
    { Settings: null, WalletDetail: null, AddPin: AddPinScreen },
    { name: 'Settings' },
    { name: 'AddPin', params },
  )
  await screen.findByTestId('AddPIN')
  return store
}
/**
 * The last match is pressed because two keypads can be rendered at once, one inline and one opened
 * over it.
 */
const enter = (code: string) => {
  for (const digit of code) fireEvent.press(screen.getAllByText(digit).at(-1)!)
}
const storedPin = () => memoryStore.entries.get(CONSTANT_KEYS.PIN)

test.each([
  ['a salted code', hashPasscode('123456'), true],
  ['another code', hashPasscode('123457'), false],
  ['a code of an early version', LEGACY, true],
  ['another one', '-1450575459', false],
  ['a damaged text', 'pbkdf2:200000', false],
])('compares with %s', async (_case, stored, expected) => {
  expect(await matchesPasscode('123456', await stored)).toBe(expected)
})

// A wrong repetition doesn't discard the first entry: 123457 is refused, and the third entry is
// still compared with 123456.
test('a new passcode is entered twice and stored slowly hashed', async () => {
  const store = await open({ action: 'create' })
  enter('123456')
  screen.getByText('Please re-enter your passcode')
  enter('123457')
  screen.getByText('Please re-enter your passcode')
  enter('123456')
  await screen.findByText('Settings')
  await waitFor(() => expect(storedPin()).toMatch(/^pbkdf2:/))
  expect(pinSelector(store.getState()).pin).toBe(storedPin())
})

// Twelve digits in a row are two full entries, since the sixth empties the circles and the seventh
// starts the repetition.
test('a passcode that can’t be stored is reported, not taken for set', async () => {
  const showError = jest.spyOn(userMessages, 'showError').mockImplementation()
  const store = await open({ action: 'create' })
  memoryStore.failAtWrite(1)
  enter('123456123456')
  await waitFor(() => expect(showError).toHaveBeenCalledWith(expect.stringContaining('was not set')))
  expect(pinSelector(store.getState()).pin).toBe('')
})

test('the right code of an early version opens the target and is stored anew', async () => {
  const store = await open({ action: 'login', redirectRoute: 'WalletDetail' }, LEGACY)
  expect(pressBackKey()).toBe(true)
  enter('654321')
  // The circles stay full until the comparison has ended, so an empty row shows that 654321 was
  // really refused before the next code is typed.
  await screen.findByLabelText('0 of 6 digits')
  expect(screen.queryByText('WalletDetail')).toBeNull()
  enter('123456')
  await screen.findByText('WalletDetail')
  expect(screen.queryByTestId('AddPIN')).toBeNull()
  expect(await matchesPasscode('123456', storedPin()!)).toBe(true)
  expect(storedPin()).toMatch(/^pbkdf2:/)
  expect(pinSelector(store.getState()).authen).toBe(true)
})

// The text "null" is not empty, so it counts as a passcode that is set; taking it for none would
// open the wallet.
test('a damaged passcode stays a lock, and says that no code fits', async () => {
  await open({ action: 'login', redirectRoute: 'WalletDetail' }, 'null')
  screen.getByText(/passcode is damaged/)
  enter('123456')
  await screen.findByLabelText('0 of 6 digits')
  expect(screen.queryByText('WalletDetail')).toBeNull()
})

// Were the two early digits kept, the next four would complete 121234, which is wrong, and 56
// would be left over.
test('removing asks for the code, and begins anew after a pause', async () => {
  await open({ action: 'remove' }, LEGACY)
  enter('12')
  act(() => moveAppTo('background'))
  act(() => moveAppTo('active'))
  enter('123456')
  await screen.findByText('Settings')
  await waitFor(() => expect(storedPin()).toBe(''))
})

// Both requests use the same route, so the screen must start over when just its action changes.
// Were the old action kept, the unlocking code would end in `store('')`.
test('a lock that comes while the passcode is being removed unlocks, and removes nothing', async () => {
  memoryStore.entries.set(CONSTANT_KEYS.PIN, LEGACY)
  const store = createAppStore()
  await store.dispatch(loadPin())
  const below: { navigation?: ScreenNavigation } = {}
  const Settings = () => {
    Object.assign(below, { navigation: useNavigation() })
    return null
  }
  const routes = { Settings, WalletDetail: null, AddPin: AddPinScreen }
  renderRoutes(store, routes, { name: 'Settings' }, { name: 'AddPin', params: { action: 'remove' } })
  enter('99')
  act(() => below.navigation!.navigate('AddPin', { action: 'login', redirectRoute: 'WalletDetail' }))
  screen.getByLabelText('0 of 6 digits')
  enter('123456')
  await screen.findByText('WalletDetail')
  expect(await matchesPasscode('123456', storedPin()!)).toBe(true)
})

// Here the gate itself loads the passcode and shows the keypad inline, which prompts on mounting.
// The keypad opened after a failure doesn't prompt, so the code is needed there; both must then
// disappear.
test.each([true, false])('a start asks for the fingerprint by itself: %s', async passes => {
  Object.assign(fakeSensor, { kind: 'Biometrics', passes })
  memoryStore.entries.set(CONSTANT_KEYS.PIN, LEGACY)
  const Wallet = () => null
  const store = createAppStore()
  renderRoutes(store, { GetStarted: withPin(Wallet), AddPin: AddPinScreen }, { name: 'GetStarted' })
  if (!passes) {
    // The lock opens over the start, for the code.
    await waitFor(() => expect(screen.getAllByTestId('AddPIN', { includeHiddenElements: true })).toHaveLength(2))
    enter('123456')
  }
  await waitFor(() => expect(screen.queryAllByTestId('AddPIN', { includeHiddenElements: true })).toEqual([]))
  expect(pinSelector(store.getState()).authen).toBe(true)
})
