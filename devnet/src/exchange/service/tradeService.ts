/*
 * Answers questions about the exchange over HTTP, reading its state and changing nothing in it. A
 * table maps route names to functions from body to reply, and two loops mount it on a Hono app.
 * The helpers at the end turn body fields into ids, amounts, goals and histories, and throw a
 * ServiceError on malformed input before any lookup is done with it.
 */
import { Hono } from 'hono'
import { publicKeyOfAddress, type TradeRoutes } from 'chain-sdk/protocol'
import { bodyOf, ErrorCode, reply, requiredText, ServiceError, textOf, type Body } from '../../http/reply'
import type { QuoteGoal } from '../engine/quote'
import type { Lists } from '../state'
import { orderBook, wireOrders } from './orders'
import { checkRate, wirePair, wirePool } from './pools'
import { priceHistory } from './priceHistory'
import { wireQuotes } from './quotes'
import { wireShares } from './shares'
import type { Sources } from './sources'

/** The routes under /coin/exchange, which `TradeRoutes` describes. */
export const tradeService = (sources: Sources) => {
  const { state, chain } = sources
  // For routes about a single pool, where an unknown id is an error; the pools route drops such
  // ids instead.
  const poolIn = (body: Body) => {
    const pool = state.pools.get(requiredText(body, 'poolId'))
    if (!pool) throw new ServiceError(ErrorCode.notFound, 'There is no such pool.', 404)
    return pool
  }

  const routes: { [Name in keyof TradeRoutes]: (body: Body) => TradeRoutes[Name]['reply'] } = {
    pools: body =>
      (body.poolIds === undefined ? [...state.pools.keys()] : idsIn(body, 'poolIds'))
        .flatMap(id => state.pools.get(id) ?? [])
        .map(pool => wirePool(sources, pool)),
    // The numbers follow the order in which pools were opened, since a Map keeps its order of
    // insertion.
    pairs: () => [...state.pools.values()].map(wirePair),
    quote: body =>
      wireQuotes(
        state,
        requiredText(body, 'sellTokenId'),
        requiredText(body, 'buyTokenId'),
        goalIn(body),
        leastIn(body),
      ),
    swaps: body => {
      // An empty requestTx leaves the whole history in place.
      const only = textOf(body, 'requestTx')
      return historyOf(state.swaps, body).filter(({ requestTx }) => !only || requestTx === only)
    },
    orders: body => {
      const poolId = textOf(body, 'poolId')
      const orders = idsIn(body, 'nftIds')
        .flatMap(ticket => state.ordersByTicket.of(ticket))
        .filter(({ pool, withdrawals }) => (!poolId || pool.id === poolId) && !(body.open && withdrawals.length))
      // The orders arrive grouped by ticket, so they are sorted by time across tickets and then
      // turned to newest first.
      return wireOrders(chain, orders.sort((a, b) => a.time - b.time).reverse())
    },
    'orders-by-id': body =>
      wireOrders(
        chain,
        idsIn(body, 'requestTxs').flatMap(id => state.orders.get(id) ?? []),
      ),
    'order-book': body => orderBook(poolIn(body)),
    'price-history': body => priceHistory(sources, poolIn(body), textOf(body, 'period'), textOf(body, 'intervals')),
    shares: body => wireShares(state, idsIn(body, 'nftIds')),
    contributions: body => historyOf(state.contributions, body),
    removals: body => historyOf(state.removals, body),
    'fee-withdrawals': body => historyOf(state.feeWithdrawals, body),
    'check-rate': body =>
      checkRate(sources, {
        token1: requiredText(body, 'token1'),
        token2: requiredText(body, 'token2'),
        amount1: digitsIn(body, 'amount1'),
        amount2: digitsIn(body, 'amount2'),
      }),
  }

  const service = new Hono()
  for (const [name, answer] of Object.entries(routes))
    service.post(`/${name}`, async c => reply(c, answer(await bodyOf(c))))
  // A GET passes an empty body, which makes the pools route list every pool.
  for (const name of ['pools', 'pairs'] as const) service.get(`/${name}`, c => reply(c, routes[name]({})))
  return service
}

const wrong = (message: string) => new ServiceError(ErrorCode.arguments, message)

const idsIn = (body: Body, key: string): string[] => {
  const ids = body[key]
  if (!Array.isArray(ids) || !ids.every(id => typeof id === 'string')) throw wrong(`${key} must be a list of ids.`)
  // Repeated ids count once; otherwise an order or share asked for twice would be listed twice.
  return [...new Set(ids)]
}

/**
 * Only plain digits pass, with no sign, point or space, so BigInt can take the result without
 * throwing. The text is kept as it is, leading zeros included.
 */
const digitsIn = (body: Body, key: string): string => {
  const digits = textOf(body, key)
  if (!/^\d{1,78}$/.test(digits)) throw wrong(`${key} must be a whole number of base units.`)
  return digits
}

const goalIn = (body: Body): QuoteGoal => {
  // The two tests agree when both amounts are given or when neither is, and both cases are
  // refused.
  if ((body.sellAmount === undefined) === (body.buyAmount === undefined))
    throw wrong('A quote needs either the amount to sell or the amount to buy.')
  if (body.sellAmount === undefined) return { get: BigInt(digitsIn(body, 'buyAmount')) }
  const amount = BigInt(digitsIn(body, 'sellAmount'))
  // With isMax the same field is passed on as a balance instead of as the exact sum to pay.
  return body.isMax ? { balance: amount } : { pay: amount }
}

const leastIn = (body: Body) =>
  body.leastBuyAmount === undefined ? undefined : BigInt(digitsIn(body, 'leastBuyAmount'))

const historyOf = <T>(histories: Lists<T>, body: Body): T[] => {
  const publicKey = publicKeyOfAddress(body.address)
  if (!publicKey) throw wrong('address must be a payment address.')
  // The copy matters: of returns the stored list itself, and reversing that in place would flip
  // the history with each call.
  return [...histories.of(publicKey)].reverse()
}
