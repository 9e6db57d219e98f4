import { RefusalCode } from 'chain-sdk/protocol'
import { Refusal } from './check'
import type { Metadata } from './types'

// A request is a transaction whose metadata names a kind of the table below. A service (the exchange, the staking
// pools) is a state in memory that only its effects change. Nothing of that state is stored, and no payout either:
// reading the journal runs the same effects in the same order. So one written line decides a whole block, and a
// kill at any moment loses nothing and pays nothing twice.
//
// The price: checks and effects may read only the request, the block and their own state. No clock, no random
// numbers, no records, no seed file: what a service starts with comes as a request too (`Chain.seed`).
// And what a kind pays must stay as it is once journals hold its requests: a new rule takes a new `Type`.

/** Base units by token id. */
export type Coins = ReadonlyMap<string, bigint>

/** A map passes, and so does a list of pairs. Amounts of 0 are left out, those of one token are added. */
export type CoinList = Iterable<readonly [tokenID: string, amount: bigint]>

export interface Request {
  /** id of the transaction */
  id: string
  /** milliseconds; when the chain took it */
  time: number
  /** payment address of who asks, which gets the answer; for a seed, the service's own */
  from: string
  /** As the sender wrote it: nothing in it is checked but `Type` and `NftID`. */
  metadata: Metadata
  /** What really went to the service's address. */
  paid: Coins
  /** `NftID` of the metadata, which the sender has proved to hold; "" for a kind without `ticket`. */
  ticket: string
}

/** The block that confirms a request, and what an effect can do in it. */
export interface Block {
  height: number
  /** milliseconds; never before that of an earlier block */
  time: number
  /**
   * Pays from the service's address, in this very block, and gives the id of that transaction; "" when there is
   * nothing to pay. Its metadata is `{ Type: ANSWER, RequestedTxID, ...details }`.
   */
  pay(to: string, coins: CoinList, details?: Record<string, unknown>): string
  /** Like `pay`, but with new coins: for what has come in from another chain. */
  mint(to: string, coins: CoinList): string
}

export interface RequestKind {
  /** The service's address: it takes what the request pays, and payouts come from it. */
  address: string
  /** The request must show one of its sender's tickets. */
  ticket?: boolean
  /** Only `Chain.seed` may make it. */
  seed?: boolean
  /**
   * Calls `refuse` unless the request may happen, and changes nothing. It runs when the transaction is handed in,
   * where a refusal costs nothing, and again right before the effect, where the chain gives back all that was paid.
   * `waiting` gives the earlier requests of this kind that are in no block yet.
   */
  check(request: Request, waiting: () => Request[]): void
  /** Runs once `check` has passed in the block. It may still `refuse`, as long as it has changed and paid nothing. */
  effect(request: Request, block: Block): void
  /** For histories: the block refused the request. `refund` is the id of what gave its coins back, or "". */
  refused?(request: Request, outcome: { reason: string; refund: string; block: Block }): void
}

/** Kinds by the `Type` of their metadata. */
export type RequestTable = Record<number, RequestKind>

/** `reason` is a sentence for the user. */
export function refuse(reason: string): never {
  throw new Refusal(RefusalCode.request, reason)
}

export const coinsOf = (list: CoinList): Coins => {
  const coins = new Map<string, bigint>()
  for (const [tokenID, amount] of list) {
    if (amount < 0n) throw new Error('An amount is below 0.')
    if (amount) coins.set(tokenID, (coins.get(tokenID) ?? 0n) + amount)
  }
  return coins
}

/** Refuses a request that pays the service anything but these coins. */
export const mustPay = ({ paid }: Request, list: CoinList) => {
  const due = coinsOf(list)
  if (due.size !== paid.size || [...due].some(([tokenID, amount]) => paid.get(tokenID) !== amount))
    refuse('The request does not pay what it says.')
}

/** A text of the metadata that must be there. */
export const textIn = ({ metadata }: Request, name: string): string => {
  const value = metadata[name]
  return typeof value === 'string' && value ? value : refuse(`The request has no ${name}.`)
}

/** An amount of the metadata, where it stands as digits. */
export const amountIn = ({ metadata }: Request, name: string): bigint => {
  const value = metadata[name]
  return typeof value === 'string' && /^\d{1,78}$/.test(value) ? BigInt(value) : refuse(`The request has no ${name}.`)
}
