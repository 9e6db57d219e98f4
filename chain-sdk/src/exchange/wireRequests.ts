// What the chain's exchange is asked, and what it answers: the metadata of the transactions.
//
// Paying. A request pays `EXCHANGE_ADDRESS` exactly what `paymentOf` gives, in one output a coin or in several, and
// nothing else to that address. The network fee is the transaction's own, in QIV, as for any other.
//
// Tickets. Orders and shares belong to an access ticket, not to an account. A request shows the ticket by naming
// it as `NftID`, spending it and paying it back to itself, all of which `ticket` of a transaction's plan does. It is
// free again with the block. Whatever is paid out goes to the sender of the request that asked for it.
//
// Refused or refunded. What is wrong when the node gets the request is refused, and nothing is paid. What has become
// wrong by the time of its block, such as the price, is answered with a refund of all that the exchange was paid.
//
// Answers. A request gets at most one: a transaction without a sender, with all the coins that are due, in the
// request's own block.

import { ExchangeType } from '../chain/requests'

/** Base units in decimal digits, without sign, fraction or exponent. */
export type Digits = string

/** Most pools that one swap passes. */
export const MAX_ROUTE_LENGTH = 3
/** The amplifier of a pool that is not amplified, and the least one. */
export const BASE_AMPLIFIER = 10_000
export const MAX_AMPLIFIER = 100 * BASE_AMPLIFIER

/**
 * Sells a coin along a route. Needs no ticket.
 * Answer: the bought coin; or `SellAmount` and `Fee` back, if the route no longer gives `MinAccept` for that fee.
 */
export type SwapMetadata = {
  Type: typeof ExchangeType.SWAP
  SellTokenID: string
  /** above 0 */
  SellAmount: Digits
  BuyTokenID: string
  /** may be "0" */
  MinAccept: Digits
  /** QIV or the sold coin */
  FeeTokenID: string
  /** The `fee` of the quote, or more. It comes on top of `SellAmount`, and all of it goes to the pools' providers. */
  Fee: Digits
  /** the `route` of the quote: ids of pools, from the sold coin to the bought one, with no coin twice */
  Route: string[]
}

/**
 * Places a limit order, whose id is that of this transaction. It costs no trading fee. It first takes the orders of
 * the other side that meet its price; the rest waits for swaps and later orders. What it buys stays in the order
 * until that is withdrawn. No answer.
 */
export type OrderMetadata = {
  Type: typeof ExchangeType.ORDER
  PoolID: string
  /** one coin of the pool */
  SellTokenID: string
  /** above 0 */
  SellAmount: Digits
  /** the pool's other coin */
  BuyTokenID: string
  /** above 0; the least for the whole `SellAmount` */
  MinAccept: Digits
  NftID: string
}

/** Cancel and claim alike: closes the order. Answer: what is unsold and what was bought. */
export type WithdrawOrderMetadata = {
  Type: typeof ExchangeType.WITHDRAW_ORDER
  PoolID: string
  OrderID: string
  /** the order's own */
  NftID: string
}

/**
 * One half of a contribution. The first half under a ticket and `PairHash` waits, for ever if need be, and has no
 * answer. The second settles both, and the answer is its:
 * - the other coin, with the same `PoolID` and `Amplifier`: the ticket gets its share, and what exceeds the pool's
 *   rate is returned (no answer when nothing does). With `PoolID` "" a pool is made of all of both amounts, the
 *   first half's coin being its first.
 * - anything else, or too little for one unit of a share: both halves are returned. So one base unit of the same
 *   coin asks for the refund of a lone half.
 *
 * A pair is settled once: a third half is refused, so that a late retry can't pay again.
 */
export type ContributeMetadata = {
  Type: typeof ExchangeType.CONTRIBUTE
  /** "" for a new pool */
  PoolID: string
  /** 1 to 128 characters, new for each contribution */
  PairHash: string
  TokenID: string
  /** above 0 */
  Amount: Digits
  /** the pool's own `amp`; for a new pool a whole number from `BASE_AMPLIFIER` to `MAX_AMPLIFIER` */
  Amplifier: number
  /** The second half may follow while the first is not yet in a block. */
  NftID: string
}

/** Gives up units of a share. Answer: their part of both reserves. The fees collected so far stay to be withdrawn. */
export type RemoveLiquidityMetadata = {
  Type: typeof ExchangeType.REMOVE_LIQUIDITY
  PoolID: string
  /** above 0, and at most what the ticket holds */
  Share: Digits
  NftID: string
}

/** Refused when the share has collected nothing. Answer: all that it has collected, in every coin. */
export type WithdrawFeesMetadata = {
  Type: typeof ExchangeType.WITHDRAW_FEES
  PoolID: string
  NftID: string
}

export type ExchangeMetadata =
  | SwapMetadata
  | OrderMetadata
  | WithdrawOrderMetadata
  | ContributeMetadata
  | RemoveLiquidityMetadata
  | WithdrawFeesMetadata

/** What a request must pay to `EXCHANGE_ADDRESS`, by coin. The three withdrawals pay it nothing. */
export const paymentOf = (request: ExchangeMetadata): Map<string, bigint> => {
  const payment = new Map<string, bigint>()
  const add = (tokenID: string, amount: Digits) => payment.set(tokenID, (payment.get(tokenID) ?? 0n) + BigInt(amount))
  if (request.Type === ExchangeType.CONTRIBUTE) add(request.TokenID, request.Amount)
  if (request.Type === ExchangeType.ORDER || request.Type === ExchangeType.SWAP)
    add(request.SellTokenID, request.SellAmount)
  if (request.Type === ExchangeType.SWAP) add(request.FeeTokenID, request.Fee)
  return payment
}

/** Whether a swap's fee suffices. One in another coin was worked out at an earlier price, so it may fall a tenth short. */
export const coversFee = (fee: bigint, due: bigint, isInSoldCoin: boolean): boolean =>
  isInSoldCoin ? fee >= due : fee * 10n >= due * 9n
