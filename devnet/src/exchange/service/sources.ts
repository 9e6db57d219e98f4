import type { NodeChain } from '../../chain/types'
import type { CoinList } from '../../coin/coinList'
import type { Pool } from '../engine/pool'
import type { Market } from '../market'
import type { ExchangeState } from '../state'

/** What the trade service reads. */
export interface Sources {
  state: ExchangeState
  market: Market
  coins: CoinList
  chain: NodeChain
}

/** Coins that were minted on the chain count in whole units. */
export const decimalsOf = (coins: CoinList, tokenID: string): number => coins.find(tokenID)?.shadeDecimals ?? 0

/** Turns a pool's prices from base units into whole coins. */
export const wholePrices = (coins: CoinList, { tokens }: Pool) => {
  const scale = 10 ** (decimalsOf(coins, tokens[0]) - decimalsOf(coins, tokens[1]))
  return (price: number) => Number((price * scale).toPrecision(9))
}
