import { boughtFor, costOf, fillBest } from './book'
import { divideUp, min, squareRoot } from './integers'
import { otherSide, type Offer, type Pool, type Side } from './pool'

/** Pay exactly so much, or get at least so much. */
export type Goal = { pay: bigint } | { get: bigint }

interface Exchanged {
  paid: bigint
  got: bigint
}

/** A trade in one pool, worked out but not made. Quotes and swaps are both made of these, so they can't differ. */
export interface Trade extends Exchanged {
  pool: Pool
  sold: Side
  /** the part that goes through the reserves */
  reserves: Exchanged
  /** the parts that go to the best offers, in their order */
  fills: Exchanged[]
}

/**
 * Takes whichever is cheaper, the reserves or the best offer, until the goal is met; it looks at no offer behind
 * the last one that it needs. Gives nothing when the pool has too little, or the payment buys nothing.
 */
export const planTrade = (pool: Pool, sold: Side, goal: Goal): Trade | undefined => {
  const trade = walk(pool, sold, goal)
  return trade?.got ? trade : undefined
}

/** What must be paid for all that is cheaper than an offer of the book, or as cheap and older. */
export const costToReach = (pool: Pool, sold: Side, offer: Offer): bigint | undefined => {
  const everything = pool.book[otherSide(sold)].reduce((sum, { unsold }) => sum + unsold, pool.real[otherSide(sold)])
  return walk(pool, sold, { get: everything }, offer)?.paid
}

export const makeTrade = ({ pool, sold, reserves, fills }: Trade) => {
  const bought = otherSide(sold)
  for (const reserve of [pool.real, pool.virtual]) {
    reserve[sold] += reserves.paid
    reserve[bought] -= reserves.got
  }
  for (const { paid, got } of fills) fillBest(pool.book[bought], got, paid)
}

const walk = (pool: Pool, sold: Side, goal: Goal, stopAt?: Offer): Trade | undefined => {
  if (!pool.units) return undefined
  const bought = otherSide(sold)
  const offers = pool.book[bought]
  const paying = 'pay' in goal
  const trade: Trade = { pool, sold, paid: 0n, got: 0n, reserves: { paid: 0n, got: 0n }, fills: [] }
  const left = () => (paying ? goal.pay - trade.paid : goal.get - trade.got)
  const take = (part: Exchanged, paid: bigint, got: bigint) => {
    for (const sum of [trade, part]) {
      sum.paid += paid
      sum.got += got
    }
    return part
  }

  for (let next = offers.length - 1; left() > 0n; next--) {
    const offer = offers[next]
    const x = pool.virtual[sold] + trade.reserves.paid
    const y = pool.virtual[bought] - trade.reserves.got
    const yieldOf = (payment: bigint) => (y * payment) / (x + payment)
    // One base unit always stays, so that the pool keeps a rate for contributions.
    const stock = pool.real[bought] - trade.reserves.got - 1n
    const all = (x * stock) / (y - stock)
    // With x * y constant, this payment brings the price of the reserves up to that of the offer.
    const reach = offer ? min(all, squareRoot((x * y * offer.wanted) / offer.amount) - x) : all

    const rest = paying ? left() : left() <= stock ? divideUp(x * left(), y - left()) : undefined
    if (rest !== undefined && rest <= reach) {
      take(trade.reserves, rest, yieldOf(rest))
      break
    }
    if (!offer) return undefined
    if (reach > 0n && yieldOf(reach)) take(trade.reserves, reach, yieldOf(reach))
    if (offer === stopAt) break

    const got = paying ? boughtFor(offer, left()) : min(left(), offer.unsold)
    const paid = paying && got < offer.unsold ? left() : costOf(offer, got)
    if (got) trade.fills.push(take({ paid: 0n, got: 0n }, paid, got))
    else take(trade.reserves, paid, 0n)
  }
  return trade
}
