import { useEffect, useState, type ComponentType } from 'react'
import LoadingContainer from './LoadingContainer'

interface LazyProps {
  /** False draws the screen at once. */
  shouldLazy?: boolean
}

const PAUSE = 200

/** Runs the work once the way to the screen has been animated; some browsers can't tell. */
const whenIdle = (work: () => void): unknown =>
  typeof requestIdleCallback === 'function' ? requestIdleCallback(work, { timeout: 500 }) : setTimeout(work)

/** Shows a spinner first and builds a heavy screen a moment later, so that the way to it stays smooth. */
export const withLazyRender = <Props extends object>(Screen: ComponentType<Props>) => {
  const LazyScreen = (props: Props & LazyProps) => {
    const [waiting, setWaiting] = useState(props.shouldLazy !== false)

    useEffect(() => {
      if (!waiting) return undefined
      let gone = false
      let timer: ReturnType<typeof setTimeout> | undefined
      whenIdle(() => {
        if (!gone) timer = setTimeout(() => setWaiting(false), PAUSE)
      })
      return () => {
        gone = true
        clearTimeout(timer)
      }
    }, [waiting])

    return waiting ? <LoadingContainer /> : <Screen {...props} />
  }
  return LazyScreen
}
