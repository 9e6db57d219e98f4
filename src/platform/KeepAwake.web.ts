/*
 * Holds a browser wake lock while mounted, and asks again each time the page becomes visible.
 */
import { useEffect } from 'react'

export const KeepAwake: typeof import('./KeepAwake').KeepAwake = () => {
  useEffect(() => {
    let lock: WakeLockSentinel | undefined
    let ended = false
    // The browser drops the lock whenever the page is hidden.
    const request = async () => {
      if (document.visibilityState !== 'visible') return
      const taken = await navigator.wakeLock?.request('screen').catch(() => undefined)
      // The lock may arrive after the unmount, when the cleanup found nothing to release; it is
      // then given back here.
      if (ended) await taken?.release()
      else lock = taken
    }
    const take = () => void request().catch(() => undefined)
    take()
    document.addEventListener('visibilitychange', take)
    return () => {
      ended = true
      document.removeEventListener('visibilitychange', take)
      lock?.release().catch(() => undefined)
    }
  }, [])
  return null
}
