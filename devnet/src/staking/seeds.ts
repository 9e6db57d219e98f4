import { MetadataType, STAKING_POOLS_ADDRESS } from 'chain-sdk/protocol'
import type { Seed } from '../chain/types'
import { COINS, QIV, type CoinSeed } from '../seed/coins'
import { RATE_UNIT } from './pools'

/** Percent a year, by symbol. */
const YIELDS = { QIV: 21, BTC: 6, ETH: 8, USDT: 12 }
/** US dollars that a pool has for each of its rewards. */
const RESERVE = 1_000_000

const usdPerUnit = ({ usd, shadeDecimals }: CoinSeed) => usd / 10 ** shadeDecimals

/** The staking pools. Half of the yield comes in the staked coin and half in QIV, at the seed's prices. */
export const stakingSeeds = (): Seed[] => {
  const qiv = COINS.find(({ tokenID }) => tokenID === QIV)!
  return Object.entries(YIELDS).map(([symbol, apy]) => {
    const coin = COINS.find(candidate => candidate.symbol === symbol && candidate.usd)!
    const rewards = [...new Set([coin, qiv])]
    const rateOf = (reward: CoinSeed) => {
      const percent = (apy / rewards.length) * (usdPerUnit(coin) / usdPerUnit(reward))
      return BigInt(Math.floor(percent * Number(RATE_UNIT / 100n)))
    }
    return {
      name: `staking pool ${coin.tokenID}`,
      address: STAKING_POOLS_ADDRESS,
      coins: rewards.map(reward => [reward.tokenID, BigInt(Math.floor(RESERVE / usdPerUnit(reward)))] as const),
      metadata: {
        Type: MetadataType.POOL_OPEN,
        TokenID: coin.tokenID,
        Apy: apy,
        Rates: Object.fromEntries(rewards.map(reward => [reward.tokenID, rateOf(reward).toString()])),
      },
    }
  })
}
