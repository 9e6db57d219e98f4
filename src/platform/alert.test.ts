/*
 * Presses the buttons of a mocked system dialog under a fake clock, to check that too early an
 * answer runs nothing and asks again.
 */
import { Alert, type AlertButton } from 'react-native'

const { alert } = jest.requireActual<typeof import('./alert')>('./alert')

beforeEach(() => {
  globalThis.pressesAtOnce = false
  jest.useFakeTimers()
})
afterEach(() => {
  jest.useRealTimers()
  globalThis.pressesAtOnce = true
})

test('a question that was answered before anybody could read it is asked again', () => {
  const shown: AlertButton[][] = []
  jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons) => void shown.push(buttons!))
  const remove = jest.fn()
  alert('Remove it?', undefined, [{ text: 'Cancel' }, { text: 'Remove', onPress: remove }])

  jest.advanceTimersByTime(200)
  shown[0]![1]!.onPress!()
  expect(remove).not.toHaveBeenCalled()
  expect(shown).toHaveLength(2)

  // 200 + 650 makes 850 ms since `alert` was called: the time counts from there, not from the
  // second showing.
  jest.advanceTimersByTime(650)
  shown[1]![1]!.onPress!()
  expect(remove).toHaveBeenCalledTimes(1)
  expect(shown).toHaveLength(2)
})
