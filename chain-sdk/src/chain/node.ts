import type { RpcClient } from './RpcClient'
import type { Metadata } from './transaction'

// What this library asks the full node beyond the look-ups of `RpcClient`. Both sides share these types.

/** A coin that came to the account, or the id of one that was spent. Amounts are digits. */
export type CoinChange = [id: string, tokenID: string, amount: string] | [id: string]

export interface CoinChangesRequest {
  PublicKey: string
  /** number of changes that the caller already has */
  From: number
  Limit: number
}

export interface CoinChanges {
  /** Names the chain. Another name under the same address: all that was read before is void. */
  Chain: string
  Changes: CoinChange[]
  More: boolean
  /** seconds on the node's clock */
  Time: number
}

export interface AccountTransactionsRequest {
  PublicKey: string
  /** Only transactions that paid this token, to the account or from it. */
  TokenID: string
  From: number
  Limit: number
}

export interface NodeOutput {
  Address: string
  TokenID: string
  Amount: string
  Message?: string
}

export interface NodeTransaction {
  ID: string
  /** milliseconds */
  Time: number
  Confirmed: boolean
  /** public key; absent for coins that the network made */
  Sender?: string
  Outputs: NodeOutput[]
  Fee: string
  Info: string
  Metadata?: Metadata
}

export interface AccountTransactions {
  Chain: string
  /** oldest first */
  Transactions: NodeTransaction[]
  More: boolean
}

export const getCoinChanges = (rpc: RpcClient, request: CoinChangesRequest) =>
  rpc.call<CoinChanges>('getaccountcoins', request)

export const getAccountTransactions = (rpc: RpcClient, request: AccountTransactionsRequest) =>
  rpc.call<AccountTransactions>('getaccounttransactions', request)

/** Hands a signed transaction to the node. The same one again succeeds without moving anything twice. */
export const broadcast = (rpc: RpcClient, raw: string, timeout?: number) =>
  rpc.call<{ TxID: string; LockTime: number }>('sendtransaction', [raw], timeout)
