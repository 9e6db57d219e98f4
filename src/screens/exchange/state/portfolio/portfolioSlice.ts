/*
 * Keeps the account's shares, their pools, the state of the load and the pool chosen for the
 * modal. A load begins with actionFetching and ends either with actionSetShareDetail followed by
 * actionFetched, or with actionFetchFail. The pools are stored before the shares, because a share
 * whose pool isn't found is valued at nothing.
 */
import type { LiquidityShare, PoolPair } from 'chain-sdk'
import { createSlice } from '@/utils/store/createSlice'
import type { RootState } from '@/utils/store/state'

export interface PortfolioState {
  isFetching: boolean
  /** The last load succeeded. */
  isFetched: boolean
  data: readonly LiquidityShare[]
  /** The pools of those shares. */
  shareDetails: readonly PoolPair[]
  /**
   * Without a poolId no pool is chosen. A load for another account empties this too.
   */
  modal: { poolId?: string }
  /** The latest load, and with it the address whose shares these are. */
  load?: { owner?: string }
}

const initialState: PortfolioState = { isFetching: false, isFetched: false, data: [], shareDetails: [], modal: {} }

const slice = createSlice(initialState)

/** A load for another account starts from nothing. */
export const actionFetching = slice.action(
  '[shadeDexV3][portfolio] Fetching data',
  (state, load: PortfolioState['load'] = state.load) => ({
    ...(load?.owner === state.load?.owner ? state : initialState),
    isFetching: true,
    load,
  }),
)

export const actionFetched = slice.action(
  '[shadeDexV3][portfolio] Fetched data',
  (state, data: readonly LiquidityShare[]) => ({ ...state, isFetching: false, isFetched: true, data }),
)

/**
 * The shares and pools stay as they were. With isFetched cleared, an empty list reads as unknown
 * and not as a portfolio without shares.
 */
export const actionFetchFail = slice.action('[shadeDexV3][portfolio] Fetch fail data', state => ({
  ...state,
  isFetching: false,
  isFetched: false,
}))

export const actionSetShareDetail = slice.action(
  '[shadeDexV3][portfolio] Set share detail',
  (state, shareDetails: readonly PoolPair[]) => ({ ...state, shareDetails }),
)

export const actionSetPoolModal = slice.action(
  '[shadeDexV3][portfolio] Set pool modal',
  (state, { poolId }: { poolId: string }) => ({ ...state, modal: { poolId } }),
)

export const actionFreeModal = slice.action('[shadeDexV3][portfolio] Free modal', state => ({ ...state, modal: {} }))

export const portfolioReducer = slice.reducer

export const portfolioSelector = (state: RootState) => state.shadeDexV3.portfolio
