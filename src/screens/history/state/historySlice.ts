/*
 * Holds the history of the opened coin and the entry of its detail screen. A load begins with
 * `actionFetching` and ends with either `actionFetched` or `actionFetchFail`; the flags they set
 * let the selectors tell a first load from a refresh and an empty history from a failed one. The
 * detail has its own pair of actions and flag, so refreshing one entry doesn't touch the lists.
 */
import type { TxsHistory } from 'chain-sdk'
import { createSlice } from '@/utils/store/createSlice'
import type { RootState } from '@/utils/store/state'
import type { HistoryState, HistoryViewItem } from './historyTypes'

/**
 * Adds the key to the shared state type from here. This is a type only: the reducer has to be
 * mounted as `history` for it to hold.
 */
declare module '@/utils/store/state' {
  interface RootState {
    history: HistoryState
  }
}

export const ACTION_FETCHING = '[history] Fetching data'
export const ACTION_FETCHED = '[history] Fetched data'
export const ACTION_FETCH_FAIL = '[history] Fetch fail data'
export const ACTION_FREE = '[history] Free data'
export const ACTION_SET_SELECTED_TX = '[history] Set selected tx'
export const ACTION_FETCHING_TX = '[history] Fetching tx'
export const ACTION_FETCHED_TX = '[history] Fetched tx'

const initialState: HistoryState = {
  isFetching: false,
  isQuiet: false,
  isFetched: false,
  hasFailed: false,
  txsTransactor: [],
  txsReceiver: [],
  txsShadeToken: [],
  txsPortal: [],
  detail: { fetching: false, tx: null },
}

const slice = createSlice(initialState)

/**
 * A load is loud unless told otherwise. A loud one clears the earlier failure at once, while a
 * quiet one keeps it until the answer, so nothing on screen changes meanwhile.
 */
export const actionFetching = slice.action(
  ACTION_FETCHING,
  (isQuiet = false) => isQuiet,
  (state, isQuiet) => ({ ...state, isFetching: true, isQuiet, hasFailed: isQuiet && state.hasFailed }),
)

/**
 * Replaces all four lists: one that is left out becomes empty, not kept. A partial answer counts
 * as fetched and as failed at the same time.
 */
export const actionFetched = slice.action(ACTION_FETCHED, (state, lists: Partial<TxsHistory>) => ({
  ...state,
  isFetching: false,
  isFetched: true,
  hasFailed: !!lists.isPartial,
  txsTransactor: [...(lists.txsTransactor ?? [])],
  txsReceiver: [...(lists.txsReceiver ?? [])],
  txsShadeToken: [...(lists.txsShadeToken ?? [])],
  txsPortal: [...(lists.txsPortal ?? [])],
}))

/**
 * The lists stay, but `isFetched` is reset, so the next load counts as a first one and not as a
 * refresh.
 */
export const actionFetchFail = slice.action(ACTION_FETCH_FAIL, state => ({
  ...state,
  isFetching: false,
  isFetched: false,
  hasFailed: true,
}))

/** Empties the history. The answer to a load that still runs is dropped. */
export const actionFree = slice.action(ACTION_FREE, () => initialState)

/**
 * The spread reads every enumerable field, so a getter such as a lazy memo runs here and its value
 * is stored.
 */
export const actionSetSelectedTx = slice.action(ACTION_SET_SELECTED_TX, (state, tx: HistoryViewItem) => ({
  ...state,
  detail: { ...state.detail, tx: { ...tx } },
}))

export const actionFetchingTx = slice.action(ACTION_FETCHING_TX, state => ({
  ...state,
  detail: { ...state.detail, fetching: true },
}))

/**
 * `null` is passed through and leaves the detail without an entry.
 */
export const actionFetchedTx = slice.action(ACTION_FETCHED_TX, (state, tx: HistoryViewItem | null) => ({
  ...state,
  detail: { fetching: false, tx: tx && { ...tx } },
}))

/** The history of the opened coin for the default account. */
export const historyReducer = slice.reducer

export const historySelector = (state: RootState) => state.history
export const historyDetailSelector = (state: RootState) => state.history.detail
