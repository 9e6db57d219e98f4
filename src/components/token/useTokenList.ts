import { useCallback, useState } from 'react'

/** Whether a screen shows the unverified coins, and what flips it. */
export const useTokenList = (): [toggleUnVerified: boolean, onToggleUnVerifiedTokens: () => void] => {
  const [isShown, setShown] = useState(false)
  return [isShown, useCallback(() => setShown(shown => !shown), [])]
}
