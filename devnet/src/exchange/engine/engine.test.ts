/*
 * Checks the pool engine first on small pools with results that can be worked out by hand, then on
 * random numbers. Pools and offers are set up by helpers, and `swap` plans a trade and makes it at
 * once. Calls change the pool that they are given, so their order within a test matters. The
 * random tests check rules instead of fixed results: sums that must match, a route search against
 * trying every route, and costs exact to the unit.
 */
import { QIVIDSTR, sum } from 'chain-sdk/protocol'
import { placeOffer, removeOffer } from './book'
import { addLiquidity, collectFee, feesOf, removeLiquidity, withdrawFees } from './liquidity'
import { both, emptyPool, otherSide, SIDES, type Both, type Offer, type Pool, type Side } from './pool'
import { quoteSwap } from './quote'
import { bestRoute, costOfRoute, legsOf, planRoute } from './routes'
import { makeTrade, planTrade } from './trade'

/**
 * The founder gets the root of the product as units, 2000 for reserves of 1000 and 4000. An
 * amplifier of 10,000 adds nothing to the reserves, one of 20,000 doubles the virtual ones.
 */
const poolOf = (reserves: Both<bigint>, amplifier = 10_000, tokens: Both<string> = ['A', 'B']) => {
  const pool = emptyPool(tokens.join(''), tokens, amplifier)
  addLiquidity(pool, 'founder', reserves)
  return pool
}
/**
 * Gives back the very object that enters the book, so a test can watch `unsold` and `bought`
 * change as later calls fill it.
 */
const offer = (pool: Pool, side: Side, amount: bigint, wanted: bigint) => {
  const made: Offer = { amount, wanted, unsold: amount, bought: 0n }
  placeOffer(pool, side, made)
  return made
}
const swap = (pool: Pool, sold: Side, pay: bigint) => {
  const trade = planTrade(pool, sold, { pay })
  if (trade) makeTrade(trade)
  return trade?.got
}
const byToken = (pools: Pool[]) =>
  new Map(pools.flatMap(pool => pool.tokens).map(id => [id, pools.filter(({ tokens }) => tokens.includes(id))]))

/** The same numbers in every run, of every size up to so many digits. */
const dice = (seed: number) => {
  // Each draw moves `seed` on and `amount` draws twice, so one more draw anywhere shifts all
  // numbers after it. The seed must not be 0, which would stay 0.
  const below = (limit: number) => Math.floor(((seed = (seed * 48_271) % 2_147_483_647) / 2_147_483_647) * limit)
  const amount = (digits: number) => BigInt(1 + below(10 ** (1 + below(digits))))
  // Skips the first number, which lies close to 0 for a small seed: 3 gives 144,813 /
  // 2,147,483,647.
  below(1)
  return { below, amount }
}

