/*
 * Checks small shared components through what a user sees and presses, and the tap guard through a
 * fake clock. Several tests draw a component and then `rerender` it with other props, so they also
 * cover what the mounted instance keeps or drops. The tests that replace `console.error` or the
 * timers put them back as their last step, since the others rely on the real ones.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import Text from '@/components/core/Text'
import Balance from './Balance'
import ErrorBoundary from './ErrorBoundary'
import ExpandableInfoRow from './ExpandableInfoRow'
import ImageCached from './ImageCached'
import { onClickView } from './ViewUtil'

const QIV = { symbol: 'QIV', shadeDecimals: 9 }

test('a balance of nothing is an amount; only an unknown one is waited for', () => {
  render(<Balance token={QIV} balance={0} />)
  screen.getByText('QIV balance')
  screen.getByText('0 QIV')
  // Leaving `balance` out makes it `undefined`, the unknown case, unlike the 0 above.
  screen.rerender(<Balance token={QIV} />)
  expect(screen.queryByText('0 QIV')).toBeNull()
})

test('the chevron of a summary line shows and hides its explanation', () => {
  // The 0 is chosen because it is falsy: a check for a missing value by truth alone would leave
  // the right side blank.
  render(<ExpandableInfoRow left="Rate" right={0} message="Moves with the pool." />)
  screen.getByText('0')
  expect(screen.queryByText('Moves with the pool.')).toBeNull()
  fireEvent.press(screen.getByLabelText('Show more'))
  screen.getByText('Moves with the pool.')
  fireEvent.press(screen.getByLabelText('Show less'))
  expect(screen.queryByText('Moves with the pool.')).toBeNull()
  // With an empty message there is nothing to unfold, so the chevron has to go as well.
  screen.rerender(<ExpandableInfoRow left="Rate" right={0} message="" />)
  expect(screen.queryByRole('button')).toBeNull()
})

test('a picture that failed to load stays replaced, also for a new address', () => {
  const picture = (uri: string) => <ImageCached uri={uri} style={{ width: 20 }} testID="remote" />
  render(picture('https://icons.test/gone.png'))
  // No picture is really loaded here, so the handler is called by hand. `act` lets the state
  // change be drawn before the next step.
  act(() => void screen.getByTestId('remote').props.onError({ nativeEvent: { error: 'Not found' } }))
  // The same component in the same place keeps its state, so this is a new address for the
  // instance that has already failed.
  screen.rerender(picture('https://icons.test/there.png'))
  expect(screen.queryByTestId('remote')).toBeNull()
})

test('a failure while drawing costs only the part that failed', () => {
  // React reports a failure while drawing to `console.error` even when a boundary catches it; the
  // mock keeps that out of the test's output.
  jest.spyOn(console, 'error').mockImplementation()
  const Broken = (): never => {
    throw new Error('Broken')
  }
  render(
    <>
      <ErrorBoundary>
        <Broken />
      </ErrorBoundary>
      <Text>The rest</Text>
    </>,
  )
  screen.getByText('Something went wrong.')
  screen.getByText('The rest')
  jest.restoreAllMocks()
})

test('a guarded handler runs once for a row of quick taps', () => {
  jest.useFakeTimers()
  const stake = jest.fn()
  const tap = onClickView(stake)
  // The taps come at 0, 300, 600, 900 and 1200 ms. The last is more than a second after the first
  // but only 300 ms after the one before, so it is still held back: the wait starts over with each
  // tap. The full second after it opens the guard again.
  for (let i = 0; i < 5; i++) {
    tap()
    jest.advanceTimersByTime(i < 4 ? 300 : 1000)
  }
  expect(stake).toHaveBeenCalledTimes(1)
  tap()
  expect(stake).toHaveBeenCalledTimes(2)
  jest.useRealTimers()
})
