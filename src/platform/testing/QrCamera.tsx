/*
 * Plays the camera in tests: while the component is mounted, `fakeCamera.show` is its current
 * `onRead`, so a test can hand it a code.
 */
import { useEffect } from 'react'
import { View } from 'react-native'

export const fakeCamera = {
  authorized: true,
  /** Shows a code to the camera that is mounted. */
  show: undefined as ((text: string) => void) | undefined,
}

export const QrCamera: typeof import('../QrCamera').QrCamera = ({ onRead, notAuthorizedView, style }) => {
  useEffect(() => {
    fakeCamera.show = onRead
    return () => {
      fakeCamera.show = undefined
    }
  }, [onRead])
  // Read while drawing, so a change of `authorized` shows only at the next render.
  return fakeCamera.authorized ? <View testID="qr-camera" style={style} /> : notAuthorizedView
}
