import { createSlice } from '@/utils/store/createSlice'

export interface TradeState {
  isFetching: boolean
  isFetched: boolean
  data: readonly unknown[]
}

const slice = createSlice<TradeState>({ isFetching: true, isFetched: false, data: [] })

export const actionFetching = slice.action('[shadeDexV3][trade] Fetching data', state => ({
  ...state,
  isFetching: true,
}))

export const actionFetched = slice.action('[shadeDexV3][trade] Fetched data', (_state, data: readonly unknown[]) => ({
  isFetching: false,
  isFetched: true,
  data,
}))

export const actionFetchFail = slice.action('[shadeDexV3][trade] Fetch fail data', state => ({
  ...state,
  isFetching: false,
  isFetched: false,
}))

export const tradeReducer = slice.reducer
