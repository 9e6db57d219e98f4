import { createHash } from 'node:crypto'
import { COINS, QIV, type CoinSeed } from './coins'

/** A pool of the exchange as it was at the first start; reserves are human amounts. */
export interface PoolSeed {
  poolID: string
  token1: CoinSeed
  token2: CoinSeed
  /** worth of both sides together in US dollars */
  usd: number
  volumeUsd: number
  apy: number
  amp: number
}

const byTokenID = new Map(COINS.map(coin => [coin.tokenID, coin]))

const pool = (token1ID: string, token2ID: string, usd: number, apy: number, amp = 20000): PoolSeed => ({
  poolID: `${token1ID}-${token2ID}-${createHash('sha256')
    .update(token1ID + token2ID)
    .digest('hex')}`,
  token1: byTokenID.get(token1ID)!,
  token2: byTokenID.get(token2ID)!,
  usd,
  volumeUsd: usd * 0.062,
  apy,
  amp,
})

const usdt = COINS.filter(coin => coin.symbol === 'USDT' && coin.usd)

/** One pool of QIV for each coin that the exchange trades, and two between outside coins. */
export const POOLS: PoolSeed[] = [
  ...COINS.filter(coin => coin.pool && coin.tokenID !== QIV).map((coin, i) =>
    pool(QIV, coin.tokenID, Math.round(2_400_000 / (i + 1)), Number((31 / (i + 1.4)).toFixed(2))),
  ),
  ...COINS.filter(coin => ['BTC', 'ETH'].includes(coin.symbol)).map(coin =>
    pool(coin.tokenID, usdt[0]!.tokenID, 640_000, 9.4, 25000),
  ),
]

/** Pool that opens when a coin is tapped in the market list, and the coin on its other side. */
export const defaultPoolOf = (tokenID: string): { poolID: string; pairToken: string } | undefined => {
  const pool =
    tokenID === QIV
      ? POOLS.find(({ token2 }) => token2 === usdt[0])
      : POOLS.find(({ token1, token2 }) => token1.tokenID === QIV && token2.tokenID === tokenID)
  if (!pool) return undefined
  return { poolID: pool.poolID, pairToken: tokenID === QIV ? pool.token2.tokenID : QIV }
}
