/*
 * Checks the `seenFirst` guard of buttons, which drops a tap that follows too soon on another one
 * at the same place. `Preview` has one button take the place of another; `Price` keeps its button
 * but changes its price or what covers it. Time is a fake clock moved on by `wait`, and each tap
 * carries the place where it lands.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { uncovered, uncoveredBySystem } from '@/platform/seenFirst'
import ModalWindow from './ModalWindow'
import Text from './Text'
import TouchableOpacity from './TouchableOpacity'
import TouchableScale from './TouchableScale'

const pay = jest.fn()
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * Each test starts a minute later than the one before, far more than any of them waits, so times
 * noted in an earlier test are long past.
 */
let clock = Date.now()

beforeEach(() => {
  globalThis.pressesAtOnce = false
  jest.useFakeTimers({ now: (clock += 60_000) })
  pay.mockClear()
})
afterEach(() => {
  jest.useRealTimers()
  globalThis.pressesAtOnce = true
})

const here = { pageX: 200, pageY: 700 }
/**
 * An empty place stands for a press without coordinates, as in the screen reader's case.
 */
const tap = (text: string, place: object = here) => fireEvent.press(screen.getByText(text), { nativeEvent: place })

/** Its first button brings the second one to its place. */
const Preview = () => {
  // The two buttons have different keys, so the second is mounted as a new one and doesn't inherit
  // the state of the first.
  const [isShown, setShown] = useState(false)
  return isShown ? (
    <TouchableOpacity key="pay" seenFirst onPress={pay}>
      <Text>Pay</Text>
    </TouchableOpacity>
  ) : (
    <TouchableOpacity key="next" onPress={() => setShown(true)}>
      <Text>Next</Text>
    </TouchableOpacity>
  )
}

// The columns are the case, the pause between the taps, the place of the second tap and how often
// it pays. A tap 15 and 20 points off still counts as the same place, one 100 points higher
// doesn't; 950 ms is too soon, 1000 ms is enough.
test.each([
  ['the second of two quick taps', 300, here, 0],
  ['one that slipped a little', 950, { pageX: 215, pageY: 680 }, 0],
  ['a slower one', 1000, here, 1],
  ['a quick one elsewhere', 150, { pageX: 200, pageY: 600 }, 1],
  ["a screen reader's", 150, {}, 1],
])('%s, after %i ms', async (_, pause, place, times) => {
  render(<Preview />)
  tap('Next')
  await wait(pause)
  tap('Pay', place)
  expect(pay).toHaveBeenCalledTimes(times)
})

test('who goes on tapping is let through after a second, and then at any speed', async () => {
  render(<Preview />)
  tap('Next')
  // The taps come 300, 600, 900 and 1200 ms after the first button's. The fourth gets through, so
  // a dropped tap must not start the second anew.
  for (const times of [0, 0, 0, 1]) {
    await wait(300)
    tap('Pay')
    expect(pay).toHaveBeenCalledTimes(times)
  }
  tap('Pay')
  expect(pay).toHaveBeenCalledTimes(2)
})

/**
 * The first button does nothing itself: a tap on it is the earlier tap that the guard has to tell
 * from one meant for the swap.
 */
const Price = ({ price, isCovered = false }: { price: string; isCovered?: boolean }) => (
  <>
    <TouchableOpacity onPress={jest.fn()}>
      <Text>OK</Text>
    </TouchableOpacity>
    <TouchableScale seenFirst={price} onPress={pay}>
      <Text>Swap</Text>
    </TouchableScale>
    <ModalWindow visible={isCovered}>{null}</ModalWindow>
  </>
)

test.each<[string, () => void, object?]>([
  ['another price', () => screen.rerender(<Price price="1.2" />)],
  ['a return to the screen', uncovered],
  ['a window that closes', () => [true, false].forEach(is => screen.rerender(<Price price="1.1" isCovered={is} />))],
  ["a system's dialog, which doesn't tell where its button was,", uncoveredBySystem, { pageX: 100, pageY: 400 }],
])('%s begins the time anew', async (_, change, place = here) => {
  render(<Price price="1.1" />)
  // Lets the time since the first render run out, so that only the change below can hold up the
  // swap.
  await wait(1000)
  tap('OK')
  change()
  tap('Swap', place)
  tap('Swap', place)
  expect(pay).not.toHaveBeenCalled()
  await wait(1000)
  tap('Swap', place)
  expect(pay).toHaveBeenCalledTimes(1)
})

test('who tries again is let through at once when the progress window has gone', async () => {
  render(<Price price="1.1" />)
  await wait(1000)
  tap('Swap')
  // Unlike in the cases above, the last tap before the window was on this very button, so its
  // going starts no new wait.
  for (const isCovered of [true, false]) screen.rerender(<Price price="1.1" isCovered={isCovered} />)
  tap('Swap')
  expect(pay).toHaveBeenCalledTimes(2)
})
