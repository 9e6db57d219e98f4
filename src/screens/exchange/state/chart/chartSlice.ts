import type { PendingOrder, PricePoint } from 'chain-sdk'
import { createSlice } from '@/utils/store/createSlice'
import type { RootState } from '@/utils/store/state'
import { actionSetPoolId } from '../order-limit/orderLimitSlice'

export interface OrderBook {
  buy: readonly PendingOrder[]
  sell: readonly PendingOrder[]
}

export interface ChartState {
  isFetching: boolean
  isFetched: boolean
  /** The pool of the order book and the chart. It follows the order form's. */
  poolid: string
  /** `load` is absent until one has ended: only then does an empty book mean that there are no orders. */
  orderBook: { data: OrderBook; load?: 'done' | 'failed' }
  priceHistory: {
    data: readonly PricePoint[]
    period: string
    /** The most points that are kept. */
    datapoint: number
    fetching: boolean
  }
}

const initialState: ChartState = {
  isFetching: false,
  isFetched: false,
  poolid: '',
  orderBook: { data: { buy: [], sell: [] } },
  priceHistory: { data: [], period: '1d', datapoint: 100, fetching: false },
}

const slice = createSlice(initialState)

const withHistory = (state: ChartState, change: Partial<ChartState['priceHistory']>): ChartState => ({
  ...state,
  priceHistory: { ...state.priceHistory, ...change },
})

/** What was read of one pool would show false prices under another. */
const withPool = (state: ChartState, poolid: string): ChartState =>
  poolid === state.poolid ? state : { ...withHistory(state, { data: [] }), poolid, orderBook: initialState.orderBook }

export const actionFetching = slice.action('[shadedexV3][chart] Fetching data', state => ({
  ...state,
  isFetching: true,
}))

export const actionFetched = slice.action('[shadedexV3][chart] Fetched data', state => ({
  ...state,
  isFetching: false,
  isFetched: true,
}))

export const actionFetchFail = slice.action('[shadedexV3][chart] Fetch fail data', state => ({
  ...state,
  isFetching: false,
  isFetched: false,
}))

export const actionSetSelectedPool = slice.action('[shadedexV3][chart] Fetched selected pool id', withPool)

slice.on(actionSetPoolId, withPool)

export const actionFetchedOrderBook = slice.action(
  '[shadedexV3][chart] Fetched order book',
  (state, data: OrderBook) => ({ ...state, orderBook: { data, load: 'done' } }),
)

/** A load begins, or has failed. A book that was read stays. */
export const actionSetOrderBookLoad = slice.action(
  '[shadedexV3][chart] Set order book load',
  (state, load?: 'failed') =>
    state.orderBook.load === 'done' ? state : { ...state, orderBook: { ...state.orderBook, load } },
)

export const actionChangePeriod = slice.action('[shadedexV3][chart] Change period', (state, period: string) =>
  withHistory(state, { period }),
)

/** The number of points is fixed: this changes nothing. */
export const actionChangeDataPoint = slice.action(
  '[shadedexV3][chart] Change data point',
  (state, _datapoint: number) => state,
)

export const actionFetchingPriceHistory = slice.action('[shadedexV3][chart] Fetching price history', state =>
  withHistory(state, { fetching: true }),
)

export const actionFetchedPriceHistory = slice.action(
  '[shadedexV3][chart] Fetched price history',
  (state, read: { data?: readonly PricePoint[] }) => withHistory(state, { ...read, fetching: false }),
)

export const actionReset = slice.action('[shadedexV3][chart] Reset chart', () => initialState)

export const chartReducer = slice.reducer

export const chartSelector = (state: RootState) => state.shadeDexV3.chart
