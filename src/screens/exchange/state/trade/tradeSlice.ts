import { createSlice } from '@/utils/store/createSlice'

/** A pool, and the side of it that the order form is to show. */
export interface WantedPool {
  poolId: string
  side: 'buy' | 'sell'
}

export interface TradeState {
  isFetching: boolean
  isFetched: boolean
  data: readonly unknown[]
  wanted?: WantedPool | undefined
}

const slice = createSlice<TradeState>({ isFetching: true, isFetched: false, data: [] })

export const actionFetching = slice.action('[shadeDexV3][trade] Fetching data', state => ({
  ...state,
  isFetching: true,
}))

export const actionFetched = slice.action('[shadeDexV3][trade] Fetched data', (state, data: readonly unknown[]) => ({
  ...state,
  isFetching: false,
  isFetched: true,
  data,
}))

export const actionFetchFail = slice.action('[shadeDexV3][trade] Fetch fail data', state => ({
  ...state,
  isFetching: false,
  isFetched: false,
}))

/**
 * For those who open the Trade screen on a coin's pool. The screen takes it up as soon as it is there: its code may
 * still have to come.
 */
export const actionWantPool = slice.action('[shadeDexV3][trade] Want pool', (state, wanted?: WantedPool) => ({
  ...state,
  wanted,
}))

export const tradeReducer = slice.reducer
