import type { GestureResponderEvent } from 'react-native'

/** Where a finger was, in the window's points. */
export interface Place {
  x: number
  y: number
}

/** Nothing for a press without a finger, as a screen reader makes it. */
export const placeOf = (press?: GestureResponderEvent): Place | undefined => {
  const { pageX: x, pageY: y } = press?.nativeEvent ?? {}
  return x === undefined || y === undefined ? undefined : { x, y }
}
