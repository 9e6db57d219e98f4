/*
 * Reads the staking state and joins it with coins, balances and tickets. Stakes are grouped by
 * coin, each group is worked out by coinGroupOf, and the lookup by coin and the reward totals
 * start from those groups. Pools and the fee are derived beside them, straight from the state and
 * the coins. The form and history selectors build on what is exported here.
 */
import BigNumber from 'bignumber.js'
import type { StakingCoin, StakingPool } from 'chain-sdk'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { QIV_ID } from '@/constants/tokenIds'
import { balanceText } from '@/screens/coins/models/balanceText'
import { isGettingBalance } from '@/screens/coins/state/coinLists'
import { getPrivacyDataByTokenID, type MaybeCoin } from '@/screens/coins/state/coinLookup'
import { getValidRealAmountNFTSelector, isFetchingNFTSelector } from '@/screens/wallet/state/account/accountSelectors'
import { formatUtils, UNKNOWN } from '@/utils/numbers/formatUtils'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { balanceOf, coinGroupOf, USD_DECIMALS } from './coinGroup'
import { stakingStateSelector, type StakingState } from './stakingSlice'
import { exact, fullText, isZero, sumOf, withSymbol } from './units'

/**
 * Makes a selector for one field, so what is built on it is worked out again only when that field
 * changes.
 */
export const stakingField =
  <Name extends keyof StakingState>(name: Name) =>
  (state: RootState): StakingState[Name] =>
    stakingStateSelector(state)[name]

/**
 * Gives the first item with the id, and undefined where nothing matches, as when no coin has been
 * chosen.
 */
const byTokenId =
  <Item extends { tokenId: string }>(items: readonly Item[]) =>
  (tokenId: string | undefined) =>
    items.find(item => item.tokenId === tokenId)

export const isFetchingCoinsSelector = stakingField('isFetching')

export const coinsLoadSelector = stakingField('coinsLoad')
export const isFetchingPoolSelector = stakingField('isFetchingPool')

/** The stakes by coin, in the order of each coin's first. */
export const mapperStakingCoins = createSelector([stakingField('coins')], stakes => {
  const groups = new Map<string, StakingCoin[]>()
  // Stakes in coins A, B, A give A with the first and third stake, then B with the second. A Map
  // keeps the place of a key that is set again, and that keeps the order.
  for (const stake of stakes) groups.set(stake.tokenId, [...(groups.get(stake.tokenId) ?? []), stake])
  return [...groups].map(([tokenId, coins]) => ({ tokenId, coins }))
})

/**
 * Kept apart from the grouping, so a new balance, price or ticket runs the arithmetic again but
 * doesn't regroup the stakes.
 */
export const stakingCoinsSelector = createSelector(
  [mapperStakingCoins, getPrivacyDataByTokenID, getValidRealAmountNFTSelector, isGettingBalance, isFetchingNFTSelector],
  (groups, findCoin, validTicket, loadingBalances, isFetchingTickets = false) =>
    groups.map(group =>
      coinGroupOf(group, { findCoin, isValidTicket: id => !!validTicket(id), loadingBalances, isFetchingTickets }),
    ),
)

export const stakingCoinByTokenIDSelector = createSelector([stakingCoinsSelector], groups => byTokenId(groups))

/**
 * Stakes of 0 don't count, though the list can still contain them.
 */
export const isExistStakingSelector = createSelector([stakingField('coins')], stakes =>
  stakes.some(({ amount }) => !isZero(amount)),
)

/** All rewards together, in dollars and in QIV. */
export const stakingRewardSelector = createSelector(
  [stakingCoinsSelector, coinsLoadSelector, getPrivacyDataByTokenID],
  (groups, load, findCoin) => {
    const qiv = findCoin(QIV_ID)
    // One group of unknown worth makes the whole sum unknown, as a partial total would look like a
    // complete one. A failed load of the stakes has the same effect.
    if (load === 'failed' || groups.some(({ reward }) => reward.isWorthUnknown))
      return { rewardUSDStr: UNKNOWN, rewardQIVStr: withSymbol(UNKNOWN, qiv) }
    // The sum is in billionths of a dollar. For $6 that is 6,000,000,000, and at a QIV price of 2
    // the division below gives 3,000,000,000 base units, which is 3 QIV. This works only while QIV
    // has as many decimals as USD_DECIMALS.
    const total = sumOf(groups.map(({ reward }) => reward.totalRewardAmount))
    // Billionths of a dollar by the price of a whole QIV are base units of QIV.
    const inQIV = qiv.priceUsd ? exact(total).dividedBy(qiv.priceUsd).integerValue(BigNumber.ROUND_FLOOR) : 0
    return {
      rewardUSDStr: `${formatUtils.amountVer2(total, USD_DECIMALS)} ${CONSTANT_COMMONS.USD_SPECIAL_SYMBOL} `,
      rewardQIVStr: withSymbol(formatUtils.amountVer2(inQIV, qiv.shadeDecimals), qiv),
    }
  },
)

/**
 * The fee coin goes along with its balance, because an unread balance appears here as 0 and only
 * the coin's isBalanceUnknown tells the two apart; the forms' fee check depends on it.
 */
export const stakingFeeSelector = createSelector(
  [stakingField('fee'), stakingField('feeToken'), getPrivacyDataByTokenID],
  (feeAmount, feeTokenId, findCoin) => {
    const feeToken = findCoin(feeTokenId)
    const feeAmountStr = fullText(feeAmount, feeToken)
    const { userBalance, userBalanceStr, userBalanceSymbolStr } = balanceOf(feeToken)
    return {
      feeAmount,
      feeAmountStr,
      feeAmountSymbolStr: withSymbol(feeAmountStr, feeToken),
      feeToken,
      useFeeBalance: userBalance,
      useFeeBalanceStr: userBalanceStr,
      useFeeBalanceSymbolStr: userBalanceSymbolStr,
    }
  },
)

/**
 * poolAmount is what the pool holds, while the userBalance fields come from the wallet. A pool is
 * disabled while the balance of its coin is loading, and also when that balance is zero or
 * missing. A pool without an apy shows 0%.
 */
const poolItemOf = ({ id, tokenId, apy, amount }: StakingPool, token: MaybeCoin, isLoadingBalance: boolean) => ({
  id,
  tokenId,
  apy,
  poolAmount: amount,
  poolAmountStr: fullText(amount, token),
  token,
  symbol: token.symbol ?? '',
  ...balanceOf(token),
  userBalanceDisplay: balanceText(token),
  isLoadingBalance,
  disabled: isLoadingBalance || !token.amount,
  apyStr: `${apy ?? 0}%`,
})

export type StakingPoolItem = ReturnType<typeof poolItemOf>

export const stakingPoolSelector = createSelector(
  [stakingField('pools'), getPrivacyDataByTokenID, isGettingBalance],
  (pools, findCoin, loading) =>
    pools.map(pool => poolItemOf(pool, findCoin(pool.tokenId), loading.includes(pool.tokenId))),
)

/**
 * The staking form finds its pool here by the chosen coin, so a coin that has no pool gives
 * undefined.
 */
export const stakingPoolByTokenId = createSelector([stakingPoolSelector], pools => byTokenId(pools))
