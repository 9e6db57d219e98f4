import type { TradeRoutes, WirePair, WirePool } from 'chain-sdk/protocol'
import { FEE_RATE } from '../engine/fees'
import { both, type Pool } from '../engine/pool'
import { DAY, percentOf, SEEDS, ticksUntil } from '../market'
import { decimalsOf, wholePrices, type Sources } from './sources'

/** The yield is that of the fees of so many days. */
const YIELD_DAYS = 30

export const reservesOf = ({ tokens, real }: Pool) => ({
  token1Id: tokens[0],
  token2Id: tokens[1],
  token1Value: String(real[0]),
  token2Value: String(real[1]),
})

export const wirePool = ({ state, market, coins, chain }: Sources, pool: Pool): WirePool => {
  const now = chain.now()
  const seed = SEEDS.get(pool.id)
  const ticks = state.ticks.of(pool.id)
  const { price, volume } = ticks.at(-1)!
  const [usd1, usd2] = both(side => {
    const coin = coins.find(pool.tokens[side])
    return coin ? market.priceUsd(coin, now) / 10 ** coin.shadeDecimals : 0
  })
  /** of a base unit of the first coin */
  const usd = usd1 || usd2 * price
  const tradedIn = (days: number) => volume - (ticks[ticksUntil(ticks, now - days * DAY) - 1]?.volume ?? 0)
  /** The part of so many days that lies before the pool was opened, where the seed's figures hold. */
  const seededPart = (days: number) => Math.max(0, 1 - (now - ticks[0]!.time) / (days * DAY))

  const worth = Number(pool.real[0]) + Number(pool.real[1]) / price
  const apy = worth && ((tradedIn(YIELD_DAYS) * FEE_RATE) / worth) * (365 / YIELD_DAYS) * 100
  const dayBefore = market.poolPrice(pool.id, now - DAY)
  const coinUsd = usd * 10 ** decimalsOf(coins, pool.tokens[0])
  return {
    poolId: pool.id,
    ...reservesOf(pool),
    virtual1Value: String(pool.virtual[0]),
    virtual2Value: String(pool.virtual[1]),
    totalShare: String(pool.units),
    amp: pool.amplifier,
    price: wholePrices(coins, pool)(price),
    volume: Number((tradedIn(1) * usd + (seed?.volumeUsd ?? 0) * seededPart(1)).toFixed(2)),
    priceChange: Number((coinUsd * (1 - dayBefore / price)).toPrecision(6)),
    priceChange24H: percentOf(price / dayBefore),
    apy: Number((apy + (seed?.apy ?? 0) * seededPart(YIELD_DAYS)).toFixed(2)),
    isVerify: !!seed && !seed.token2.unverified,
  }
}

export const wirePair = ({ id, tokens, real }: Pool, index: number): WirePair => ({
  id: index + 1,
  pairId: id,
  tokenId1: tokens[0],
  tokenId2: tokens[1],
  token1Amount: String(real[0]),
  token2Amount: String(real[1]),
})

/** An amplified pool runs dry when the price moves far, so only coins with a known price get one. */
export const checkRate = (
  { market, coins, chain }: Sources,
  { token1, token2, amount1, amount2 }: TradeRoutes['check-rate']['body'],
) => {
  // A price that no pool fixes drifts all the time. Here it stands for five minutes: who takes the rate over into the
  // form must not be warned anew a second later.
  const now = chain.now()
  const [usd1, usd2] = [token1, token2].map(tokenID => {
    const coin = coins.find(tokenID)
    return coin && market.priceUsd(coin, coin.pool ? now : now - (now % 300_000))
  })
  if (usd1 && usd2) return { rate: Number((usd1 / usd2).toPrecision(9)), maxAmp: 2 }
  const whole1 = Number(amount1) / 10 ** decimalsOf(coins, token1)
  const whole2 = Number(amount2) / 10 ** decimalsOf(coins, token2)
  return { rate: whole1 && whole2 / whole1, maxAmp: 1 }
}
