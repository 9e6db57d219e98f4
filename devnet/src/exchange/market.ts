import { change24h, marketCourse, priceUsd } from '../coin/prices'
import { QIV, type CoinSeed } from '../seed/coins'
import { DOLLAR, POOLS, qivPoolOf, type PoolSeed } from '../seed/pools'
import type { ExchangeState, Tick } from './state'

export const DAY = 86_400_000

export const SEEDS: ReadonlyMap<string, PoolSeed> = new Map(POOLS.map(seed => [seed.poolID, seed]))

/** How many of the ticks are at or before a time. */
export const ticksUntil = (ticks: readonly Tick[], time: number): number => {
  let [low, high] = [0, ticks.length]
  while (low < high) {
    const middle = (low + high) >> 1
    if (ticks[middle]!.time <= time) low = middle + 1
    else high = middle
  }
  return low
}

export type Market = ReturnType<typeof marketOf>

/** Prices at any time. Those of pools are base units of the second coin for one of the first. */
export const marketOf = (state: ExchangeState) => {
  /** Where the world outside has a pool's price: a seeded pool's past, and what the trader steers it to. */
  const outsidePrice = (poolID: string, time: number): number => {
    const opening = state.ticks.of(poolID)[0]!
    const seed = SEEDS.get(poolID)
    if (!seed) return opening.price
    const course = (at: number) => marketCourse(seed.token1, at) / marketCourse(seed.token2, at)
    return opening.price * (course(time) / course(opening.time))
  }

  const poolPrice = (poolID: string, time: number): number => {
    const ticks = state.ticks.of(poolID)
    return ticks[ticksUntil(ticks, time) - 1]?.price ?? outsidePrice(poolID, time)
  }

  /** Whole coins for one QIV. Only seeded pools count: anybody can make another, at any price. */
  const perQiv = ({ tokenID }: CoinSeed, time: number, priceOf = poolPrice): number | undefined => {
    if (tokenID === QIV) return 1
    const seed = qivPoolOf(tokenID)
    return seed && priceOf(seed.poolID, time) * 10 ** (seed.token1.shadeDecimals - seed.token2.shadeDecimals)
  }

  const pooledUsd = (coin: CoinSeed, time: number): number | undefined => {
    const rate = perQiv(coin, time)
    return rate && perQiv(DOLLAR, time)! / rate
  }

  return {
    outsidePrice,
    poolPrice,
    /** A pool with reserves that agree with the prices of this time. Both its coins have a pool with QIV. */
    openingNow: (seed: PoolSeed, time: number): PoolSeed => {
      const { token1, token2, reserves } = seed
      const price = perQiv(token2, time, outsidePrice)! / perQiv(token1, time, outsidePrice)!
      const scale = 10 ** (token2.shadeDecimals - token1.shadeDecimals)
      return { ...seed, reserves: [reserves[0], BigInt(Math.round(Number(reserves[0]) * price * scale))] }
    },
    /** US dollars; 0 when nobody knows. A coin without a pool has its price outside. */
    priceUsd: (coin: CoinSeed, time: number): number =>
      Number(pooledUsd(coin, time)?.toPrecision(7) ?? priceUsd(coin, time)),
    /** percent, as text with two digits; "" without a price */
    change24h: (coin: CoinSeed, time: number): string => {
      const usd = pooledUsd(coin, time)
      return usd ? percentOf(usd / pooledUsd(coin, time - DAY)!).toFixed(2) : change24h(coin, time)
    },
  }
}

/** The change that a ratio stands for, to two digits and never -0. */
export const percentOf = (ratio: number): number => Math.round((ratio - 1) * 10_000) / 100 + 0
