import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { DeviceEventEmitter, KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import KeyboardAwareScrollView from './KeyboardAwareScrollView'

jest.mock('@/theme/platformInfo', () => ({ ...jest.requireActual('@/theme/platformInfo'), isAndroid: () => true }))

test('on Android a form ends where the keyboard begins, whatever lies above it', async () => {
  const [screenHeight, above, keyboard] = [800, 24 + 56, 300]
  render(<KeyboardAwareScrollView fullFlex />)
  const frame = screen.UNSAFE_getAllByType(View)[0]!
  const form = screen.UNSAFE_getByType(KeyboardAvoidingView).findByType(View)
  const layout = { x: 0, y: 0, width: 390, height: screenHeight - above }
  frame.instance.measure = (tell: (...place: number[]) => void) => tell(0, 0, layout.width, layout.height, 0, above)

  await act(async () =>
    [frame, form].forEach(view => fireEvent(view, 'layout', { nativeEvent: { layout }, persist() {} })),
  )
  // The tests' toolkit listens for the keyboard as iOS does.
  await act(async () =>
    DeviceEventEmitter.emit('keyboardWillShow', { endCoordinates: { screenY: screenHeight - keyboard } }),
  )
  expect(StyleSheet.flatten(form.props.style).paddingBottom).toBe(keyboard)
})
