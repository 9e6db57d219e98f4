import { MAX_ROUTE_LENGTH } from 'chain-sdk/protocol'
import { otherSide, sideOf, type Pool, type Side } from './pool'
import { planTrade, type Goal, type Trade } from './trade'

/** The pools that trade a coin, oldest first. */
export type PoolsByToken = ReadonlyMap<string, readonly Pool[]>

/** A pool of a route, and the side that is sold to it. */
export interface Leg {
  pool: Pool
  sold: Side
}

/** Nothing unless the pools lead from one coin to the other, within the greatest length and with no coin twice. */
export const legsOf = (pools: readonly Pool[], sellID: string, buyID: string): Leg[] | undefined => {
  if (!pools.length || pools.length > MAX_ROUTE_LENGTH) return undefined
  const passed = [sellID]
  const legs: Leg[] = []
  for (const pool of pools) {
    const sold = sideOf(pool, passed.at(-1)!)
    if (sold === undefined || passed.includes(pool.tokens[otherSide(sold)])) return undefined
    passed.push(pool.tokens[otherSide(sold)])
    legs.push({ pool, sold })
  }
  return passed.at(-1) === buyID ? legs : undefined
}

/** The trades of a swap, each paying what the one before got. */
export const planRoute = (legs: readonly Leg[], amount: bigint): Trade[] | undefined => {
  const trades: Trade[] = []
  for (const { pool, sold } of legs) {
    const trade = planTrade(pool, sold, { pay: trades.at(-1)?.got ?? amount })
    if (!trade) return undefined
    trades.push(trade)
  }
  return trades
}

/** The least payment for which a route gives so much. */
export const costOfRoute = (legs: readonly Leg[], amount: bigint): bigint | undefined =>
  legs.reduceRight<bigint | undefined>((get, { pool, sold }) => get && planTrade(pool, sold, { get })?.paid, amount)

interface Way {
  pools: Pool[]
  /** the coins on it, in the order of the search */
  passed: string[]
  /** what it gives of its last coin, or needs of it when the search runs backwards */
  amount: bigint
}

/**
 * The route that gives the most for a payment, or needs the least for what is to be got; of equal ones the shortest.
 * The search starts at the coin whose amount is known, and at each length keeps only the best way to each coin. Up to
 * three pools that misses none, and it tries a pool a few times at most, however many routes there are.
 */
export const bestRoute = (pools: PoolsByToken, sellID: string, buyID: string, goal: Goal): Trade[] | undefined => {
  const forwards = 'pay' in goal
  const [start, end] = forwards ? [sellID, buyID] : [buyID, sellID]
  const beats = (amount: bigint, way?: Way) => !way || (forwards ? amount > way.amount : amount < way.amount)
  const besideEnd = new Set(pools.get(end)?.flatMap(({ tokens }) => tokens))

  let best: Way | undefined
  let ways = new Map<string, Way>([[start, { pools: [], passed: [start], amount: forwards ? goal.pay : goal.get }]])
  for (let more = MAX_ROUTE_LENGTH - 1; more >= 0; more--) {
    const longer = new Map<string, Way>()
    for (const [tokenID, way] of ways) {
      for (const pool of pools.get(tokenID) ?? []) {
        const near = sideOf(pool, tokenID)!
        const next = pool.tokens[otherSide(near)]
        const canEnd = next === end || more > 1 || (more === 1 && besideEnd.has(next))
        if (!canEnd || way.passed.includes(next)) continue
        const amount = forwards
          ? planTrade(pool, near, { pay: way.amount })?.got
          : planTrade(pool, otherSide(near), { get: way.amount })?.paid
        if (!amount || !beats(amount, next === end ? best : longer.get(next))) continue
        const found = { pools: [...way.pools, pool], passed: [...way.passed, next], amount }
        if (next === end) best = found
        else longer.set(next, found)
      }
    }
    ways = longer
  }
  if (!best) return undefined
  const legs = legsOf(forwards ? best.pools : best.pools.reverse(), sellID, buyID)!
  return planRoute(legs, forwards ? goal.pay : best.amount)
}
