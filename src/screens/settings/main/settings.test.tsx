/*
 * Tests the settings screen as a whole, with in-memory storage and recorded alerts and restarts in
 * place of the platform, and beside it a confirmation modal and two developer slices. The screen
 * tests open it with a store, let fake time pass so that the first reads finish, then work the
 * switches by their labels. The slice tests need no screen and dispatch straight to a fresh store.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { CONSTANT_KEYS } from '@/constants/keys'
import { pressAlertButton, shownAlerts } from '@/platform/testing/alert'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { restarts } from '@/platform/testing/restart'
import { createAppStore } from '@/store/testing/createAppStore'
import ClearHistoryModal from '../components/ClearHistoryModal'
import { actionLogEvent } from '../state/actionLogEvent'
import { actionToggleUTXOs, devSelector } from '../state/devSlice'
import { actionClearPerformance, performanceSelector } from '../state/performanceSlice'
import SettingsScreen from './SettingsScreen'

jest.useFakeTimers()
/**
 * Advancing fake time asynchronously also lets pending promises run, and act applies the state
 * updates that follow. Without it a switch would be used before the stored backup mark was read.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(30))

const open = async (store = createAppStore()) => {
  // The two named screens are the places the Security row can lead to; the passcode test
  // recognises them by their text.
  renderInScreen(<SettingsScreen />, { store, otherScreens: ['AddPin', 'BackupKeys'] })
  await settle()
  return store
}

/**
 * No value goes with the event, which suffices because the toggles used here work out the next
 * state themselves.
 */
const turn = (label: string) => fireEvent(screen.getByLabelText(label), 'valueChange')

beforeEach(() => memoryStore.reset())

test.each([
  [undefined, '', 'screen BackupKeys'],
  ['no JSON', '', 'screen BackupKeys'],
  ['true', '', 'screen AddPin'],
  ['true', 'stored', 'screen AddPin'],
])('the passcode needs a backup first: backed up %s, passcode "%s"', async (isBackedUp, passcode, expected) => {
  // The first two rows cover an absent entry and one that JSON.parse rejects; both must end at the
  // backup screen.
  if (isBackedUp) memoryStore.entries.set(CONSTANT_KEYS.IS_BACKEDUP_ACCOUNT, isBackedUp)
  const store = createAppStore()
  store.dispatch({ type: 'PIN/NEW', payload: passcode })
  await open(store)
  // The switch follows the passcode, not the backup: in the third row the account is backed up but
  // the value is still false.
  const { value } = screen.getByLabelText('Security').props
  expect(value).toBe(Boolean(passcode))
  turn('Security')
  // An alert is expected just where the backup is missing. In the other rows the screen has
  // already changed, and there is no button to press.
  act(() => void (shownAlerts.length && pressAlertButton('Back up now')))
  screen.getByText(expected)
})

test('a new decimal separator is stored before the app starts anew', async () => {
  await open()
  // A string has to match the whole text, so this also shows that no build number follows the
  // version.
  screen.getByText('v5.0.0')
  expect(screen.queryByText('Dev Tools')).toBeNull()
  turn('Decimal Separator')
  await settle()
  // The switch starts at the point, so one turn must leave a comma in the storage and cause a
  // single restart.
  expect(memoryStore.entries.get('$decimal_separator')).toBe(',')
  expect(restarts.count).toBe(1)
})

test('the balance question closes even when the balances can’t be read anew', async () => {
  await open()
  fireEvent.press(screen.getByText('Clear cached balance'))
  fireEvent.press(screen.getByText('OK'))
  await settle()
  expect(screen.queryByText('Clear balance')).toBeNull()
})

// An empty title gives way to the modal's own 'Clear history', while the subtitle that was passed
// is kept. The button labels are the defaults as well.
test('the confirmation takes empty texts for its own', () => {
  const press = jest.fn()
  renderInScreen(
    <ClearHistoryModal
      title=""
      subTitle="Sure?"
      onPressAccept={() => press('accept')}
      onPressCancel={() => press('cancel')}
    />,
  )
  screen.getByText('Clear history')
  screen.getByText('Sure?')
  fireEvent.press(screen.getByText('Cancel'))
  fireEvent.press(screen.getByText('OK'))
  expect(press.mock.calls).toEqual([['cancel'], ['accept']])
})

// With nothing stored, the first toggle has to give true, not false; the second then gives false.
test('a developer’s switch that was never stored turns on first', () => {
  const store = createAppStore()
  store.dispatch(actionToggleUTXOs())
  expect(devSelector(store.getState())).toEqual({ [CONSTANT_KEYS.DEV_TEST_TOGGLE_UTXOS]: true })
  store.dispatch(actionToggleUTXOs())
  expect(devSelector(store.getState())).toEqual({ [CONSTANT_KEYS.DEV_TEST_TOGGLE_UTXOS]: false })
})

test('the developer log tells the time since the line before, whatever was cleared', () => {
  const store = createAppStore()
  // The offsets below count from the time in the slice's initial state, so the results don't
  // depend on when the test runs.
  const start = performanceSelector(store.getState()).time
  const now = jest.spyOn(Date, 'now')
  const logAt = (ms: number, event: object) => {
    now.mockReturnValue(start + ms)
    store.dispatch(actionLogEvent(event))
  }
  // Line 'a' is cleared, yet its time stays the reference: 'b' comes at 1750, 250 ms after 1500,
  // hence 0.25s. The restart event at 5000 adds no line but moves the reference, so the last one
  // shows 5010 - 5000 = 10 ms, or 0.01s.
  logAt(1500, { desc: 'a' })
  store.dispatch(actionClearPerformance())
  logAt(1750, { desc: 'b' })
  logAt(5000, { desc: 'clock', restart: true })
  logAt(5010, { desc: { fee: 1 } })
  now.mockRestore()
  expect(performanceSelector(store.getState()).data.map(({ title, desc, time }) => [title, desc, time])).toEqual([
    ['Screen: Splash', 'b', 'Time: 0.25s'],
    ['Screen: Splash', { fee: 1 }, 'Time: 0.01s'],
  ])
})
