import { ExchangeType, ownerless, paymentOf, toAmount, type ExchangeMetadata } from 'chain-sdk/protocol'
import { Refusal } from '../chain/check'
import type { NodeChain, Seed } from '../chain/types'
import { POOLS } from '../seed/pools'
import { costOf } from './engine/book'
import { feeFor } from './engine/fees'
import { min } from './engine/integers'
import { otherSide, sideOf, SIDES, type Offer, type Pool, type Side } from './engine/pool'
import { costToReach } from './engine/trade'
import { SEEDS, type Market } from './market'
import type { ExchangeState, Order } from './state'

// The other party on a network with one user. He sends ordinary requests, so all that he did is in the ledger.

const ADDRESS = ownerless('trader')
const TICKET = 'trader'

/** How far above the pool's price his orders stand on each side, in thousandths. */
const LEVELS = [8n, 14n, 14n, 22n, 35n]
/** An order of his is withdrawn when the price has left it so far behind. */
const FAR = 0.08
/** He fills the orders of others that ask up to so much more than both the pool and the world outside. */
const NEAR = 0.02
/** He leaves a price alone that is so close to the one outside, and moves it by at most twice that at a time. */
const CLOSE = 0.003

/** He starts with as much as the pools do. */
export const traderSeed = (): Seed => ({
  name: 'trader',
  address: ADDRESS,
  coins: POOLS.flatMap(({ token1, token2, reserves }) => [
    [token1.tokenID, reserves[0]],
    [token2.tokenID, reserves[1]],
  ]),
})

export const traderOf = (state: ExchangeState, market: Market, chain: NodeChain) => {
  const send = (metadata: ExchangeMetadata) => chain.request({ from: ADDRESS, coins: paymentOf(metadata), metadata })

  const swap = (pool: Pool, sold: Side, amount: bigint) => {
    const tokenID = pool.tokens[sold]
    return send({
      Type: ExchangeType.SWAP,
      SellTokenID: tokenID,
      SellAmount: String(amount),
      BuyTokenID: pool.tokens[otherSide(sold)],
      MinAccept: '0',
      FeeTokenID: tokenID,
      Fee: String(feeFor(state.poolsByToken, tokenID, amount, tokenID)),
      Route: [pool.id],
    })
  }

  /** What he must sell to get so much of an order. */
  const costToFill = (order: Order, amount: bigint) =>
    (costToReach(order.pool, otherSide(order.sells), order) ?? 0n) + costOf(order, amount)

  const keepBook = (pool: Pool) => {
    const open = state.ordersByTicket.of(TICKET).filter(order => order.pool === pool && !order.withdrawals.length)
    for (const side of SIDES) {
      const own = open.filter(order => order.sells === side)
      const staying = own.filter(order => order.unsold && premiumOf(order, side, priceOf(pool)) < FAR)
      for (const { id } of own.filter(order => !staying.includes(order)))
        send({ Type: ExchangeType.WITHDRAW_ORDER, PoolID: pool.id, OrderID: id, NftID: TICKET })
      const amount = pool.real[side] / 20_000n
      const worth = (amount * pool.virtual[otherSide(side)]) / pool.virtual[side]
      LEVELS.slice(0, Math.max(0, LEVELS.length - staying.length)).forEach((level, i) => {
        const size = BigInt(i + 1)
        send({
          Type: ExchangeType.ORDER,
          PoolID: pool.id,
          SellTokenID: pool.tokens[side],
          SellAmount: String(amount * size),
          BuyTokenID: pool.tokens[otherSide(side)],
          MinAccept: String(((worth * (1000n + level)) / 1000n) * size),
          NftID: TICKET,
        })
      })
    }
  }

  /** At most one swap: towards the best order of a user if that is near, else towards the price outside. */
  const trade = (pool: Pool) => {
    const price = priceOf(pool)
    const outside = market.outsidePrice(pool.id, chain.now())
    for (const side of SIDES) {
      // The book holds nothing but orders.
      const order = (pool.book[side] as Order[]).findLast(({ ticket }) => ticket !== TICKET)
      if (!order || [price, outside].some(at => premiumOf(order, side, at) > NEAR)) continue
      const sold = otherSide(side)
      return swap(pool, sold, min(costToFill(order, order.unsold), pool.real[sold] / 20n))
    }
    const gap = Math.abs(outside / price - 1)
    if (gap < CLOSE) return undefined
    const sold = outside < price ? 0 : 1
    // A price moves twice as much as a reserve.
    return swap(pool, sold, BigInt(Math.ceil((Number(pool.virtual[sold]) * Math.min(gap, 2 * CLOSE)) / 2)))
  }

  const poolOf = (poolID: string) => {
    const pool = state.pools.get(poolID)
    if (!pool) throw new Error('There is no such pool.')
    return pool
  }

  /** A control must work in any pool, also in one of coins that he has never had. */
  const swapWithGift = (pool: Pool, sold: Side, amount: bigint) => {
    if (chain.balance(ADDRESS, pool.tokens[sold]) < 2n * amount) {
      chain.give(ADDRESS, pool.tokens[sold], 2n * amount)
      chain.mine()
    }
    return swap(pool, sold, amount)
  }

  return {
    /** Looks after every seeded pool once. */
    round: () => {
      // He would place or fill again what he has sent already.
      if (!chain.confirming || chain.ledger.pending.some(({ sender }) => sender === chain.publicKeyOf(ADDRESS))) return
      for (const poolID of SEEDS.keys()) {
        try {
          keepBook(poolOf(poolID))
          trade(poolOf(poolID))
        } catch (error) {
          // Such as in a pool that somebody has all but emptied.
          if (!(error instanceof Refusal)) console.error('The trader could not trade:', error)
        }
      }
    },

    controls: {
      /** Sells base units of a coin to a pool, which moves its price and pays its providers. Gives the request's id. */
      trade: (poolID: string, sellTokenID: string, amount: string | number) => {
        const pool = poolOf(poolID)
        const sold = sideOf(pool, sellTokenID)
        if (sold === undefined) throw new Error('The pool does not trade this coin.')
        return swapWithGift(pool, sold, toAmount(amount))
      },
      /** Swaps until an order is reached and so many percent of its rest are filled. Gives the request's id. */
      fillOrder: (orderID: string, percent = 100) => {
        const order = state.orders.get(orderID)
        if (!order?.unsold || order.withdrawals.length) throw new Error('There is no such order in the book.')
        const cost = costToFill(order, (order.unsold * BigInt(percent)) / 100n)
        return swapWithGift(order.pool, otherSide(order.sells), cost)
      },
      /** Puts five orders on each side of a seeded pool's book, two of them at one price. */
      stockBook: (poolID: string) => keepBook(poolOf(poolID)),
    },
  }
}

const priceOf = ({ virtual }: Pool) => Number(virtual[1]) / Number(virtual[0])

/** How much more than a pool's price an offer asks, as a fraction. */
const premiumOf = ({ amount, wanted }: Offer, sells: Side, price: number) =>
  Number(wanted) / Number(amount) / (sells ? 1 / price : price) - 1
