/*
 * Turns a wish to swap into two quotes, one for each coin that the fee can be paid in. A fixed
 * goal needs one route search for both, while for a whole balance the amount to sell depends on
 * the fee's coin, so each is searched with its own. The pools are only read, and no trade is made.
 */
import { ACCOUNT_CONSTANT, QIVIDSTR } from 'chain-sdk/protocol'
import { feeFor, sellableOf } from './fees'
import { otherSide } from './pool'
import { bestRoute, type PoolsByToken } from './routes'
import type { Goal, Trade } from './trade'

export interface Quote {
  trades: Trade[]
  fee: bigint
  isSignificant: boolean
}

/** `balance`: sell all of it that the fees leave. */
export type QuoteGoal = Goal | { balance: bigint }

const SIGNIFICANT_PERCENT = 5n

/** The best swap with the fee in QIV, and with the fee in the sold coin; nothing for one that no route serves. */
export const quoteSwap = (pools: PoolsByToken, sellID: string, buyID: string, goal: QuoteGoal) => {
  const quote = (trades: Trade[] | undefined, feeID: string, given?: bigint): Quote | undefined => {
    const fee = trades && (given ?? feeFor(pools, sellID, trades[0]!.paid, feeID))
    return trades && fee ? { trades, fee, isSignificant: isSignificant(trades) } : undefined
  }
  const route = (wanted: Goal) => bestRoute(pools, sellID, buyID, wanted)

  if (!('balance' in goal)) {
    const trades = route(goal)
    return { inQiv: quote(trades, QIVIDSTR), inToken: quote(trades, sellID) }
  }
  const sellsQiv = sellID === QIVIDSTR
  const sum = goal.balance - (sellsQiv ? BigInt(ACCOUNT_CONSTANT.MAX_FEE_PER_TX) : 0n)
  const pay = sellableOf(sum)
  // What isn't sold is the fee, so nothing of the sum is left over: 1,003,000 sell 1,000,000 and
  // pay 3000.
  const inToken = quote(route({ pay }), sellID, sum - pay)
  return { inQiv: sellsQiv ? inToken : quote(route({ pay: sum }), QIVIDSTR), inToken }
}

/**
 * Multiplies both sides by the reserves instead of dividing, so nothing is rounded. It must run
 * before the trades are made, which change `virtual`.
 */
const isSignificant = (trades: Trade[]) => {
  let [atPresentPrices, got] = [trades[0]!.paid, trades.at(-1)!.got]
  for (const { pool, sold } of trades) {
    atPresentPrices *= pool.virtual[otherSide(sold)]
    got *= pool.virtual[sold]
  }
  return got * 100n < atPresentPrices * (100n - SIGNIFICANT_PERCENT)
}
