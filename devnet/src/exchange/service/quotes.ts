import type { WireQuote } from 'chain-sdk/protocol'
import { quoteSwap, type Quote, type QuoteGoal } from '../engine/quote'
import type { ExchangeState } from '../state'
import { reservesOf } from './pools'

export const wireQuotes = (state: ExchangeState, sellID: string, buyID: string, goal: QuoteGoal) => {
  const { inQiv, inToken } = quoteSwap(state.poolsByToken, sellID, buyID, goal)
  return { feeQiv: wireQuote(inQiv), feeToken: wireQuote(inToken) }
}

const wireQuote = (
  { trades, fee, isSignificant }: Quote = { trades: [], fee: 0n, isSignificant: false },
): WireQuote => ({
  sellAmount: String(trades[0]?.paid ?? 0),
  maxGet: String(trades.at(-1)?.got ?? 0),
  fee: String(fee),
  route: trades.map(({ pool }) => pool.id),
  poolDetails: Object.fromEntries(trades.map(({ pool }) => [pool.id, reservesOf(pool)])),
  isSignificant,
})
