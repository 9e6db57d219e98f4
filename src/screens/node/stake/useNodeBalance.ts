import { useState } from 'react'
import { ExHandler } from '@/errors/ExHandler'
import type { Device } from '@/services/node/Device'
import { useFocus } from '@/utils/navigation/useNavigation'
import { getNodeBalance } from '../state/selfStake'

/** QIV of a node's account, read at every focus; absent until the first answer. A failure keeps the earlier one. */
export const useNodeBalance = (node: Device) => {
  const [balance, setBalance] = useState<number>()
  const [hasFailed, setFailed] = useState(false)
  const [attempt, setAttempt] = useState(0)

  useFocus(() => {
    let isWanted = true
    setFailed(false)
    getNodeBalance(node).then(
      amount => isWanted && setBalance(amount),
      error => {
        if (!isWanted) return
        setFailed(true)
        new ExHandler(error).showErrorToast(true)
      },
    )
    return () => {
      isWanted = false
    }
  }, attempt)

  return { balance, hasFailed, reload: () => setAttempt(attempt + 1) }
}
