import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { useNativeDriver } from '@/platform/animation'

interface Options {
  loop?: boolean
  /** Called once, when the animation has run to its end. */
  onEnd?: () => void
}

/** A value that runs from 0 to 1 within `duration` milliseconds while the component shows. */
export const useProgress = (duration: number, { loop = false, onEnd }: Options = {}): Animated.Value => {
  const [progress] = useState(() => new Animated.Value(0))
  const ended = useEffectEvent(() => onEnd?.())

  useEffect(() => {
    progress.setValue(0)
    const once = Animated.timing(progress, { toValue: 1, duration, easing: Easing.linear, useNativeDriver })
    const animation = loop ? Animated.loop(once) : once
    animation.start(({ finished }) => {
      if (finished) ended()
    })
    return () => animation.stop()
  }, [duration, loop, progress])

  return progress
}

/** How far `progress` has gone between two of its values: 0 before, 1 after, a little beyond 1 just before the end. */
export const within = (progress: Animated.Value, from: number, to: number) => {
  const at = (share: number) => from + (to - from) * share
  return progress.interpolate({
    inputRange: [at(0), at(0.3), at(0.7), at(1)],
    outputRange: [0, 0.62, 1.08, 1],
    extrapolate: 'clamp',
  })
}
