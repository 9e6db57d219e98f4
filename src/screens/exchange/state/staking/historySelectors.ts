/*
 * Prepares the staking history that is currently chosen. The token and ticket ids in the state
 * make a key, the key picks one list from the stored ones, and each entry of that list gains its
 * texts, time and colour.
 */
import { TX_STAKING_STATUS, type StakingHistory } from 'chain-sdk'
import { getPrivacyDataByTokenID, type MaybeCoin } from '@/screens/coins/state/coinLookup'
import { COLORS } from '@/theme/colors'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { formatDateTime } from '@/utils/time/dateTime'
import { stakingField } from './stakeSelectors'
import { getHistoriesKey } from './stakingSlice'
import { fullText, withSymbol, type Units } from './units'

const histories = stakingField('histories')

/**
 * Selects the two ids one by one, so that a new page or a changed flag in the histories doesn't
 * produce a new key object.
 */
export const stakingHistoriesKeySelector = createSelector(
  [(state: RootState) => histories(state).tokenID, (state: RootState) => histories(state).nftID],
  (tokenID, nftID) => ({ tokenID, nftID, key: getHistoriesKey({ tokenID, nftID }) }),
)

/**
 * Undefined until a list is stored under the key; the mapper below then shows no entries.
 */
export const stakingHistoriesSelector = (state: RootState) =>
  histories(state).data[stakingHistoriesKeySelector(state).key]

/**
 * Splits one flag in two: the first load counts as fetching, a later one as loading more, and
 * never both at once.
 */
export const stakingHistoriesStatus = createSelector([histories], ({ isFetching, isFetched }) => ({
  isFetching: isFetching && !isFetched,
  isLoadMore: isFetching && isFetched,
}))

const STATUS_COLORS: Record<number, string> = {
  [TX_STAKING_STATUS.TXSTATUS_PENDING]: COLORS.lightGrey33,
  [TX_STAKING_STATUS.TXSTATUS_SUCCESS]: COLORS.green,
}

const amountOf = (amount: Units, token: MaybeCoin) => {
  const amountStr = fullText(amount, token)
  return { token, amountStr, amountSymbolStr: withSymbol(amountStr, token) }
}

const historyItemOf = (entry: StakingHistory, findCoin: (tokenId: string) => MaybeCoin) => {
  const rewards =
    entry.rewardTokens && Object.entries(entry.rewardTokens).map(([id, amount]) => amountOf(amount, findCoin(id)))
  // The request time is in seconds and is scaled to milliseconds: 1,700,000,000 becomes
  // 1,700,000,000,000. A status other than pending or success is shown in red.
  return {
    ...entry,
    ...amountOf(entry.amount, findCoin(entry.tokenId)),
    timeStr: formatDateTime(entry.requestTime * 1000),
    statusColor: STATUS_COLORS[entry.status] ?? COLORS.red2,
    rewards,
    showRewardList: !!rewards?.length,
  }
}

export type StakingHistoryItem = ReturnType<typeof historyItemOf>

export const stakingHistoriesMapperSelector = createSelector(
  [stakingHistoriesSelector, getPrivacyDataByTokenID],
  (entries = [], findCoin) => entries.map(entry => historyItemOf(entry, findCoin)),
)
