import { useEffect, useRef, useState } from 'react'
import { walletAccess, type WalletAccess } from '@/utils/store/walletAccess'

type ProgressArguments = Parameters<WalletAccess['getProgressTx']>

const PAUSE = 100

/**
 * Follows the transaction that an account is building. A progress of 0 changes nothing, so the display never
 * drops back; a question that fails is asked again 100 ms later.
 */
export const useTxProgress = (
  polling: boolean,
  [account, wallet]: ProgressArguments,
  onProgress?: (percent: number) => void,
) => {
  const [progress, setProgress] = useState({ percent: 0, message: '' })
  const latest = useRef({ account, wallet, onProgress })
  useEffect(() => {
    latest.current = { account, wallet, onProgress }
  })

  useEffect(() => {
    if (!polling) return undefined
    let ended = false
    const ask = async () => {
      const { account: from, wallet: keychain } = latest.current
      const [percent, message] = await Promise.all([
        walletAccess.getProgressTx(from, keychain),
        walletAccess.getDebugMessage(from, keychain),
      ])
      if (ended || !percent) return
      setProgress({ percent, message })
      latest.current.onProgress?.(percent)
    }
    const timer = setInterval(() => void ask().catch(() => undefined), PAUSE)
    return () => {
      ended = true
      clearInterval(timer)
    }
  }, [polling])

  return progress
}
