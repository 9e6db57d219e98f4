/*
 * Describes orders and a pool's order book in the form that the service sends out. An order's
 * status comes from its own amounts and withdrawals, unless a withdrawal of it is still waiting in
 * the ledger.
 */
import { ExchangeType, type WireBookEntry, type WireOrder } from 'chain-sdk/protocol'
import type { NodeChain } from '../../chain/types'
import { costOf } from '../engine/book'
import { otherSide, type Pool } from '../engine/pool'
import { secondsOf } from '../requests/reading'
import type { Order } from '../state'

export const wireOrders = (chain: NodeChain, orders: Order[]): WireOrder[] => {
  // Waiting requests of other types put false into this set, which equals no order id.
  const leaving = new Set(
    chain.ledger.pending.map(({ metadata }) => metadata?.Type === ExchangeType.WITHDRAW_ORDER && metadata.OrderID),
  )
  return orders.map(order => {
    const { id, pool, sells, amount, unsold, bought, withdrawals } = order
    // unsold and bought keep their values after a withdrawal, so this flag moves them from balance
    // to withdrawn. With amount 100, unsold 40 and bought 90, matched stays 60 while 40 and 90
    // change places with the zeros.
    const isCompleted = withdrawals.length > 0
    return {
      requestTx: id,
      requestTime: secondsOf(order.time),
      poolId: pool.id,
      nftId: order.ticket,
      sellTokenId: pool.tokens[sells],
      buyTokenId: pool.tokens[otherSide(sells)],
      amount: String(amount),
      minAccept: String(order.wanted),
      matched: String(amount - unsold),
      sellTokenBalance: String(isCompleted ? 0 : unsold),
      buyTokenBalance: String(isCompleted ? 0 : bought),
      sellTokenWithdrawn: String(isCompleted ? unsold : 0),
      buyTokenWithdrawn: String(isCompleted ? bought : 0),
      status: leaving.has(id) ? 'withdrawing' : statusOf(order),
      isCompleted,
      withdrawals,
      respondTxs: withdrawals.flatMap(({ respondTxs }) => respondTxs),
    }
  })
}

const statusOf = ({ unsold, bought, withdrawals }: Order): WireOrder['status'] => {
  // Withdrawals are tested first because the amounts outlive them: an unsold rest then means
  // canceled, not open.
  if (withdrawals.length) return unsold ? 'canceled' : 'claimed'
  if (!unsold) return 'filled'
  return bought ? 'partially filled' : 'open'
}

/**
 * Entries give the first coin before the second. A buy offer wants the first coin, so its two
 * amounts swap places and costOf turns its unsold rest into that coin.
 */
export const orderBook = ({ book: [sell, buy] }: Pool) => ({
  buy: buy.map(offer => entryOf(offer.wanted, offer.amount, costOf(offer, offer.unsold))).reverse(),
  sell: sell.map(offer => entryOf(offer.amount, offer.wanted, offer.unsold)).reverse(),
})

const entryOf = (amount1: bigint, amount2: bigint, remain1: bigint): WireBookEntry => ({
  token1Amount: String(amount1),
  token2Amount: String(amount2),
  token1Remain: String(remain1),
})