describe('reserves', () => {
  // Amplified, 100 buy 8000 * 100 / 2100 = 380. One unit of the 4000 must stay, so the most that
  // can be paid is 2000 * 3999 / 4001 = 1999.
  it.each([
    ['plain', 10_000, 100n, 363n],
    ['amplified', 20_000, 100n, 380n],
    ['down to the last unit but one', 20_000, 1999n, 3998n],
    ['beyond the real reserve', 20_000, 2000n, undefined],
  ])('pay for a swap: %s', (_, amplifier, pay, got) => {
    expect(swap(poolOf([1000n, 4000n], amplifier), 0, pay)).toBe(got)
  })

  it('take a contribution at their rate, and keep their price', () => {
    const pool = poolOf([1000n, 4000n], 20_000)
    expect(addLiquidity(pool, 'one', [500n, 9000n])).toEqual([500n, 2000n])
    expect(pool.virtual).toEqual([3000n, 12_000n])
    expect(addLiquidity(pool, 'one', [9000n, 1n])).toBeUndefined()
    expect(removeLiquidity(pool, 'one', 1000n)).toEqual([500n, 2000n])
  })

  it('round a contribution up and a removal down', () => {
    const pool = poolOf([1000n, 4000n])
    // 2 of 4000 make 1 of 2000 units, which is worth about half a base unit of the first coin: 1
    // when put in, 0 when taken out.
    expect(addLiquidity(pool, 'one', [9000n, 2n])).toEqual([1n, 2n])
    expect(removeLiquidity(pool, 'one', 1n)).toEqual([0n, 2n])
  })

  it('keep their price through many removals that are too small to take any of one coin', () => {
    const pool = emptyPool('pool', ['gold', 'dollar'], 20_000)
    addLiquidity(pool, 'provider', [1000n, 10n ** 12n])
    addLiquidity(pool, 'thief', [1n, 10n ** 9n])
    // A unit is worth 1001 / 31,654,398 gold at first, so each removal takes none, and the virtual
    // gold must stay at 1001 real plus 1000 added.
    for (let i = 0; i < 1000; i++) removeLiquidity(pool, 'thief', 1n)
    expect(pool.virtual[0]).toBe(2001n)
  })

  it('serve nothing once the last provider has left, and take a new rate from the next', () => {
    const pool = poolOf([1000n, 4000n], 20_000)
    expect(removeLiquidity(pool, 'founder', pool.units)).toEqual([1000n, 4000n])
    expect(swap(pool, 0, 10n)).toBeUndefined()
    addLiquidity(pool, 'next', [50n, 10n])
    expect(pool.virtual).toEqual([100n, 20n])
  })

  it('never hold more units than a wallet can count', () => {
    expect(addLiquidity(poolOf([1n, 1n]), 'one', [10n ** 16n, 10n ** 16n])).toBeUndefined()
  })

  it('give fees to those who provided when they were paid', () => {
    const pool = poolOf([1000n, 1000n])
    collectFee(pool, 'A', 70n)
    // The late share counts from the fees paid so far, so it earns nothing of the 70. Of the next
    // 100 its 3000 of 4000 units earn 75, which stay due after the units are gone.
    addLiquidity(pool, 'late', [3000n, 3000n])
    collectFee(pool, 'A', 100n)
    removeLiquidity(pool, 'late', 3000n)
    collectFee(pool, 'Q', 9n)
    expect(Object.fromEntries(feesOf(pool, 'founder'))).toEqual({ A: 95n, Q: 9n })
    expect(Object.fromEntries(withdrawFees(pool, 'late'))).toEqual({ A: 75n })
    expect(feesOf(pool, 'late').size).toBe(0)
  })
})

describe('the book', () => {
  it('is taken by price, then by time, with the reserves wherever they are cheaper', () => {
    const pool = poolOf([1_000_000n, 1_000_000n])
    const dear = offer(pool, 0, 100n, 400n)
    // All three ask 1.21. The last 61 paid buy 61 * 300 / 363 = 50 of the younger one, as the
    // withdrawn one no longer stands before it.
    const [older, withdrawn, younger] = [1n, 2n, 3n].map(size => offer(pool, 0, size * 100n, size * 121n))
    const cheap = offer(pool, 0, 100n, 90n)
    removeOffer(pool, 0, withdrawn!)
    // 100,000 bring the reserves to a price of 1.21.
    expect(swap(pool, 1, 90n + 100_000n + 121n + 61n)).toBe(100n + 90_909n + 100n + 50n)
    expect([cheap, older, withdrawn, younger, dear].map(one => one!.unsold)).toEqual([0n, 0n, 200n, 250n, 100n])
  })

  // The maker asks 2 for 1. A payment of 199 would buy 99, below the limit of 100, so that offer
  // waits. Of 121, the odd unit goes with the 120 that buy 60.
  it.each<[string, Both<bigint>, Partial<Offer>, bigint]>([
    ['waits below the price', [199n, 100n], { unsold: 199n, bought: 0n }, 100n],
    ['is filled at the better price of the older one', [120n, 40n], { unsold: 0n, bought: 60n }, 40n],
    ['waits with its rest', [500n, 200n], { unsold: 300n, bought: 100n }, 0n],
    ['leaves no rest that buys nothing', [121n, 40n], { unsold: 0n, bought: 60n }, 40n],
  ])('a new offer %s', (_, [amount, wanted], after, makerUnsold) => {
    const pool = poolOf([1000n, 2000n])
    const maker = offer(pool, 0, 100n, 200n)
    expect(offer(pool, 1, amount, wanted)).toMatchObject(after)
    expect(maker.unsold).toBe(makerUnsold)
    expect(pool.book[1]).toHaveLength(after.unsold ? 1 : 0)
  })

  it('matches equal prices as far as that needs no rounding', () => {
    const pool = poolOf([1000n, 2000n])
    offer(pool, 0, 30n, 20n)
    // Leaves 29 unsold. All of them would cost 20, for which the new offer wants 30; but 27, a
    // multiple of 3, cost 18 and meet its limit exactly.
    swap(pool, 1, 1n)
    expect(offer(pool, 1, 40n, 60n)).toMatchObject({ unsold: 22n, bought: 27n })
  })
})

