/*
 * Holds the limit-order form, its two order lists and the order of the detail screen in one state
 * that is replaced, not mutated. A load marks its list as fetching and ends in the fetched or the
 * failed action, both of which clear the mark. The open orders and the history share these
 * actions, told apart by the `field` of the payload. A failure leaves loaded orders in place; a
 * reset or a newer result replaces them.
 */
import type { LimitOrder, WithdrawOrderTx } from 'chain-sdk'
import { createSlice } from '@/utils/store/createSlice'
import {
  HISTORY_ORDERS_STATE,
  initialState,
  NO_ORDERS,
  type OrderLimitState,
  type OrderList,
  type OrderListName,
} from './orderLimitState'

const slice = createSlice(initialState)

const named = (sentence: string) => `[shadeDexV3][orderLimit] ${sentence}`

interface OfList {
  field: OrderListName
}

/**
 * Merges into one list and leaves the other untouched. What `changes` doesn't name is kept, so the
 * rows stay on show while a new load runs.
 */
const withList = (state: OrderLimitState, field: OrderListName, changes: Partial<OrderList>): OrderLimitState => ({
  ...state,
  [field]: { ...state[field], ...changes },
})

export const actionFetching = slice.action(named('Fetching data'), state => ({ ...state, isFetching: true }))

export const actionFetched = slice.action(named('Fetched data'), state => ({
  ...state,
  isFetching: false,
  isFetched: true,
}))

export const actionFetchFail = slice.action(named('Fetch fail data'), state => ({
  ...state,
  isFetching: false,
  isFetched: false,
}))

/** The chart follows it. Screens choose a pool with `actionSetPoolSelected`. */
export const actionSetPoolId = slice.action(named('Set pool selected'), (state, poolId: string) => ({
  ...state,
  poolId,
}))

export const ACTION_SET_POOL_ID = actionSetPoolId.type

export const actionSetFeeToken = slice.action(named('Set fee token'), (state, feetoken: string) => ({
  ...state,
  feetoken,
}))

export const actionSetSellTokenFetched = slice.action(named('Set sell token'), (state, selltoken: string) => ({
  ...state,
  selltoken,
}))

export const actionSetBuyTokenFetched = slice.action(named('Set buy token'), (state, buytoken: string) => ({
  ...state,
  buytoken,
}))

/**
 * The same percent gives back the same state object, so nothing that compares by reference sees a
 * change. The comparison is strict: 25 and '25' count as different.
 */
export const actionSetPercent = slice.action(named('Set percent'), (state, percent: number | string) =>
  percent === state.percent ? state : { ...state, percent },
)

/**
 * Puts back the whole slice, so both order lists, the withdrawal marks and the chosen pool go
 * along with the form.
 */
export const actionReset = slice.action(named('Reset'), () => initialState)

/**
 * The account is written as the load starts, so that the next load can tell whether the rows kept
 * here are another account's.
 */
export const actionFetchingOrdersHistory = slice.action(
  named('Fetching history order'),
  (state, { field, ...owner }: OfList & Pick<OrderList, 'account'>) =>
    withList(state, field, { ...owner, isFetching: true }),
)

export const actionFetchedOrdersHistory = slice.action(
  named('Fetched history order'),
  (state, { field, ...loaded }: OfList & Pick<OrderList, 'data' | 'ticketsRead'>) =>
    withList(state, field, { ...loaded, isFetching: false, isFetched: true }),
)

export const actionFetchFailOrderHistory = slice.action(named('Fetch fail history order'), (state, { field }: OfList) =>
  withList(state, field, { isFetching: false, isFetched: false }),
)

/**
 * Without an argument it empties the history. `account` and `ticketsRead` go as well, so the next
 * load reads the tickets anew.
 */
export const actionResetOrdersHistory = slice.action(
  named('Reset orders history'),
  (list: OfList = { field: HISTORY_ORDERS_STATE }) => list,
  (state, { field }) => ({ ...state, [field]: NO_ORDERS }),
)

/** Marks an order as being cancelled or claimed, or takes its mark away. */
export const actionWithdrawingOrder = slice.action(named('Cancel order'), (state, requestTx: string) => {
  // This is a toggle, so each sending needs two dispatches, one before and one after. With ['b']
  // marked, 'a' gives ['a', 'b'], and 'a' again gives ['b'].
  const marked = state.withdrawingOrderTxs
  return {
    ...state,
    withdrawingOrderTxs: marked.includes(requestTx) ? marked.filter(id => id !== requestTx) : [requestTx, ...marked],
  }
})

export const actionFetchedWithdrawingOrderTxs = slice.action(
  named('Fetched withdrawing order txs'),
  (state, txs: readonly WithdrawOrderTx[]) => ({ ...state, withdrawOrderTxs: [...txs] }),
)

export const actionFetchingBookOrder = slice.action(named('Fetch ordering'), (state, ordering: boolean) => ({
  ...state,
  ordering,
}))

export const actionFetchingOrderDetail = slice.action(named('Fetching order detail'), state => ({
  ...state,
  orderDetail: { ...state.orderDetail, fetching: true },
}))

export const actionFetchedOrderDetail = slice.action(
  named('Fetched order detail'),
  (state, order: Partial<LimitOrder>) => ({
    ...state,
    orderDetail: { order, fetching: false },
  }),
)

export const orderLimitReducer = slice.reducer
