/*
 * Checks the two ways a focused input is kept clear of the keyboard: padding under the form on
 * Android, an extra scroll on iOS. The sizes and positions that a device would report are supplied
 * by hand, and keyboard events go out through `DeviceEventEmitter`. Each test sets `isAndroid`
 * before it renders, because the component reads it while rendering.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { DeviceEventEmitter, KeyboardAvoidingView, ScrollView, StyleSheet, TextInput, View } from 'react-native'
import { isAndroid } from '@/theme/platformInfo'
import KeyboardAwareScrollView from './KeyboardAwareScrollView'

jest.mock('@/theme/platformInfo', () => ({ ...jest.requireActual('@/theme/platformInfo'), isAndroid: jest.fn() }))

test.each([0, 50])('on Android a form ends %i points above the keyboard, whatever lies above it', async room => {
  jest.mocked(isAndroid).mockReturnValue(true)
  // The keyboard's top lies at 800 - 300 = 500 and the form is 720 high, starting at 80. With a
  // room of 50 the offset is 130, so the padding is 720 - (500 - 130) = 350, which is 300 + 50.
  const [screenHeight, above, keyboard] = [800, 24 + 56, 300]
  render(<KeyboardAwareScrollView fullFlex extraHeight={room} />)
  const frame = screen.UNSAFE_getAllByType(View)[0]!
  const form = screen.UNSAFE_getByType(KeyboardAvoidingView).findByType(View)
  const layout = { x: 0, y: 0, width: 390, height: screenHeight - above }
  frame.instance.measure = (tell: (...place: number[]) => void) => tell(0, 0, layout.width, layout.height, 0, above)

  // Both layouts must come before the keyboard: the frame's makes the component measure its `top`
  // of 80, the form's gives the avoiding view the height it reckons with.
  await act(async () =>
    [frame, form].forEach(view => fireEvent(view, 'layout', { nativeEvent: { layout }, persist() {} })),
  )
  // The tests' toolkit listens for the keyboard as iOS does.
  await act(async () =>
    DeviceEventEmitter.emit('keyboardWillShow', { endCoordinates: { screenY: screenHeight - keyboard } }),
  )
  expect(StyleSheet.flatten(form.props.style).paddingBottom).toBe(keyboard + room)
})

// An input at 440 ends at 470 and needs 520 with its room, 20 more than the keyboard's top at 500,
// so the view goes from 120 to 140. At 420 the sum is exactly 500: nothing is missing and nothing
// scrolls.
test.each([
  [440, [[{ y: 120 + 20 }]]],
  [420, []],
])('on iOS an input at %i is scrolled only as far as its room is missing', (y, scrolls) => {
  jest.mocked(isAndroid).mockReturnValue(false)
  const measureInWindow = (tell: (...place: number[]) => void) => tell(0, y, 300, 30)
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({ measureInWindow } as never)
  render(<KeyboardAwareScrollView extraHeight={50} />)
  const view = screen.UNSAFE_getByType(ScrollView)
  const scrollTo = jest.spyOn(view.instance, 'scrollTo').mockClear()

  // The hook knows the current offset from scroll events only; without this one it would reckon
  // from 0.
  fireEvent.scroll(view, { nativeEvent: { contentOffset: { y: 120 } } })
  act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 500 } }))
  expect(scrollTo.mock.calls).toEqual(scrolls)
})
