/*
 * Quotes a swap with either choice of fee coin and puts both quotes into wire form, with the route
 * and the reserves of its pools.
 */
import type { WireQuote } from 'chain-sdk/protocol'
import { quoteSwap, type Quote, type QuoteGoal } from '../engine/quote'
import { costOfRoute } from '../engine/routes'
import type { ExchangeState } from '../state'
import { reservesOf } from './pools'

export const wireQuotes = (state: ExchangeState, sellID: string, buyID: string, goal: QuoteGoal, least?: bigint) => {
  const { inQiv, inToken } = quoteSwap(state.poolsByToken, sellID, buyID, goal)
  return { feeQiv: wireQuote(inQiv, least), feeToken: wireQuote(inToken, least) }
}

/**
 * A missing quote falls back to no trades, which gives zero amounts and an empty route. The first
 * trade holds what is paid, the last what is got. Without a least amount, or with 0n,
 * leastSellAmount stays undefined.
 */
const wireQuote = (
  { trades, fee, isSignificant }: Quote = { trades: [], fee: 0n, isSignificant: false },
  least?: bigint,
): WireQuote => ({
  sellAmount: String(trades[0]?.paid ?? 0),
  maxGet: String(trades.at(-1)?.got ?? 0),
  leastSellAmount: least && trades.length ? costOfRoute(trades, least)?.toString() : undefined,
  fee: String(fee),
  route: trades.map(({ pool }) => pool.id),
  poolDetails: Object.fromEntries(trades.map(({ pool }) => [pool.id, reservesOf(pool)])),
  isSignificant,
})