it.each([3, 9, 15])('makes and loses nothing in any order of things, with amounts of up to %i digits', digits => {
  const { below, amount } = dice(digits)
  for (let run = 0; run < 60; run++) {
    const held = both(() => amount(digits))
    const pool = poolOf([...held], 10_000 + below(3) * 12_345)
    const offers: Both<Offer[]> = [[], []]
    for (let step = 0; step < 40; step++) {
      const side = below(2) as Side
      const other = otherSide(side)
      const size = amount(digits)

      // On a copy: there and back, in and out, and the least that buys so much.
      const bare = structuredClone({ ...pool, book: [[], []] }) as Pool
      expect(swap(bare, other, swap(bare, side, size) ?? 0n) ?? 0n).toBeLessThanOrEqual(size)
      const put = addLiquidity(bare, 'visitor', [size, amount(digits)])
      const back = put && removeLiquidity(bare, 'visitor', bare.shares.get('visitor')!.units)
      expect(SIDES.filter(one => put && back![one] > put[one])).toEqual([])
      const needed = planTrade(pool, side, { get: size })?.paid
      if (needed) {
        expect(planTrade(pool, side, { pay: needed })!.got).toBeGreaterThanOrEqual(size)
        expect(planTrade(pool, side, { pay: needed - 1n })?.got ?? 0n).toBeLessThan(size)
      }

      if (below(2)) {
        offers[side].push(offer(pool, side, size, amount(digits)))
        held[side] += size
      } else {
        const product = pool.virtual[0] * pool.virtual[1]
        const got = swap(pool, side, size)
        held[side] += got ? size : 0n
        held[other] -= got ?? 0n
        expect(pool.virtual[0] * pool.virtual[1]).toBeGreaterThanOrEqual(product)
      }
      // Coins of a side lie in the unsold part of its own offers and in what the opposite offers
      // have bought.
      const inOffers = (one: Side) =>
        sum(offers[one].map(({ unsold }) => unsold)) + sum(offers[otherSide(one)].map(({ bought }) => bought))
      expect(both(one => pool.real[one] + inOffers(one))).toEqual(held)
      expect(pool.real.every(reserve => reserve > 0n)).toBe(true)
      const belowLimit = (one: Offer) => one.bought * one.amount < (one.amount - one.unsold) * one.wanted
      expect(offers.flat().filter(belowLimit)).toEqual([])
    }
  }
})

