/*
 * Keeps one history entry and a flag for its refresh under the `txHistoryDetail` key of the store.
 * A refresh raises the flag and ends in either success or failure, both of which lower it. The
 * entry can also be replaced or cleared without a refresh.
 */
import { persistSlice } from '@/services/persistSlice'
import { createSlice } from '@/utils/store/createSlice'

export interface TxHistoryDetailState {
  isRefreshing: boolean
  historyDetail: object | null
}

/**
 * Declaration merging adds the key to RootState, so selectors are typed without the store's module
 * importing this one.
 */
declare module '@/utils/store/state' {
  interface RootState {
    txHistoryDetail: TxHistoryDetailState
  }
}

export const ACTION_REFRESHING = '[TxHistoryDetail]ACTION_REFRESHING'
export const ACTION_REFRESHED = '[TxHistoryDetail]ACTION_REFRESHED'
export const ACTION_REFRESH_FAIL = '[TxHistoryDetail]ACTION_REFRESH_FAIL'
export const ACTION_UPDATE_HISTORY_DETAIL = '[TxHistoryDetail]ACTION_UPDATE_HISTORY_DETAIL'
export const ACTION_CLEAR_HISTORY_DETAIL = '[TxHistoryDetail]ACTION_CLEAR_HISTORY_DETAIL'

type Detail = Partial<Pick<TxHistoryDetailState, 'historyDetail'>>

const initialState: TxHistoryDetailState = { isRefreshing: false, historyDetail: null }

const slice = createSlice(initialState)

slice.action(ACTION_REFRESHING, state => ({ ...state, isRefreshing: true }))
// Success without an entry empties the state, whereas a failed refresh leaves the old entry in
// place.
slice.action(ACTION_REFRESHED, (state, detail?: Detail) => ({
  ...state,
  isRefreshing: false,
  historyDetail: detail?.historyDetail ?? null,
}))
slice.action(ACTION_REFRESH_FAIL, state => ({ ...state, isRefreshing: false }))
// Unlike ACTION_REFRESHED, a missing or null entry keeps the present one here; only clearing or a
// refresh can empty it.
slice.action(ACTION_UPDATE_HISTORY_DETAIL, (state, detail?: Detail) => ({
  ...state,
  historyDetail: detail?.historyDetail ?? state.historyDetail,
}))
slice.action(ACTION_CLEAR_HISTORY_DETAIL, () => ({ ...initialState }))

/** One entry and its refresh; no field outlives the run. The history screens keep theirs in the `history` slice. */
export const txHistoryDetailReducer = persistSlice('txHistoryDetail', [], slice.reducer)
