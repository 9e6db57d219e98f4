import type { RpcClient } from './RpcClient'
import { isDigits, isFlag, isNumber, isText, listOf, optional, recordWith, type Shape } from './shape'
import type { Metadata, SignedTransaction } from './transaction'

// What this library asks the full node beyond the look-ups of `RpcClient`. Both sides share these types.

/** A coin that came to the account, or the id of one that was spent. Amounts are digits; only the old format has a version. */
export type CoinChange = [id: string, tokenID: string, amount: string, version?: 1] | [id: string]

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
  /** ids of all the account's tickets, oldest first */
  Tickets?: string[]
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
  /** Asks for the last `Limit` ones instead, whatever `From` says. `More` then tells whether there are older ones. */
  Newest?: boolean
}

export interface NodeOutput {
  Address: string
  TokenID: string
  Amount: string
  Message?: string
  /** only for a coin of the old format */
  Version?: 1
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

/** A part of a long list. One that promises more and brings nothing would be asked for again for ever. */
const pageOf = (list: string, entry: Shape, members?: Record<string, Shape>): Shape => {
  const isPage = recordWith({ Chain: isText, More: isFlag, [list]: listOf(entry), ...members })
  const isStuck = recordWith({ More: Boolean, [list]: entries => !(entries as unknown[]).length })
  return value => isPage(value) && !isStuck(value)
}

const isCoinChange: Shape = value =>
  Array.isArray(value) && isText(value[0]) && (value.length === 1 || (isText(value[1]) && isDigits(value[2])))

const isTransaction = recordWith({
  ID: isText,
  Time: isNumber,
  Confirmed: isFlag,
  Sender: optional(isText),
  Outputs: listOf(recordWith({ Address: isText, TokenID: isText, Amount: isDigits, Message: optional(isText) })),
  Fee: isDigits,
  Info: isText,
  Metadata: optional(recordWith()),
})

export const getCoinChanges = (rpc: RpcClient, request: CoinChangesRequest) =>
  rpc.call<CoinChanges>('getaccountcoins', request, {
    shape: pageOf('Changes', isCoinChange, { Time: isNumber, Tickets: optional(listOf(isText)) }),
  })

export const getAccountTransactions = (rpc: RpcClient, request: AccountTransactionsRequest) =>
  rpc.call<AccountTransactions>('getaccounttransactions', request, { shape: pageOf('Transactions', isTransaction) })

/** Asks for the free first ticket; true when this call brought it. */
export const requestFirstTicket = (rpc: RpcClient, address: string) =>
  rpc.call<{ Given: boolean }>('requestairdropnft', [address], { shape: recordWith({ Given: isFlag }) })

/**
 * Hands a signed transaction to the node. The same one again succeeds without moving anything twice.
 * Only a result that names this very transaction says that the chain has it: any other is no answer.
 */
export const broadcast = (rpc: RpcClient, { id, raw }: SignedTransaction, timeout?: number) =>
  rpc.call<{ TxID: string; LockTime?: unknown }>('sendtransaction', [raw], {
    shape: recordWith({ TxID: value => value === id }),
    timeout,
    once: true,
  })
