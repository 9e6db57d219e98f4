import { divideUp, greatestDivisor, min } from './integers'
import { otherSide, type Offer, type Pool, type Side } from './pool'

/** What so much of an offer costs; never below its limit. */
export const costOf = (offer: Offer, amount: bigint) => divideUp(amount * offer.wanted, offer.amount)

/** How much of an offer a payment buys. */
export const boughtFor = (offer: Offer, payment: bigint) => min(offer.unsold, (payment * offer.amount) / offer.wanted)

/** Fills the best offer of a side, in part or whole. */
export const fillBest = (offers: Offer[], sold: bigint, paid: bigint) => {
  const offer = offers.at(-1)!
  offer.unsold -= sold
  offer.bought += paid
  if (!offer.unsold) offers.pop()
}

/** Lets a new offer take those of the other side that meet its limit, at their prices; its rest enters the book. */
export const placeOffer = ({ book }: Pool, side: Side, offer: Offer) => {
  const others = book[otherSide(side)]
  while (offer.unsold && others.length) {
    const deal = dealOf(offer, others.at(-1)!)
    if (!deal) break
    fillBest(others, deal.got, deal.paid)
    offer.unsold -= deal.paid
    offer.bought += deal.got
  }
  if (offer.unsold) book[side].splice(placeOf(book[side], offer), 0, offer)
}

export const removeOffer = ({ book }: Pool, side: Side, offer: Offer) => {
  if (offer.unsold) book[side].splice(book[side].indexOf(offer, placeOf(book[side], offer)), 1)
}

/** A deal in whole base units that keeps the limits of both. */
const dealOf = (taker: Offer, maker: Offer) => {
  const most = boughtFor(maker, taker.unsold)
  // At equal prices only a multiple of this is paid without rounding.
  const lot = maker.amount / greatestDivisor(maker.amount, maker.wanted)
  const even = most - (most % lot)
  return [
    // A rest that buys nothing more goes with it, or the order would never read as filled.
    ...(most < maker.unsold ? [{ got: most, paid: taker.unsold }] : []),
    { got: most, paid: costOf(maker, most) },
    { got: even, paid: costOf(maker, even) },
  ].find(({ got, paid }) => got > 0n && got >= costOf(taker, paid))
}

/** The first place whose offer is at least as cheap: among equal prices the older ones are taken first. */
const placeOf = (offers: Offer[], offer: Offer) => {
  let [low, high] = [0, offers.length]
  while (low < high) {
    const middle = (low + high) >> 1
    const other = offers[middle]!
    if (other.wanted * offer.amount > offer.wanted * other.amount) low = middle + 1
    else high = middle
  }
  return low
}
