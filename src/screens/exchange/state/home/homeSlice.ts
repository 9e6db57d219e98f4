/*
 * Keeps two flags for the home screen's refresh: whether one is running and whether one has ended.
 * A new refresh leaves the second flag as it was, so a repeated load can be told from the first.
 */
import { createSlice } from '@/utils/store/createSlice'
import type { RootState } from '@/utils/store/state'

export interface HomeState {
  isFetching?: boolean
  /** A refresh has ended, well or not. */
  isFetched?: boolean
}

const slice = createSlice<HomeState>({})

export const actionFetching = slice.action('[shadeDexV3][home] Fetching data', state => ({
  ...state,
  isFetching: true,
}))

export const actionFetched = slice.action('[shadeDexV3][home] Fetched data', () => ({
  isFetching: false,
  isFetched: true,
}))

/**
 * Removes both flags, which returns the state to what it was before any refresh.
 */
export const actionFreeHomeShadeDexV3 = slice.action('[shadeDexV3][home] Free home', () => ({}))

export const homeReducer = slice.reducer

export const homeShadeDexV3Selector = (state: RootState) => state.shadeDexV3.home
