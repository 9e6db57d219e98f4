/*
 * With fake timers, the indicator must still spin after 29 seconds, and one more second must
 * replace it with the overdue sentence, which pins the limit at 30.
 */
import { act, render, screen } from '@testing-library/react-native'
import { ActivityIndicator } from 'react-native'
import PageSpinner from './PageSpinner'

afterEach(() => jest.useRealTimers())

test('over a page that never comes the spinner gives way to a sentence', () => {
  jest.useFakeTimers()
  render(<PageSpinner />)
  act(() => jest.advanceTimersByTime(29_000))
  expect(screen.UNSAFE_queryByType(ActivityIndicator)).not.toBeNull()
  act(() => jest.advanceTimersByTime(1000))
  expect(screen.UNSAFE_queryByType(ActivityIndicator)).toBeNull()
  expect(screen.getByText(/^The page does not answer/)).toBeTruthy()
})
