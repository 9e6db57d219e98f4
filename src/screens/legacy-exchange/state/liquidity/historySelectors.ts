/*
 * Turns the stored histories into what the history screens show. The open history tab picks a
 * field of the slice, lists of another account are swapped for empty ones, and the remaining
 * stored and listed entries are merged and sorted by time. From that one list come both the
 * ordered histories and a lookup table, which getHistoryById uses to add status texts and, for
 * contributions, the offers to refund or retry.
 */
import memoize from 'lodash/memoize'
import { HEADER_TABS, INPUT_FIELDS, LIQUIDITY_TITLES } from '@/constants/legacyLiquidity'
import { getPrivacyDataByTokenID, type MaybeCoin } from '@/screens/coins/state/coinLookup'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { describeContribution, withdrawalStatusText, type LoneHalf } from './historyStatus'
import { fieldOfTab } from './liquidityInput'
import { addressSelector, historyTabNameSelector } from './liquiditySelectors'
import { noHistories } from './liquidityState'
import type { FieldName, LiquidityHistories, LiquidityHistory } from './liquidityTypes'

/**
 * A list without an owner counts as one's own, which covers the state before the first load.
 */
export const isOthersHistories = (state: RootState, name: FieldName): boolean => {
  const { historiesOwner } = state.liquidity[name]
  return !!historiesOwner && historiesOwner !== addressSelector(state)
}

/** Another account's lists stay in the slice until the next load clears them, and are never shown. */
const ownHistories = (state: RootState, name: FieldName): LiquidityHistories =>
  isOthersHistories(state, name) ? noHistories : state.liquidity[name]

const shownHistories = (state: RootState) => ownHistories(state, fieldOfTab(historyTabNameSelector(state)))
const showsContributions = (state: RootState) => historyTabNameSelector(state) === HEADER_TABS.Add

/**
 * A contribution is known by its pair id, and an entry without one by its own id.
 */
export const historyIdentity = ({ pairId, id }: LiquidityHistory): string => pairId || id
const requestIdentity = ({ requestTx, id }: LiquidityHistory): string => requestTx || id

/** Whether the history tab's list has been loaded to its end. */
export const isWholeHistory = (state: RootState): boolean => shownHistories(state).isEnd

const historyListSelector = createSelector(
  [
    (state: RootState) => shownHistories(state).storageHistories,
    (state: RootState) => shownHistories(state).apiHistories,
    showsContributions,
  ],
  (stored, listed, areContributions): readonly LiquidityHistory[] => {
    const identity = areContributions ? historyIdentity : requestIdentity
    // A stored entry gives way to the listed one with the same identity: if c is pending in
    // storage and accepted in the list, the accepted one shows.
    const known = new Set(listed.map(identity))
    // Spreading into a new array matters, since sort works in place and would otherwise reorder
    // the slice's own list. Entries without a lock time count as 0 and go last; at equal times
    // stored ones come before listed ones.
    return [...stored.filter(history => !known.has(identity(history))), ...listed].sort(
      (one, other) => (other.lockTime ?? 0) - (one.lockTime ?? 0),
    )
  },
)

/** Gives a function to the list of the history tab, newest first. */
export const historiesSelector = createSelector([historyListSelector], histories => () => histories)

/**
 * Holds an entry under both its pair id and its id, so either finds it.
 */
const historiesById = createSelector([historyListSelector], histories => {
  const table = new Map<string | undefined, LiquidityHistory>()
  // The list is sorted newest first and a taken key isn't overwritten, so a key shared by several
  // entries leads to the newest.
  for (const history of histories)
    for (const key of [history.pairId, history.id]) if (key && !table.has(key)) table.set(key, history)
  return table
})

/** All but `statusText` is for contributions only. */
export interface HistoryView extends LiquidityHistory, LoneHalf {
  statusText: string
  /**
   * The statuses of the halves in the order of `contributes`, with the wallet's numbers already
   * turned into words.
   */
  allStatus?: string[]
  tokenIds?: string[]
  /**
   * Needs both the coin and the amount of the other half.
   */
  showRetry?: boolean
  showRefund?: boolean
  retryToken?: MaybeCoin
  refundToken?: MaybeCoin
}

/** Gives a function from an id or pair id to that entry of the history tab, if it is listed. */
export const getHistoryById = createSelector(
  [historiesById, showsContributions, getPrivacyDataByTokenID],
  (histories, areContributions, coinOf) =>
    memoize((id?: string): HistoryView | undefined => {
      // Views are remembered by id until the list, the kind of tab or the coin lookup changes;
      // then a new function with an empty memory takes over.
      const history = histories.get(id)
      if (!history) return undefined
      if (!areContributions) return { ...history, statusText: withdrawalStatusText(history.status) }
      const standing = describeContribution(history)
      const [retryToken, refundToken] = [standing.retryTokenID, standing.refundTokenID].map(tokenId =>
        tokenId ? coinOf(tokenId) : undefined,
      )
      // `standing` comes after the history so that its halves, whose statuses are all words,
      // replace the raw ones.
      return { ...history, ...standing, retryToken, refundToken }
    }),
)

/**
 * Keyed by field names, which is what fieldOfTab returns; a renamed field must be renamed here
 * too.
 */
const TITLES = {
  addPool: LIQUIDITY_TITLES.ADD_POOL,
  removePool: LIQUIDITY_TITLES.REMOVE_POOL,
  withDraw: LIQUIDITY_TITLES.WITHDRAW_FEE,
}

export const titleWithHistoryTab = (state: RootState) => TITLES[fieldOfTab(historyTabNameSelector(state))]

/** Whether any contribution is listed. */
export const hasHistories = (state: RootState): boolean => {
  // Reads the contributions whichever history tab is open, and finds none while they belong to
  // another account.
  const { storageHistories, apiHistories } = ownHistories(state, INPUT_FIELDS.ADD_POOL)
  return storageHistories.length + apiHistories.length > 0
}
