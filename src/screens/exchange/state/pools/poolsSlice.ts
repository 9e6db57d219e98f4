/*
 * Stores the pools, their trading volume, the followed ids and the progress of the list's loading.
 * A load announces itself with actionFetching, stores the list and the volume, and ends with
 * actionFetched or actionFetchFail. Followed ids arrive separately and don't touch the loading
 * flags.
 */
import type { PoolPair } from 'chain-sdk'
import { persistSlice } from '@/services/persistSlice'
import { createSlice } from '@/utils/store/createSlice'
import type { RootState } from '@/utils/store/state'

export interface PoolsState {
  /** True from the start until the first load of the list has ended. */
  isFetching: boolean
  /**
   * Tells whether the latest finished load succeeded, so a failure turns it false again even if a
   * list is at hand.
   */
  isFetched: boolean
  /** US dollars, in units of nine decimals. */
  tradingVolume24h: number
  /** The verified pools, the highest yield first. */
  listPools: readonly PoolPair[]
  /**
   * May name pools that listPools doesn't contain.
   */
  followIds: readonly string[]
}

const initialState: PoolsState = {
  isFetching: true,
  isFetched: false,
  tradingVolume24h: 0,
  listPools: [],
  followIds: [],
}

const slice = createSlice(initialState)

/**
 * Leaves isFetched as it was, so a reload can be told from a first load.
 */
export const actionFetching = slice.action('[shadeDexV3][pools] Fetching data', state => ({
  ...state,
  isFetching: true,
}))

export const actionFetched = slice.action('[shadeDexV3][pools] Fetched data', state => ({
  ...state,
  isFetching: false,
  isFetched: true,
}))

/**
 * The list and volume stay, so the screen can go on showing the former ones.
 */
export const actionFetchFail = slice.action('[shadeDexV3][pools] Fetch fail data', state => ({
  ...state,
  isFetching: false,
  isFetched: false,
}))

export const actionFetchedListPools = slice.action(
  '[shadeDexV3][pools] Fetched list pools',
  (state, listPools: readonly PoolPair[]) => ({ ...state, listPools }),
)

export const actionFetchedTradingVolume24h = slice.action(
  '[shadeDexV3][pools] Fetched trading volume 24g',
  (state, tradingVolume24h: number) => ({ ...state, tradingVolume24h }),
)

export const actionFetchedListPoolsFollowing = slice.action(
  '[shadeDexV3][pools] Fetched list pools following',
  (state, { followIds }: { followIds?: readonly string[] }) => ({ ...state, followIds: followIds ?? [] }),
)

/**
 * Also sets isFetching back to true, as before the first load.
 */
export const actionReset = slice.action('shadeDexV3][pools] Free pools', () => initialState)

/**
 * Only listPools is named here; the flags, volume and followed ids are not.
 */
export const poolsReducer = persistSlice('pools', ['listPools'], slice.reducer)

export const poolsSelector = (state: RootState) => state.shadeDexV3.pools
