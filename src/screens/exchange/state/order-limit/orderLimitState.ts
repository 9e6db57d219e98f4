import type { LimitOrder, WithdrawOrderTx } from 'chain-sdk'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { QIV_ID } from '@/constants/tokenIds'

// A list's name is also the id of the tab that shows it.
export const OPEN_ORDERS_STATE = 'openOrders'
export const HISTORY_ORDERS_STATE = 'ordersHistory'
export type OrderListName = typeof OPEN_ORDERS_STATE | typeof HISTORY_ORDERS_STATE

/** The order form. Its fields hold typed amounts, while the slice's fields of the same names hold coin ids. */
export const formConfigs = {
  formName: 'FORM_ORDER_LIMIT',
  selltoken: 'selltoken',
  buytoken: 'buytoken',
  feetoken: 'feetoken',
  rate: 'rate',
} as const

export type OrderSide = typeof formConfigs.selltoken | typeof formConfigs.buytoken

export interface OrderList {
  isFetching: boolean
  isFetched: boolean
  /** `requestime` in milliseconds */
  data: readonly LimitOrder[]
  /** The payment address of the account whose orders these are. */
  account?: string
  /** That account's tickets have been read, so those in the store aren't left over from another. */
  ticketsRead?: boolean
}

export interface OrderLimitState {
  /** The form is being set up. */
  isFetching: boolean
  isFetched: boolean
  data: { fee?: number }
  poolId: string
  selltoken: string
  buytoken: string
  feetoken: string
  networkfee: number
  /** The key of the chosen percent button, or 0. */
  percent: number | string
  openOrders: OrderList
  ordersHistory: OrderList
  /** The orders whose cancel or claim is being sent right now, newest first. */
  withdrawingOrderTxs: readonly string[]
  withdrawOrderTxs: readonly WithdrawOrderTx[]
  ordering: boolean
  orderDetail: { order: Partial<LimitOrder>; fetching: boolean }
}

export const NO_ORDERS: OrderList = { isFetching: false, isFetched: false, data: [] }

export const initialState: OrderLimitState = {
  isFetching: false,
  isFetched: false,
  data: {},
  poolId: '',
  selltoken: '',
  buytoken: '',
  feetoken: QIV_ID,
  networkfee: MAX_FEE_PER_TX,
  percent: 0,
  openOrders: NO_ORDERS,
  ordersHistory: NO_ORDERS,
  withdrawingOrderTxs: [],
  withdrawOrderTxs: [],
  ordering: false,
  orderDetail: { order: {}, fetching: false },
}
