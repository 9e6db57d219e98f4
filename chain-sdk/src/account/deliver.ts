import { broadcast } from '../chain/node'
import { pause } from '../chain/pause'
import { mayPass } from '../chain/refusals'
import { NodeRefusal, type RpcClient } from '../chain/RpcClient'
import type { SignedTransaction } from '../chain/transaction'
import { MaybeSentError, RefusedError } from '../errors'

const TIME_OUT = 10_000
/** Pauses before the same transaction is handed over again: long enough to change from Wi-Fi to the mobile network. */
const RETRIES = [300, 1000, 2000, 4000, 8000, 15_000]

/** The same for a look at what became of a refused one. The user waits for it, and the node has just answered. */
const LOOK_TIME_OUT = 5000
const LOOKS = [0, 300, 2000]

const now = () => Math.floor(Date.now() / 1000)

/**
 * Whether the node has the transaction, in a block or waiting for one; nothing if it doesn't say. One look wouldn't do:
 * a copy may be a moment late that we know nothing of, since browsers repeat a request when a used connection breaks.
 */
const isKnown = async (rpc: RpcClient, txId: string, looks = LOOKS): Promise<boolean | undefined> => {
  let known: boolean | undefined
  for (const wait of looks) {
    await pause(wait)
    const found = await rpc.getTransactionByHash(txId, LOOK_TIME_OUT).catch(() => undefined)
    if (found?.isInBlock || found?.isInMempool) return true
    if (found) known = false
  }
  return known
}

/**
 * Hands a signed transaction to the node until it answers. The chain takes one id only once, so after a lost
 * answer the same transaction is simply sent again: if it had arrived, the node says so.
 * A node may refuse what it has passed on all the same, or refuse one copy while an earlier one is still on its way.
 * So a refusal counts once the node doesn't know the transaction, and only if it holds for that copy too.
 * Rejects with the node's reason, or with a `MaybeSentError`: then its coins must stay taken.
 * `onDoubt` runs once, at the first answer that leaves the end open.
 */
export const deliver = async (
  rpc: RpcClient,
  signed: SignedTransaction,
  onDoubt?: () => Promise<void>,
): Promise<{ lockTime: number }> => {
  let isOnItsWay = false
  for (let attempt = 0; ; attempt += 1) {
    let wait = RETRIES[attempt]
    try {
      const { LockTime } = await broadcast(rpc, signed, TIME_OUT)
      return { lockTime: typeof LockTime === 'number' ? LockTime : now() }
    } catch (error) {
      // Without a reason of the chain the node itself failed, which says nothing about the transaction.
      if (error instanceof NodeRefusal && error.answer.Reason) {
        const { Reason } = error.answer
        const isOpen = isOnItsWay && mayPass(Reason)
        const known = await isKnown(rpc, signed.id, isOpen ? [0] : LOOKS)
        if (known) return { lockTime: now() }
        if (!isOpen && known === false) throw new RefusedError(Reason, error.message)
        if (!isOpen) wait = undefined
      } else {
        isOnItsWay = true
      }
      if (attempt === 0) await onDoubt?.()
      if (wait === undefined) throw new MaybeSentError(signed.id)
      await pause(wait)
    }
  }
}
