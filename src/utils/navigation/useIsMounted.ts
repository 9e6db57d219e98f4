import { useCallback, useEffect, useRef } from 'react'

/** For work that may outlast its screen: gives a function that tells whether the screen is still there. */
export const useIsMounted = (): (() => boolean) => {
  const isMounted = useRef(false)
  useEffect(() => {
    isMounted.current = true
    return () => void (isMounted.current = false)
  }, [])
  return useCallback(() => isMounted.current, [])
}
