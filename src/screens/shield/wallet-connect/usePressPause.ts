import { useEffect, useRef, useState } from 'react'

/** Lets a button rest after a press. `take` is false while it rests, also for a second tap before the next draw. */
export const usePressPause = (milliseconds: number) => {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const [busy, setBusy] = useState(false)
  useEffect(() => () => clearTimeout(timer.current), [])

  const take = (): boolean => {
    if (timer.current) return false
    setBusy(true)
    timer.current = setTimeout(() => {
      timer.current = undefined
      setBusy(false)
    }, milliseconds)
    return true
  }

  return { busy, take }
}
