/*
 * Turns a liquidity share and its pool into one flat record that screens can show as it stands,
 * with numbers and ready-made texts side by side. The share and the pool's two token values go
 * through the principal maths, while its rewards are priced coin by coin and then summed. Unknown
 * prices are counted as 0 in the sums, so a separate flag travels with each total and decides
 * whether its text shows a dollar amount or the unknown mark.
 */
import BigNumber from 'bignumber.js'
import type { LiquidityShare, PoolPair } from 'chain-sdk'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { Decimal, humanAmount } from '@/utils/numbers/decimal'
import { formatUtils, UNKNOWN } from '@/utils/numbers/formatUtils'
import { fullAmount, withSymbol } from './coinTexts'
import { getExchangeRate, getPrincipal, getShareStr } from './maths'
import { USD_DECIMALS } from './poolView'

type CoinOf = (tokenId: string) => MaybeCoin

/** A value that isn't known counts as nothing. */
export const sumOf = (values: number[]): BigNumber =>
  values.reduce((sum, value) => sum.plus(value || 0), new Decimal(0))

/**
 * Dollars become a whole count of the smallest unit, USD_DECIMALS places down; the rounding mode
 * decides what happens to any remainder.
 */
const inUSDUnits = (dollars: BigNumber, rounding: BigNumber.RoundingMode) =>
  dollars.shiftedBy(USD_DECIMALS).integerValue(rounding)

/**
 * Rounding up by default keeps a tiny positive amount at one smallest unit instead of dropping it
 * to zero. The flag wins over the number, which may lack the coins without a price.
 */
export const usdText = (
  dollars: BigNumber,
  isUnknown: boolean,
  rounding: BigNumber.RoundingMode = BigNumber.ROUND_CEIL,
): string => (isUnknown ? UNKNOWN : `$${formatUtils.amountVer2(inUSDUnits(dollars, rounding), USD_DECIMALS)}`)

/**
 * A coin without a price gets a rewardUSD of 0, which on its own can't be told from a true zero;
 * rewardsOf checks isPriceUnknown for that.
 */
const rewardOf = (tokenId: string, reward: number, token: MaybeCoin) => {
  const rewardUSD = humanAmount(reward, token.shadeDecimals)
    .times(token.priceUsd || 0)
    .toNumber()
  return {
    tokenId,
    reward,
    token,
    rewardUSD,
    rewardUSDStr: String(formatUtils.toFixed(rewardUSD, token.shadeDecimals)),
    rewardStr: withSymbol(fullAmount(reward, token), token),
  }
}

const rewardsOf = ({ rewards }: LiquidityShare, coinOf: CoinOf) => {
  const mapRewards = Object.entries(rewards ?? {}).map(([id, reward]) => rewardOf(id, reward, coinOf(id)))
  const total = sumOf(mapRewards.map(({ rewardUSD }) => rewardUSD))
  // Only a reward above nothing makes the total unknown. With rewards of 0 in an unpriced coin and
  // 5 in a priced one, the total is still exact.
  const isRewardUnknown = mapRewards.some(({ reward, token }) => !!reward && token.isPriceUnknown)
  return {
    mapRewards,
    totalRewardUSD: total.toNumber(),
    totalRewardAmount: inUSDUnits(total, BigNumber.ROUND_CEIL).toNumber(),
    isRewardUnknown,
    rewardUSDSymbolStr: usdText(total, isRewardUnknown),
  }
}

/** A share with all that screens show of it. Without its pool it is worth nothing. */
export const shareViewOf = (share: LiquidityShare, pool: PoolPair | undefined, coinOf: CoinOf) => {
  const [token1, token2] = [coinOf(share.tokenId1), coinOf(share.tokenId2)]
  // Without a pool both values are undefined, and the principal maths and the exchange rate have
  // to cope with that.
  const shareData = { ...share, token1PoolValue: pool?.token1Value, token2PoolValue: pool?.token2Value }
  const principal = getPrincipal({ token1, token2, shareData })
  const { token1USDHuman, token2USDHuman } = principal
  // An empty share is worth nothing at any price, so a missing price doesn't matter there.
  const isPrincipalUnknown = !!share.share && [token1, token2].some(coin => coin.isPriceUnknown)
  const rewards = rewardsOf(share, coinOf)
  const apy = pool?.apy || 0
  const apyStr = String(formatUtils.amount(apy, 0))
  const balances = [
    { label: `${token1.symbol ?? ''} Balance`, value: principal.token1 },
    { label: `${token2.symbol ?? ''} Balance`, value: principal.token2 },
  ]
  return {
    ...shareData,
    ...rewards,
    shareId: `${share.nftId}-${share.poolId}`,
    token1,
    token2,
    amp: pool?.amp,
    apy,
    apyStr,
    exchangeRateStr: getExchangeRate(token1, token2, pool?.token1Value, pool?.token2Value),
    principal,
    token1USDHuman,
    token2USDHuman,
    isPrincipalUnknown,
    principalUSD: usdText(sumOf([token1USDHuman, token2USDHuman]), isPrincipalUnknown),
    shareStr: getShareStr(share.share, share.totalShare),
    hookFactories: [...balances, { label: 'Fees collected', value: rewards.rewardUSDSymbolStr }],
    hookFactoriesDetail: [
      { label: 'APR', valueText: `${apyStr}%` },
      ...balances.map(({ label, value }) => ({ label, valueText: value })),
      ...rewards.mapRewards.map(({ rewardStr }) => ({ label: 'Fees collected', valueText: rewardStr })),
    ],
  }
}

/**
 * shareViewOf doesn't supply these two fields; whoever builds a ShareView has to add them to its
 * result.
 */
export type ShareView = ReturnType<typeof shareViewOf> & {
  /** The share's ticket is free for a new transaction. */
  validNFT: boolean
  disableBtn: boolean
}
