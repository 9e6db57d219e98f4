import { broadcast } from '../chain/node'
import { pause } from '../chain/pause'
import { NodeRefusal, type RpcClient } from '../chain/RpcClient'
import type { SignedTransaction } from '../chain/transaction'
import { ErrorNumber, SdkError } from '../errors'

/** The transaction was handed over, but nobody knows whether the chain has it. `detail` is its id. */
const MAYBE_SENT = -3010

const TIME_OUT = 10_000
/** Pauses before the same transaction is handed over again: long enough to change from Wi-Fi to the mobile network. */
const RETRIES = [300, 1000, 2000, 4000, 8000, 15_000]

/**
 * Hands a signed transaction to the node until it answers. The chain takes one id only once, so after a lost
 * answer the same transaction is simply sent again: if it had arrived, the node says so.
 * Rejects with the node's reason, or with `MAYBE_SENT`: then its coins must stay taken.
 */
export const deliver = async (rpc: RpcClient, { id, raw }: SignedTransaction): Promise<{ lockTime: number }> => {
  for (let attempt = 0; ; attempt += 1) {
    try {
      const { LockTime } = await broadcast(rpc, raw, TIME_OUT)
      return { lockTime: LockTime }
    } catch (error) {
      // Without a reason of the chain the node itself failed, which says nothing about the transaction.
      if (error instanceof NodeRefusal && error.answer.Reason) throw refused(error.answer.Reason, error.message)
      const wait = RETRIES[attempt]
      if (wait === undefined) throw maybeSent(id)
      await pause(wait)
    }
  }
}

const refused = (reason: string, message: string) =>
  new SdkError(ErrorNumber.CAN_NOT_CREATE_TX, `The network refused the transaction. ${message}`, {
    stackTrace: `${reason} ${message}`,
    stackTraceCode: reason,
  })

// The code makes the app ask for patience instead of offering another try, which could pay twice.
const maybeSent = (id: string) =>
  new SdkError(
    MAYBE_SENT,
    'The network did not answer. Your transaction may have been sent: please check your history before you send it again.',
    { stackTrace: `No answer for the transaction ${id}`, stackTraceCode: '-6005', detail: id },
  )

export const isMaybeSent = (error: unknown): boolean =>
  error instanceof SdkError && error.code === `WEB_JS_ERROR(${MAYBE_SENT})`
