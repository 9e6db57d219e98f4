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

/** What a coin is bought with and sold for when its own page leads to the exchange. */
const counterOf = ({ symbol }: CoinSeed) => (symbol === DOLLAR.symbol ? QIV : DOLLAR.tokenID)

const TRADED = COINS.filter(coin => coin.pool && coin.tokenID !== QIV)

/**
 * Each coin that the exchange trades has a pool that begins with QIV, from which its price is taken, and one that begins
 * with the coin. The last pool is unverified. Older networks hold these pools: add others, but take none away.
 */
export const POOLS: PoolSeed[] = [
  ...TRADED.map((coin, i) =>
    pool(QIV, coin.tokenID, Math.round(2_400_000 / (i + 1)), Number((31 / (i + 1.4)).toFixed(2))),
  ),
  ...TRADED.map((coin, i) =>
    pool(coin.tokenID, counterOf(coin), 640_000 - 50_000 * i, Number((9.4 - 0.7 * i).toFixed(2)), 25000),
  ),
  pool(QIV, COINS.find(coin => coin.symbol === 'MOON')!.tokenID, 6000, 0.8, 10000),
]

/** The pool that tells what a coin is worth in QIV. */
export const qivPoolOf = (tokenID: string): PoolSeed | undefined =>
  POOLS.find(({ token1, token2 }) => token1.tokenID === QIV && token2.tokenID === tokenID && !token2.unverified)

/** The pool that a coin's page and its row in the market list open. The coin stands first: "Sell" sells it. */
export const defaultPoolOf = (tokenID: string): PoolSeed | undefined =>
  POOLS.find(({ token1, token2 }) => token1.tokenID === tokenID && token2.tokenID === counterOf(token1))