describe('routes', () => {
  it('finds what trying every route finds', () => {
    const { below } = dice(5)
    const reserve = () => BigInt(1e9 + below(1e9))
    for (let run = 0; run < 30; run++) {
      const pools = Array.from({ length: 9 }, () => {
        const first = below(6)
        return poolOf([reserve(), reserve()], 10_000, [`${first}`, `${(first + 1 + below(5)) % 6}`])
      })
      // All 819 sequences of one to three of the 9 pools; `legsOf` gives nothing for those that
      // don't lead from 0 to 1 or that pass a coin twice.
      const all = pools
        .flatMap(a => [[a], ...pools.flatMap(b => [[a, b], ...pools.map(c => [a, b, c])])])
        .map(route => legsOf(route, '0', '1'))
      const most = (pay: bigint) =>
        Math.max(0, ...all.map(legs => Number((legs && planRoute(legs, pay)?.at(-1)?.got) ?? 0)))
      expect(Number(bestRoute(byToken(pools), '0', '1', { pay: 10n ** 7n })?.at(-1)?.got ?? 0)).toBe(most(10n ** 7n))
      const needed = bestRoute(byToken(pools), '0', '1', { get: 10n ** 7n })?.[0]?.paid
      if (most(10n ** 9n)) expect([most(needed! - 1n) < 1e7, most(needed!) >= 1e7]).toEqual([true, true])
    }
  })

  it('tells to the unit what an amount costs, through coarse coins and past offers', () => {
    const { below, amount } = dice(11)
    let served = 0
    for (let run = 0; run < 500; run++) {
      const pools = ['AB', 'BC', 'CD'].slice(0, 1 + below(3)).map(([a, b]) => {
        const pool = poolOf([10_000n * amount(8), 10_000n * amount(8)], 10_000 + below(20_000), [a!, b!])
        for (let offers = below(4); offers; offers--) {
          const size = 1n + pool.real[1] / BigInt(100 + below(10_000))
          // Asks from the present price to 2.9% above it, plus rounding, so that a payment can go
          // back and forth between reserves and offers.
          offer(pool, 1, size, 1n + (size * pool.virtual[0] * BigInt(1000 + below(30))) / (pool.virtual[1] * 1000n))
        }
        return pool
      })
      const legs = legsOf(pools, 'A', pools.at(-1)!.tokens[1])!
      const wanted = 1n + pools.at(-1)!.real[1] / (10n * amount(5))
      const cost = costOfRoute(legs, wanted)
      if (!cost) continue
      const buys = (pay: bigint) => (planRoute(legs, pay)?.at(-1)?.got ?? 0n) >= wanted
      // Paying more than a pool can serve is refused, and buys nothing.
      if (!planRoute(legs, cost + 1n)) continue
      served++
      expect([run, buys(cost - 1n), buys(cost), buys(cost + 1n)]).toEqual([run, false, true, true])
    }
    // Skipped runs prove nothing, so more than half of the 500 must have been checked.
    expect(served).toBeGreaterThan(250)
  })

  // Shared by the tests below, which only plan and quote and so leave it as it is.
  const chain = byToken(
    ['AB', 'BC', 'CD', 'DE'].map(([a, b]) => poolOf([10n ** 9n, 10n ** 9n], 10_000, [a === 'A' ? QIVIDSTR : a!, b!])),
  )

  it('passes three pools and no more', () => {
    expect(bestRoute(chain, QIVIDSTR, 'D', { pay: 1000n })).toHaveLength(3)
    expect(bestRoute(chain, QIVIDSTR, 'E', { pay: 1000n })).toBeUndefined()
  })

  // Expected are the amount sold and the fee, first in QIV and then in the coin itself. For B, all
  // 1,003,000 can be sold when 3009 are paid in QIV, but only 1,000,000 when the fee of 3000 comes
  // from the same balance.
  it.each([
    ['QIV leaves room for both fees', QIVIDSTR, [999_900n, 3000n], [999_900n, 3000n]],
    ['another coin leaves room only for a fee in itself', 'B', [1_003_000n, 3009n], [1_000_000n, 3000n]],
    ['a coin without a pool of QIV pays in itself', 'C', undefined, [1_000_000n, 3000n]],
  ])('selling all of %s', (_, sellID, ...expected) => {
    const { inQiv, inToken } = quoteSwap(chain, sellID, 'D', { balance: 1_003_000n })
    expect([inQiv, inToken].map(quote => quote && [quote.trades[0]!.paid, quote.fee])).toEqual(expected)
  })

  it('warns of a swap that moves the price by much', () => {
    // The bound is 5%: 50,000,000 get 47,619,047, more than 47,500,000, while 60,000,000 get
    // 56,603,773, less than 57,000,000.
    const warns = (pay: bigint) => quoteSwap(chain, 'B', 'C', { pay }).inToken!.isSignificant
    expect([warns(5n * 10n ** 7n), warns(6n * 10n ** 7n)]).toEqual([false, true])
  })
})
