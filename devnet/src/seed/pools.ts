import { createHash } from 'node:crypto'
import { COINS, QIV, type CoinSeed } from './coins'

/** A pool of the exchange as it was at the first start. */
export interface PoolSeed {
  poolID: string
  token1: CoinSeed
  token2: CoinSeed
  /** base units */
  reserves: [bigint, bigint]
  /** of the days before the first start */
  volumeUsd: number
  apy: number
  amp: number
}

const byTokenID = new Map(COINS.map(coin => [coin.tokenID, coin]))

/** What a coin without a price went into its pool at. */
const UNKNOWN_USD = 0.004

const unitsFor = (usd: number, coin: CoinSeed) =>
  BigInt(Math.round((usd / (coin.usd || UNKNOWN_USD)) * 10 ** coin.shadeDecimals))

/** `usd` is the worth of both sides together. */
const pool = (token1ID: string, token2ID: string, usd: number, apy: number, amp = 20000): PoolSeed => ({
  poolID: `${token1ID}-${token2ID}-${createHash('sha256')
    .update(token1ID + token2ID)
    .digest('hex')}`,
  token1: byTokenID.get(token1ID)!,
  token2: byTokenID.get(token2ID)!,
  reserves: [unitsFor(usd / 2, byTokenID.get(token1ID)!), unitsFor(usd / 2, byTokenID.get(token2ID)!)],
  volumeUsd: usd * 0.062,
  apy,
  amp,
})

/** The coin that stands for the US dollar: the pools give all other prices in it. */
export const DOLLAR = COINS.find(coin => coin.symbol === 'USDT')!

/** One pool of QIV for each coin that the exchange trades, two between outside coins, and an unverified one. */
export const POOLS: PoolSeed[] = [
  ...COINS.filter(coin => coin.pool && coin.tokenID !== QIV).map((coin, i) =>
    pool(QIV, coin.tokenID, Math.round(2_400_000 / (i + 1)), Number((31 / (i + 1.4)).toFixed(2))),
  ),
  ...COINS.filter(coin => ['BTC', 'ETH'].includes(coin.symbol)).map(coin =>
    pool(coin.tokenID, DOLLAR.tokenID, 640_000, 9.4, 25000),
  ),
  pool(QIV, COINS.find(coin => coin.symbol === 'MOON')!.tokenID, 6000, 0.8, 10000),
]

/** Pool that opens when a coin is tapped in the market list, and the coin on its other side. */
export const defaultPoolOf = (tokenID: string): { poolID: string; pairToken: string } | undefined => {
  const pool =
    tokenID === QIV
      ? POOLS.find(({ token2 }) => token2 === DOLLAR)
      : POOLS.find(({ token1, token2 }) => token1.tokenID === QIV && token2.tokenID === tokenID && !token2.unverified)
  if (!pool) return undefined
  return { poolID: pool.poolID, pairToken: tokenID === QIV ? pool.token2.tokenID : QIV }
}
