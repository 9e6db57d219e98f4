import { startTransition, useEffect, useState, type ComponentType } from 'react'
import ScreenLoading from '@/navigation/ScreenLoading'

export interface ScreenLoader {
  (): Promise<{ default: ComponentType }>
  /** The screen, if its code is there already. */
  atHand?: () => ComponentType | undefined
}

/** A browser waits for minutes for a script. One that comes after this is still shown. */
const PATIENCE = 30_000

/**
 * A screen whose code is loaded when it is first opened, so that the start doesn't grow with their number.
 * Once loaded it is drawn at once.
 */
export const lazyScreen = (load: ScreenLoader): ComponentType => {
  let loaded: ComponentType | undefined

  const LazyScreen = () => {
    loaded ??= load.atHand?.()
    const [, redraw] = useState(0)
    const [failed, setFailed] = useState(false)
    const [attempt, setAttempt] = useState(0)

    useEffect(() => {
      if (loaded) return
      let shown = true
      setFailed(false)
      const timer = setTimeout(() => setFailed(true), PATIENCE)
      load().then(
        module => {
          clearTimeout(timer)
          loaded = module.default
          // In slices: a screen's first draw is its longest, and the spinner goes on turning meanwhile.
          if (shown) startTransition(() => redraw(count => count + 1))
        },
        () => shown && setFailed(true),
      )
      return () => {
        shown = false
        clearTimeout(timer)
      }
    }, [attempt])

    const Screen = loaded
    return Screen ? <Screen /> : <ScreenLoading failed={failed} onRetry={() => setAttempt(count => count + 1)} />
  }
  return LazyScreen
}
