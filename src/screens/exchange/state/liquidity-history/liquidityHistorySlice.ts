/*
 * Keeps one record per kind of liquidity history: the list, whether a load is running and which
 * load came last. Two factories make the actions: a fetching action sets the flag and may name a
 * new load, and a set action stores the list that arrived. The set action doesn't compare loads,
 * so its caller has to make sure that the list belongs to the latest one.
 */
import type { ContributeHistory, RemoveLPHistory, WithdrawFeeLPHistory } from 'chain-sdk'
import { createSlice } from '@/utils/store/createSlice'
import type { RootState } from '@/utils/store/state'

export interface HistoryItems {
  contribute: ContributeHistory
  removeLP: RemoveLPHistory
  withdrawFeeLP: WithdrawFeeLPHistory
}

export type HistoryKind = keyof HistoryItems

interface Fetching {
  isFetching: boolean
  /** The latest load, and with it the address whose history this is. */
  load?: { owner?: string }
}

export type LiquidityHistoryState = {
  [Kind in HistoryKind]: Fetching & { histories: readonly HistoryItems[Kind][]; isFetched?: boolean }
}

/**
 * Both the starting point of each kind and what a change of owner resets to; it has no
 * `isFetched`, so the reset clears that mark as well.
 */
const empty = { isFetching: false, histories: [] }

const slice = createSlice<LiquidityHistoryState>({ contribute: empty, removeLP: empty, withdrawFeeLP: empty })

const PREFIX = '[shadeDexV3][liquidity histories] Action set'

/** A load for another account starts from an empty list. */
const fetchingAction = (kind: HistoryKind, name: string) =>
  slice.action(
    `${PREFIX} fetch ${name} histories`,
    (state, { isFetching, load = state[kind].load }: Fetching): LiquidityHistoryState => ({
      ...state,
      [kind]: { ...(load?.owner === state[kind].load?.owner ? state[kind] : empty), isFetching, load },
    }),
  )

/**
 * Leaves `isFetching` and `load` alone. `isFetched` becomes true for an empty list too, which
 * tells an account without history from one not loaded yet.
 */
const setAction = <Kind extends HistoryKind>(kind: Kind, name: string) =>
  slice.action(
    `${PREFIX} ${name} histories`,
    (state, { histories }: { histories: readonly HistoryItems[Kind][] }): LiquidityHistoryState => ({
      ...state,
      [kind]: { ...state[kind], histories, isFetched: true },
    }),
  )

/**
 * The first argument picks the record, the second only words the action type.
 */
export const actionFetchingContribute = fetchingAction('contribute', 'contribute')
export const actionFetchingRemoveLP = fetchingAction('removeLP', 'remove')
export const actionFetchingWithdrawFeeLP = fetchingAction('withdrawFeeLP', 'withdraw fee')

export const actionSetContribute = setAction('contribute', 'contribute')
export const actionSetRemoveLP = setAction('removeLP', 'remove')
export const actionSetWithdrawFeeLP = setAction('withdrawFeeLP', 'withdraw fee')

export const liquidityHistoryReducer = slice.reducer

export const liquidityHistorySelector = (state: RootState) => state.shadeDexV3.liquidityHistory
