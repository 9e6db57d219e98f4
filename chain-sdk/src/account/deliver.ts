import { broadcast } from '../chain/node'
import { pause } from '../chain/pause'
import { NodeRefusal, type RpcClient } from '../chain/RpcClient'
import type { SignedTransaction } from '../chain/transaction'
import { MaybeSentError, RefusedError } from '../errors'

const TIME_OUT = 10_000
/** Pauses before the same transaction is handed over again: long enough to change from Wi-Fi to the mobile network. */
const RETRIES = [300, 1000, 2000, 4000, 8000, 15_000]

/**
 * Hands a signed transaction to the node until it answers. The chain takes one id only once, so after a lost
 * answer the same transaction is simply sent again: if it had arrived, the node says so.
 * Rejects with the node's reason, or with a `MaybeSentError`: then its coins must stay taken.
 * `onDoubt` runs once, at the first lost answer.
 */
export const deliver = async (
  rpc: RpcClient,
  signed: SignedTransaction,
  onDoubt?: () => Promise<void>,
): Promise<{ lockTime: number }> => {
  for (let attempt = 0; ; attempt += 1) {
    try {
      const { LockTime } = await broadcast(rpc, signed, TIME_OUT)
      return { lockTime: typeof LockTime === 'number' ? LockTime : Math.floor(Date.now() / 1000) }
    } catch (error) {
      // Without a reason of the chain the node itself failed, which says nothing about the transaction.
      if (error instanceof NodeRefusal && error.answer.Reason)
        throw new RefusedError(error.answer.Reason, error.message)
      if (attempt === 0) await onDoubt?.()
      const wait = RETRIES[attempt]
      if (wait === undefined) throw new MaybeSentError(signed.id)
      await pause(wait)
    }
  }
}
