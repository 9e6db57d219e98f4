import { useEffect, useState, type ComponentType } from 'react'
import { InteractionManager } from 'react-native'
import LoadingContainer from './LoadingContainer'

interface LazyProps {
  /** False draws the screen at once. */
  shouldLazy?: boolean
}

/** Shows a spinner first and draws a heavy screen only once the way to it has been animated. */
export const withLazyRender = <Props extends object>(Screen: ComponentType<Props>) => {
  const LazyScreen = (props: Props & LazyProps) => {
    const [waiting, setWaiting] = useState(props.shouldLazy !== false)

    useEffect(() => {
      if (!waiting) return undefined
      let timer: ReturnType<typeof setTimeout>
      const interactions = InteractionManager.runAfterInteractions(() => {
        timer = setTimeout(() => setWaiting(false), 200)
      })
      return () => {
        interactions.cancel()
        clearTimeout(timer)
      }
    }, [waiting])

    return waiting ? <LoadingContainer /> : <Screen {...props} />
  }
  return LazyScreen
}
