import { useCallback, useRef, useState } from 'react'
import { beginPress } from '@/services/payOnce'
import { holdRestart } from '@/services/restartHold'

/**
 * The guard of a screen that pays. `guard(work)` is taken at the press itself, before anything is awaited, and presses
 * meanwhile do nothing. `work` reports its own failures and ends only when the outcome is on screen: the receipt, the
 * dialog or the error. Inside it, the call that pays goes through `payOnce`, whose mark stands until that end.
 */
export const usePayGuard = () => {
  const taken = useRef(false)
  const [isPaying, setPaying] = useState(false)

  const guard = useCallback(async (work: () => Promise<unknown>): Promise<void> => {
    if (taken.current) return
    taken.current = true
    setPaying(true)
    const endPress = beginPress()
    try {
      await holdRestart(work)
    } finally {
      taken.current = false
      setPaying(false)
      endPress()
    }
  }, [])

  return { guard, isPaying }
}
