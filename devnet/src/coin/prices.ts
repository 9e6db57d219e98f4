import type { CoinSeed } from '../seed/coins'

// Prices in the world outside. They live a little: two slow waves per coin around its base price. They follow from the
// clock alone, so a restart or a second request never makes them jump.

const HOUR = 3_600_000

/** Coins that are worth a dollar hardly move. */
const swing = (usd: number) => (usd === 1 ? 0.0006 : 0.035)

const phaseOf = (symbol: string) => [...symbol].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 7) % 628

/** Price in US dollars; 0 when nobody knows one. */
export const priceUsd = ({ symbol, usd }: Pick<CoinSeed, 'symbol' | 'usd'>, time: number): number => {
  if (!usd) return 0
  const phase = phaseOf(symbol) / 100
  const wave = Math.sin(time / (41 * HOUR) + phase) + 0.3 * Math.sin(time / (0.31 * HOUR) + 2 * phase)
  return Number((usd * (1 + swing(usd) * wave)).toPrecision(7))
}

/** A coin's course over months, which the charts need: only its ratio at two times means anything. */
export const marketCourse = (coin: Pick<CoinSeed, 'symbol' | 'usd'>, time: number): number => {
  if (!coin.usd) return 1
  const phase = phaseOf(coin.symbol) / 100
  const wave = Math.sin(time / (1500 * HOUR) + 3 * phase) + 0.4 * Math.sin(time / (260 * HOUR) + 5 * phase)
  return priceUsd(coin, time) * (1 + 3 * swing(coin.usd) * wave)
}

/** Change over the last 24 hours in percent, as text with two digits. */
export const change24h = (coin: Pick<CoinSeed, 'symbol' | 'usd'>, time: number): string => {
  const before = priceUsd(coin, time - 24 * HOUR)
  return before ? ((priceUsd(coin, time) / before - 1) * 100).toFixed(2) : ''
}
