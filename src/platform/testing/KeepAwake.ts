import { useEffect } from 'react'

/** How many elements keep the screen awake now. */
export const fakeScreen = { keptAwakeBy: 0 }

export const KeepAwake: typeof import('../KeepAwake').KeepAwake = () => {
  useEffect(() => {
    fakeScreen.keptAwakeBy += 1
    return () => {
      fakeScreen.keptAwakeBy -= 1
    }
  }, [])
  return null
}
