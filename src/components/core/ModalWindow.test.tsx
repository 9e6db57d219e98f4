/*
 * Checks that windows take turns on iOS: one opens only after another has gone and a pause has
 * passed, and a `show` event that comes too late blocks nobody. Fake timers run the pauses, and
 * the tests fire `show` themselves, since no system does it here.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Modal, Text } from 'react-native'
import ModalWindow from './ModalWindow'

// The real `WINDOWS_APART` is needed: on import it decides whether `ModalWindow` is the waiting
// window or the plain one.
jest.unmock('@/platform/modalWindow')

afterEach(() => jest.useRealTimers())

/**
 * Both windows stay mounted and only `visible` changes, so index 0 is the first and index 1 the
 * second throughout.
 */
const windows = (...shown: string[]) => (
  <>
    {['first', 'second'].map(name => (
      <ModalWindow key={name} visible={shown.includes(name)} animationType="fade">
        <Text>{name}</Text>
      </ModalWindow>
    ))}
  </>
)
/**
 * Reads what reaches the native window, which stays false while a window that was asked for is
 * still waiting.
 */
const open = () => screen.UNSAFE_getAllByType(Modal).map(({ props }) => !!props.visible)

test('on iOS a window opens only when the one before it has gone for a moment, and the system fades none', async () => {
  jest.useFakeTimers()
  render(windows('first'))
  expect(open()).toEqual([true, false])
  // From here on the first window counts as shown. Without this event the second would wait out
  // the pause only and be open within the 1000 ms.
  fireEvent(screen.UNSAFE_getAllByType(Modal)[0]!, 'show')
  screen.rerender(windows('first', 'second'))
  await act(() => jest.advanceTimersByTimeAsync(1000))
  expect(open()).toEqual([true, false])

  screen.rerender(windows('second'))
  expect(open()).toEqual([false, false])
  await act(() => jest.advanceTimersByTimeAsync(200))
  expect(open()).toEqual([false, true])
  expect(screen.UNSAFE_getAllByType(Modal).some(({ props }) => props.animationType)).toBe(false)
})

test('one that went before iOS told that it shows blocks neither itself nor another', async () => {
  jest.useFakeTimers()
  const tellShown = () => fireEvent(screen.UNSAFE_getAllByType(Modal)[0]!, 'show')
  render(windows('first'))
  await act(() => jest.advanceTimersByTimeAsync(200))
  screen.rerender(windows())
  screen.rerender(windows('first'))
  // The window has been asked for again but has not reopened yet. Were this late event to count,
  // the window would take itself for the one in its way and wait on.
  tellShown()
  await act(() => jest.advanceTimersByTimeAsync(200))
  expect(open()).toEqual([true, false])

  // Kept from before the unmount, so that the event can arrive after its window has gone.
  const { onShow } = screen.UNSAFE_getAllByType(Modal)[0]!.props
  screen.unmount()
  onShow()
  render(windows('second'))
  await act(() => jest.advanceTimersByTimeAsync(200))
  expect(open()).toEqual([false, true])
})
