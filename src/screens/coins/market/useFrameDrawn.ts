import { startTransition, useEffect, useState } from 'react'

/** False until the caller's first frame is on the screen. A deferred value may be drawn before that frame. */
export const useFrameDrawn = (): boolean => {
  const [isDrawn, setDrawn] = useState(false)
  useEffect(() => {
    const frame = requestAnimationFrame(() => startTransition(() => setDrawn(true)))
    return () => cancelAnimationFrame(frame)
  }, [])
  return isDrawn
}
