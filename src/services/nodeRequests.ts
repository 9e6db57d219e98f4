import type { RpcClient } from 'chain-sdk'

interface ReceiveHistoryQuery {
  PaymentAddress: string
  ReadonlyKey: string
  Skip?: number
  Limit?: number
  TokenID: string
}

/** A transaction in which the account received coins, as the full node tells it. Records are keyed by token id. */
export interface ReceivedTransaction {
  Hash: string
  LockTime: string | number
  IsPrivacy: boolean
  ReceivedAmounts: Record<string, { CoinDetails: { Value: number | string } }[]>
  InputSerialNumbers: Record<string, string[]>
  /** JSON text, or "". */
  Metadata: string
  PrivacyCustomTokenProofDetail?: unknown
}

interface Answer<Result> {
  Result?: Result
  Error?: unknown
}

/** Asks the full node. `failure` is what to reject with when it refuses; without any answer this rejects itself. */
const ask = async <Result>(client: RpcClient, method: string, params: unknown, id: number) => {
  const { status, data } = await client.rpcHttpService.postRequest({ jsonrpc: '1.0', method, params, id })
  const { Result, Error: refusal } = (data ?? {}) as Answer<Result>
  return { result: Result, failure: status === 200 ? refusal : new Error("Can't request API") }
}

const resultOf = async <Result>(asked: Promise<{ result?: Result; failure: unknown }>): Promise<Result | undefined> => {
  const { result, failure } = await asked
  if (failure) throw failure
  return result
}

const askReceiveHistory = (client: RpcClient, query: ReceiveHistoryQuery) => {
  const { PaymentAddress, ReadonlyKey, Skip = 0, Limit = 10, TokenID } = query
  const params = { PaymentAddress, ReadonlyKey, Skip, Limit, TokenID, IsBase64EncodeSN: 1 }
  return ask<{ ReceivedTransactions: ReceivedTransaction[] }>(client, 'gettransactionbyreceiverv2', params, 1)
}

export const receiveHistory = async (client: RpcClient, query: ReceiveHistoryQuery) =>
  (await resultOf(askReceiveHistory(client, query)))?.ReceivedTransactions

/** An empty list where the node refuses. */
export const receiveHistoryWithoutError = async (client: RpcClient, query: ReceiveHistoryQuery) => {
  const { result, failure } = await askReceiveHistory(client, query)
  return failure ? [] : result?.ReceivedTransactions
}

export const transactionByHash = (client: RpcClient, txId: string) =>
  resultOf(ask<{ LockTime: string | number; Info: string }>(client, 'gettransactionbyhash', [txId], 3))

export const publicKeyOfAddress = async (client: RpcClient, paymentAddress: string) => {
  const asked = ask<{ PublicKeyInBase58Check: string }>(client, 'getpublickeyfrompaymentaddress', [paymentAddress], 1)
  return (await resultOf(asked))?.PublicKeyInBase58Check
}
