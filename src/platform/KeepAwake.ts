import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'
import { useEffect, useId } from 'react'

/** The screen stays on while this is mounted. */
export const KeepAwake = (): null => {
  const tag = useId()
  useEffect(() => {
    activateKeepAwakeAsync(tag).catch(() => undefined)
    return () => {
      deactivateKeepAwake(tag).catch(() => undefined)
    }
  }, [tag])
  return null
}
