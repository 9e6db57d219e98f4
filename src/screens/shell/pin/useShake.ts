import { useRef } from 'react'
import { Animated } from 'react-native'
import { useNativeDriver } from '@/platform/animation'

/** Moves a view to both sides and back, as one shakes the head. */
export const useShake = () => {
  const translateX = useRef(new Animated.Value(0)).current
  const shake = () =>
    Animated.sequence(
      [10, -10, 0].map(toValue => Animated.timing(translateX, { toValue, duration: 50, useNativeDriver })),
    ).start()
  return { shake, style: { transform: [{ translateX }] } }
}
