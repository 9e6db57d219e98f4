import { useEffect, useRef } from 'react'
import { Keyboard, TextInput, type NativeScrollEvent, type NativeSyntheticEvent, type ScrollView } from 'react-native'

/** Once the keyboard is up, scrolls on until `room` points are free below the focused input. For a scroll view. */
export const useRoomAboveKeyboard = (room: number) => {
  const ref = useRef<ScrollView>(null)
  const offset = useRef(0)

  useEffect(() => {
    if (!room) return undefined
    const listener = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
      TextInput.State.currentlyFocusedInput()?.measureInWindow((_x, y, _width, height) => {
        const missing = y + height + room - endCoordinates.screenY
        if (missing > 0) ref.current?.scrollTo({ y: offset.current + missing })
      }),
    )
    return () => listener.remove()
  }, [room])

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = nativeEvent.contentOffset.y
  }
  return room ? { ref, onScroll, scrollEventThrottle: 16 } : undefined
}
