import type { Digits } from './wireRequests'

// The trade service: what the exchange holds and what became of its requests. It needs no token.
//
// Each route is `POST <trade service>/exchange/<name>` with its body as JSON, and answers {Result} or
// {Error: {Code, Message}}. "pools" and "pairs" also answer a GET. Amounts are digit texts, prices are numbers of
// whole coins, and times are seconds.
//
// The service knows a request from the moment it is in a block, not before: until then only its sender's device and
// the node do. From then on it never forgets it. Histories come newest first.

export interface TradeRoutes {
  /** All pools; or those of `poolIds`, each once, unknown ids being left out. */
  pools: { body: { poolIds?: string[] }; reply: WirePool[] }
  /** One for each pool. */
  pairs: { body: object; reply: WirePair[] }
  quote: { body: QuoteBody; reply: { feeQiv: WireQuote; feeToken: WireQuote } }
  /** The swaps that a payment address sent; with `requestTx` that one or none. */
  swaps: { body: { address: string; requestTx?: string }; reply: WireSwap[] }
  /** The orders of these tickets; with `open` only those that aren't `isCompleted`, filled ones included. */
  orders: { body: { nftIds: string[]; poolId?: string; open?: boolean }; reply: WireOrder[] }
  /** The orders of these ids, whoever placed them; unknown ids are left out. */
  'orders-by-id': { body: { requestTxs: string[] }; reply: WireOrder[] }
  /** Orders with something left to sell, best price first. "buy" buys the pool's first coin. Unknown pool: an error. */
  'order-book': { body: { poolId: string }; reply: { buy: WireBookEntry[]; sell: WireBookEntry[] } }
  /**
   * Oldest first, up to now, without gaps. `period` is the length of a point and `intervals` that of the whole, both
   * ISO 8601 durations of one unit ("PT15M", "P1W", "P12M"); an empty one stands for "P1M" and "P1Y".
   * Unknown pool: an error.
   */
  'price-history': { body: { poolId: string; period: string; intervals: string }; reply: WirePricePoint[] }
  /** The shares of these tickets that have units or fees to withdraw. */
  shares: { body: { nftIds: string[] }; reply: WireShare[] }
  contributions: { body: { address: string }; reply: WireContribution[] }
  removals: { body: { address: string }; reply: WireRemoval[] }
  'fee-withdrawals': { body: { address: string }; reply: WireFeeWithdrawal[] }
  /**
   * For a new pool: one token1 in token2 at the market, or by the amounts when a coin has no price (0 without them).
   * `maxAmp` times `BASE_AMPLIFIER` is the amplifier to make it with.
   */
  'check-rate': {
    body: { token1: string; token2: string; amount1: Digits; amount2: Digits }
    reply: { rate: number; maxAmp: number }
  }
}

/**
 * - "completed": done as asked, and paid out
 * - "refunded": not done, and what was paid is back
 * - "rejected": not done, and nothing had been paid (a withdrawal that another one came before)
 */
export type RequestStatus = 'completed' | 'refunded' | 'rejected'

export interface WireRequest {
  requestTx: string
  requestTime: number
  status: RequestStatus
  /** the answer; empty when there is none */
  respondTxs: string[]
}

export interface WirePool {
  poolId: string
  token1Id: string
  token2Id: string
  /** Real reserves; both are "0" after the last provider has left, and the next contribution sets the rate anew. */
  token1Value: Digits
  token2Value: Digits
  /** amplified reserves, whose ratio is the price */
  virtual1Value: Digits
  virtual2Value: Digits
  totalShare: Digits
  amp: number
  /** one token1 in token2 */
  price: number
  /** of the last 24 hours: US dollars, US dollars, percent */
  volume: number
  priceChange: number
  priceChange24H: number
  /** percent */
  apy: number
  isVerify: boolean
}

export interface WirePair {
  id: number
  /** the pool's id */
  pairId: string
  tokenId1: string
  tokenId2: string
  token1Amount: Digits
  token2Amount: Digits
}

