/*
 * Turns the stored liquidity histories into what a screen can show: the raw lists, a loading flag
 * for each kind, and views built from the records with the coin lookup. Small readers pick one
 * kind's record out of the slice for the selectors of that kind, while the last two selectors ask
 * their question of all kinds together.
 */
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { getDecimalSeparator } from '@/utils/numbers/separators'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { contributeViewOf, removeLPViewOf, withdrawFeeLPViewOf } from '../../models/liquidityHistoryViews'
import { liquidityHistorySelector } from './liquidityHistorySlice'

export const contribute = (state: RootState) => liquidityHistorySelector(state).contribute
const removeLP = (state: RootState) => liquidityHistorySelector(state).removeLP
const withdrawFeeLP = (state: RootState) => liquidityHistorySelector(state).withdrawFeeLP

export const isFetchingContribute = (state: RootState) => contribute(state).isFetching
export const isFetchingRemoveLP = (state: RootState) => removeLP(state).isFetching
export const isFetchingWithdrawFeeLP = (state: RootState) => withdrawFeeLP(state).isFetching

export const contributePureData = (state: RootState) => contribute(state).histories
export const removeLPPureData = (state: RootState) => removeLP(state).histories
export const withdrawFeeLPPureData = (state: RootState) => withdrawFeeLP(state).histories

/**
 * The separator is an input that the result function doesn't take, so it can matter only as a
 * reason to build the views again when it changes.
 */
export const mapContributeData = createSelector(
  [contributePureData, getPrivacyDataByTokenID, getDecimalSeparator],
  (items, coinOf) => items.map(item => contributeViewOf(item, coinOf)),
)

export const mapRemoveLPData = createSelector(
  [removeLPPureData, getPrivacyDataByTokenID, getDecimalSeparator],
  (items, coinOf) => items.map(item => removeLPViewOf(item, coinOf)),
)

export const mapWithdrawFeeLPData = createSelector(
  [withdrawFeeLPPureData, getPrivacyDataByTokenID, getDecimalSeparator],
  (items, coinOf) => items.map(item => withdrawFeeLPViewOf(item, coinOf)),
)

/**
 * Takes each top-level value of the slice as a history record, so whatever is added there needs
 * `isFetching` and `histories` too.
 */
const kinds = (state: RootState) => Object.values(liquidityHistorySelector(state))

export const isFetching = (state: RootState) => kinds(state).some(kind => kind.isFetching)

/**
 * Stays true during a reload for the same account, whose list is kept; a load for another account
 * empties that list first.
 */
export const showHistorySelector = (state: RootState) => kinds(state).some(kind => kind.histories.length > 0)
