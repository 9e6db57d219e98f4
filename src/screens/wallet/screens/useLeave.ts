import { useCallback, useState } from 'react'
import { useFocus } from '@/utils/navigation'

/**
 * For work that ends with leaving the screen: what is given runs at once, or when the screen is in front again. The
 * passcode lock may have opened over it meanwhile, and a step back would close that instead.
 */
export const useLeave = (): ((leave: () => void) => void) => {
  const [leave, setLeave] = useState<() => void>()
  useFocus(run => {
    if (!run) return
    setLeave(undefined)
    run()
  }, leave)
  return useCallback(work => setLeave(() => work), [])
}