/** Exactly one of the two amounts. */
export interface QuoteBody {
  sellTokenId: string
  buyTokenId: string
  sellAmount?: Digits
  /** The quote's `sellAmount` is then what it takes to get at least so much. */
  buyAmount?: Digits
  /** Beside `buyAmount`: a smaller amount that would do, for the quote's `leastSellAmount`. */
  leastBuyAmount?: Digits
  /**
   * `sellAmount` is the whole balance of the coin. The quote's own `sellAmount` then leaves room for what else is
   * paid in that coin: the trading fee and, for QIV, the network fee.
   */
  isMax?: boolean
}

/**
 * What a swap of `sellAmount` along `route` pays at this moment, to the unit. One that no pool can serve has amounts
 * of "0" and no route; so has `feeQiv` for a coin that has no pool with QIV. When QIV is sold the two are the same.
 */
export interface WireQuote {
  sellAmount: Digits
  maxGet: Digits
  /** What it takes to get `leastBuyAmount` along the same route, when that was asked. */
  leastSellAmount?: Digits
  /** in QIV for `feeQiv`, in the sold coin for `feeToken` */
  fee: Digits
  route: string[]
  /** the pools of the route, in its order */
  poolDetails: Record<string, Pick<WirePool, 'token1Id' | 'token2Id' | 'token1Value' | 'token2Value'>>
  /** The swap gets over 5 % less than the pools' present prices would give. */
  isSignificant: boolean
}

/** Never "rejected". */
export interface WireSwap extends WireRequest {
  sellTokenId: string
  buyTokenId: string
  sellAmount: Digits
  minAccept: Digits
  /** "0" when it was refunded */
  bought: Digits
  feeTokenId: string
  fee: Digits
  route: string[]
}

export interface WireOrder {
  requestTx: string
  requestTime: number
  poolId: string
  nftId: string
  sellTokenId: string
  buyTokenId: string
  amount: Digits
  minAccept: Digits
  /** the part of `amount` that was sold */
  matched: Digits
  /** What the order holds. Both are "0" once it is completed. */
  sellTokenBalance: Digits
  buyTokenBalance: Digits
  /** "0" until it is completed */
  sellTokenWithdrawn: Digits
  buyTokenWithdrawn: Digits
  /** "withdrawing": a request to withdraw it waits for its block. The last two are those of a completed order. */
  status: 'open' | 'partially filled' | 'filled' | 'withdrawing' | 'canceled' | 'claimed'
  isCompleted: boolean
  /** The request that withdrew it, once that is in a block. The node refuses a second one. */
  withdrawals: WireRequest[]
  respondTxs: string[]
}

export interface WireBookEntry {
  /** the whole order on both sides, whose ratio is its price */
  token1Amount: Digits
  token2Amount: Digits
  token1Remain: Digits
}

export interface WirePricePoint {
  /** start of the period */
  timestamp: number
  open: number
  close: number
  high: number
  low: number
}

export interface WireShare {
  poolId: string
  tokenId1: string
  tokenId2: string
  nftId: string
  /** Neither ever exceeds `Number.MAX_SAFE_INTEGER`. */
  share: Digits
  totalShare: Digits
  /** the fees to withdraw, by coin; none is "0" */
  rewards: Record<string, Digits>
}

/** The halves under one ticket and pair hash. */
export interface WireContribution {
  pairHash: string
  nftId: string
  /** as the first half gave them: "" for a new pool, also after that was made */
  poolId: string
  amp: number
  /** the pool that it went into; "" until then */
  pairId: string
  /** of the first half */
  requestTime: number
  /** oldest first; one while it is "waiting", else two */
  halves: { requestTx: string; tokenId: string; amount: Digits }[]
  /** the excess or the refund, each with the answer that paid it */
  returned: { tokenId: string; amount: Digits; respondTx: string }[]
  /** "waiting": a lone half, which can be refunded or completed */
  status: 'waiting' | Exclude<RequestStatus, 'rejected'>
}

/** Never "refunded". */
export interface WireRemoval extends WireRequest {
  poolId: string
  nftId: string
  share: Digits
  tokenId1: string
  tokenId2: string
  amount1: Digits
  amount2: Digits
}

/** Never "refunded". */
export interface WireFeeWithdrawal extends WireRequest {
  poolId: string
  nftId: string
  withdrawTokens: Record<string, Digits>
}
