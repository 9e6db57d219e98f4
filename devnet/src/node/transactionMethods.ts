/*
 * Lets callers submit a transaction and look one up by its id. Both calls take the first entry of
 * the params as text and turn the chain's outcome into the node's form or an `RpcError`.
 */
import { Refusal } from '../chain/check'
import type { NodeChain } from '../chain/types'
import { RpcError, textParam, type Method } from './method'

export const transactionMethods = (chain: NodeChain): Record<string, Method> => ({
  /** Takes a signed transaction. One that the chain already has is no error: the sender may have missed the answer. */
  sendtransaction: params => {
    try {
      const { id, time } = chain.submit(textParam(params, 'The transaction'))
      return { TxID: id, LockTime: Math.floor(time / 1000) }
    } catch (error) {
      // The number that the refusal's code starts with becomes the error's code, and the whole
      // text travels along as the reason. Other errors pass through, for the service to log.
      if (error instanceof Refusal) throw new RpcError(parseInt(error.code, 10), error.message, error.code)
      throw error
    }
  },

  gettransactionbyhash: params => {
    const transaction = chain.transaction(textParam(params, 'The transaction id'))
    if (!transaction) throw new RpcError(-4001, 'The chain does not know this transaction.')
    // `height` stays undefined until a block holds the transaction; meanwhile it counts as in the
    // mempool, with block height 0.
    const { id, time, height, info, fee, metadata } = transaction
    return {
      Hash: id,
      LockTime: new Date(time).toISOString(),
      Info: info,
      Fee: Number(fee),
      Metadata: metadata ? JSON.stringify(metadata) : '',
      IsInBlock: height !== undefined,
      IsInMempool: height === undefined,
      BlockHeight: height ?? 0,
    }
  },
})
