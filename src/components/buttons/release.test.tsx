/*
 * Plays a touch step by step on several buttons and checks that a press is dropped when the button
 * becomes disabled between finger down and finger up. The responder handlers are called directly,
 * because a single simulated press would leave no room for a render in between.
 */
import { act, render, screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import TouchableScale from '@/components/core/TouchableScale'
import BtnGrey from './BtnGrey'
import BtnMax from './BtnMax'
import ButtonTrade from './ButtonTrade'
import RoundCornerButton from './RoundCornerButton'

/**
 * The properties that the test needs, common to all the entries below.
 */
type Pressable = ComponentType<{ title: string; disabled: boolean; onPress: () => void }>

const buttons: Record<string, Pressable> = {
  TouchableOpacity,
  TouchableScale,
  BtnGrey,
  BtnMax,
  ButtonTrade,
  RoundCornerButton,
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/**
 * Just enough of a touch event for the press handling to read.
 */
const touch = { persist() {}, dispatchConfig: {}, nativeEvent: { timestamp: 0 }, currentTarget: { measure() {} } }

/** The toolkit's own steps: it asks once whether the button takes the touch, and not again at the release. */
const fingerDown = () => act(() => screen.getByRole('button').props.onResponderGrant(touch))
/**
 * Looks the button up anew, so that the release meets the handlers of the latest render. The 500
 * ms carry the test past the frame that `Button` waits before it calls its handler.
 */
const fingerUp = async () => {
  await act(() => screen.getByRole('button').props.onResponderRelease(touch))
  await act(() => jest.advanceTimersByTimeAsync(500))
}

test.each(Object.entries(buttons))('%s drops a press during which it became disabled', async (_, Button) => {
  const pay = jest.fn()
  render(<Button title="Pay" disabled={false} onPress={pay} />)
  await fingerDown()
  screen.rerender(<Button title="Pay" disabled onPress={pay} />)
  await fingerUp()
  expect(pay).not.toHaveBeenCalled()

  // A full press after enabling again must count, which shows that the dropped one left nothing
  // behind that blocks the button.
  screen.rerender(<Button title="Pay" disabled={false} onPress={pay} />)
  await fingerDown()
  await fingerUp()
  expect(pay).toHaveBeenCalledTimes(1)
})
