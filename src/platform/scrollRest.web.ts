import { useEffect, useRef } from 'react'
import type { ScrollViewProps } from 'react-native'

const QUIET_FOR = 200

/** A list in a browser tells of no momentum: it is at rest once its scroll events have ceased. */
export const useScrollRest = (onRest: () => void): Pick<ScrollViewProps, 'onMomentumScrollEnd' | 'onScroll'> => {
  const latest = useRef(onRest)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => {
    latest.current = onRest
  })
  useEffect(() => () => clearTimeout(timer.current), [])
  return {
    onScroll: () => {
      clearTimeout(timer.current)
      timer.current = setTimeout(() => latest.current(), QUIET_FOR)
    },
  }
}
