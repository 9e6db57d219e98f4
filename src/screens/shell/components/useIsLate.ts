import { useEffect, useState } from 'react'

/** Most steps of a start are over sooner. A spinner for each would only flash, and drawing it would hold them up. */
const PATIENCE = 300

/** Whether the caller has been mounted long enough for the user to notice a wait. */
export const useIsLate = (patience = PATIENCE): boolean => {
  const [isLate, setLate] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), patience)
    return () => clearTimeout(timer)
  }, [patience])
  return isLate
}
