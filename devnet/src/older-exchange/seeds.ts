import { MetadataType, OLDER_EXCHANGE_ADDRESS } from 'chain-sdk/protocol'
import type { Seed } from '../chain/types'
import { COINS, QIV, type CoinSeed } from '../seed/coins'

/** What each side of a pool is worth at the first start, in US dollars, by the symbol of its coin. */
const POOLS = { USDT: 52_000, BTC: 39_000, ETH: 26_000, XMR: 13_000 }

const worth = (usd: number, coin: CoinSeed) =>
  [coin.tokenID, BigInt(Math.round((usd / coin.usd) * 10 ** coin.shadeDecimals))] as const

export const olderSeeds = (): Seed[] => {
  const qiv = COINS.find(({ tokenID }) => tokenID === QIV)!
  return Object.entries(POOLS).map(([symbol, usd]) => {
    const coin = COINS.find(candidate => candidate.symbol === symbol)!
    return {
      name: `older pool ${coin.tokenID}`,
      address: OLDER_EXCHANGE_ADDRESS,
      coins: [worth(usd, qiv), worth(usd, coin)],
      metadata: { Type: MetadataType.EXCHANGE_POOL_OPEN, TokenID: coin.tokenID },
    }
  })
}
