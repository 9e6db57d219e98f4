/*
 * Lets a ticket place an order in a pool's book and later withdraw it. Check and effect both read
 * the request afresh, so nothing is handed from one to the other. A new order goes into the book
 * first and then into the state's maps; a withdrawal finds it there, pays out both coins and
 * leaves the order in place with its outcome.
 */
import { EXCHANGE_ADDRESS, ExchangeType } from 'chain-sdk/protocol'
import { mustPay, refuse, textIn, type Request, type RequestTable } from '../../chain/requests'
import { placeOffer, removeOffer } from '../engine/book'
import { otherSide, sideOf } from '../engine/pool'
import type { ExchangeState, Order } from '../state'
import { outcomeOf, poolIn, positiveIn } from './reading'

export const orderRequests = (state: ExchangeState): RequestTable => {
  const newOrder = (request: Request): Order => {
    const pool = poolIn(state, request)
    const sells = sideOf(pool, textIn(request, 'SellTokenID'))
    if (sells === undefined || pool.tokens[otherSide(sells)] !== textIn(request, 'BuyTokenID'))
      refuse('The coins of the order are not those of the pool.')
    const [amount, wanted] = [positiveIn(request, 'SellAmount'), positiveIn(request, 'MinAccept')]
    const { id, time, ticket } = request
    return { id, time, ticket, pool, sells, amount, wanted, unsold: amount, bought: 0n, withdrawals: [] }
  }

  const orderIn = (request: Request): Order => {
    const order = state.orders.get(textIn(request, 'OrderID'))
    // An unknown id gives undefined, whose pool equals none, so this one comparison refuses both
    // missing orders and those of another pool.
    if (order?.pool !== poolIn(state, request)) refuse('The pool has no such order.')
    if (order.ticket !== request.ticket) refuse('The order belongs to another ticket.')
    return order
  }

  return {
    [ExchangeType.ORDER]: {
      address: EXCHANGE_ADDRESS,
      ticket: true,
      check: request => {
        const { pool, sells, amount } = newOrder(request)
        mustPay(request, [[pool.tokens[sells], amount]])
      },
      effect: (request, block) => {
        const order = newOrder(request)
        placeOffer(order.pool, order.sells, order)
        state.orders.set(order.id, order)
        state.ordersByTicket.add(order.ticket, order)
        // Ticks count volume in the pool's first coin. An order that sells this coin has traded
        // amount minus unsold, so 100 with 40 unsold gives 60; one that sells the second coin has
        // traded what it bought.
        if (order.bought) state.tick(order.pool, block.time, order.sells ? order.bought : order.amount - order.unsold)
      },
    },

    [ExchangeType.WITHDRAW_ORDER]: {
      address: EXCHANGE_ADDRESS,
      ticket: true,
      check: (request, waiting) => {
        mustPay(request, [])
        const { id, withdrawals } = orderIn(request)
        if (withdrawals.length) refuse('The order has been withdrawn already.')
        // The order's own list fills only when a withdrawal takes effect, so one that still waits
        // has to be looked for by its order id.
        if (waiting().some(({ metadata }) => metadata.OrderID === id)) refuse('The order is being withdrawn already.')
      },
      effect: (request, block) => {
        const order = orderIn(request)
        const { pool, sells, unsold, bought } = order
        removeOffer(pool, sells, order)
        const answer = block.pay(request.from, [
          [pool.tokens[sells], unsold],
          [pool.tokens[otherSide(sells)], bought],
        ])
        order.withdrawals.push(outcomeOf(request, 'completed', answer))
      },
    },
  }
}
