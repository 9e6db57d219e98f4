import { PrivacyVersion, type LimitOrder, type ShadeDexV3, type WithdrawOrderTx } from 'chain-sdk'
import { activedTabSelector } from '@/components/tabs/tabsSlice'
import { ExHandler } from '@/errors/ExHandler'
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import { defaultAccountSelector, nftTokenDataSelector } from '@/screens/wallet/state/account/accountSelectors'
import { watchDefaultAccount } from '@/screens/wallet/state/account/watchDefaultAccount'
import type { Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { getAllTokenIDsInPoolsSelector, listPoolsIDsSelector } from '../pools/poolsSelectors'
import { ROOT_TAB_SUB_INFO } from '../trade/tradeTabs'
import { orderLimitSelector, poolIdSelector, poolSelectedDataSelector } from './orderLimitSelectors'
import {
  actionFetchedOrderDetail,
  actionFetchedOrdersHistory,
  actionFetchedWithdrawingOrderTxs,
  actionFetchFailOrderHistory,
  actionFetchingOrderDetail,
  actionFetchingOrdersHistory,
  actionResetOrdersHistory,
} from './orderLimitSlice'
import { OPEN_ORDERS_STATE, type OrderListName } from './orderLimitState'
import { orderDetailSelector } from './orderListSelectors'

const version = PrivacyVersion.ver2

const newest = new Map<string, symbol>()

/** Begins a load; the function tells whether it is still the newest of its kind. */
const beginLoad = (kind: OrderListName | 'withdrawals' | 'detail') => {
  const load = Symbol()
  newest.set(kind, load)
  return () => newest.get(kind) === load
}

const inMilliseconds = (order: LimitOrder): LimitOrder => ({ ...order, requestime: order.requestime * 1000 })

/** Loads the cancels and claims that this device has sent. */
export const actionFetchWithdrawOrderTxs =
  (isAsked = true): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isNewest = beginLoad('withdrawals')
    const isStillDefault = watchDefaultAccount(getState)
    const isWanted = () => isNewest() && isStillDefault()
    let txs: WithdrawOrderTx[] = []
    try {
      const exchange = requireClient(await dispatch(actionGetShadeDexV3Inst()))
      txs = await exchange.getWithdrawOrderTxs({ poolIds: listPoolsIDsSelector(getState()) })
    } catch (error) {
      // What is known stays: a cancel under way mustn't seem over.
      if (!isAsked) return
      if (isWanted()) new ExHandler(error).showErrorToast()
    }
    if (isWanted()) dispatch(actionFetchedWithdrawingOrderTxs(txs))
  }

/** Newest first. Of an order that both the device and the service know, the service's record counts. */
const openOrders = async (exchange: ShadeDexV3, tokenIds: string[], listNFTToken?: string[]) => {
  // In this order: one that reaches its block in between would else be missing from both.
  const stored = await exchange.getOrderLimitHistoryFromStorage({ tokenIds, version })
  const listed = await exchange.getOpenOrderLimitHistoryFromApi({ version, listNFTToken })
  const known = new Set(listed.map(({ requestTx }) => requestTx))
  return [...stored.filter(({ requestTx }) => !known.has(requestTx)), ...listed.map(inMilliseconds)].sort(
    (one, other) => other.requestime - one.requestime,
  )
}

/** The account's ticket ids; nothing when there is none or they can't be read, and then the client looks itself. */
const ticketIds =
  (isStoreOwn = false, isAsked = true): Thunk<Promise<string[] | undefined>> =>
  async (dispatch, getState) => {
    const inStore = nftTokenDataSelector(getState())
    // A ticket that was under way may be back, and its orders can't be closed until the store knows.
    const isSettled = inStore.list.every(({ realAmount }) => Number(realAmount) === 1)
    const { listNFTToken } =
      isStoreOwn && isSettled && inStore.listNFTToken?.length
        ? inStore
        : await dispatch(actionSetNFTTokenData(true, isAsked))
    return listNFTToken?.length ? [...listNFTToken] : undefined
  }

/** Loads a list, but only while its tab is the active one. A failure has a message only where somebody asked. */
export const actionFetchOrdersHistory =
  (field?: OrderListName, isAsked = true): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const poolid = poolSelectedDataSelector(getState())?.poolId
    if (!poolid || !field || field !== activedTabSelector(getState())(ROOT_TAB_SUB_INFO)) return

    const isNewest = beginLoad(field)
    const isStillDefault = watchDefaultAccount(getState)
    const isWanted = () => isStillDefault() && (field === OPEN_ORDERS_STATE || poolIdSelector(getState()) === poolid)
    const list = () => orderLimitSelector(getState())[field]
    const account = defaultAccountSelector(getState()).paymentAddress
    if (list().account !== account) dispatch(actionResetOrdersHistory({ field }))
    dispatch(actionFetchingOrdersHistory({ field, account }))
    try {
      const exchange = requireClient(await dispatch(actionGetShadeDexV3Inst()))
      const listNFTToken = await dispatch(ticketIds(list().ticketsRead, isAsked))
      const data =
        field === OPEN_ORDERS_STATE
          ? await openOrders(exchange, getAllTokenIDsInPoolsSelector(getState()), listNFTToken)
          : ((await exchange.getOrderLimitHistoryFromApi({ poolid, version, listNFTToken })) ?? []).map(inMilliseconds)
      await dispatch(actionFetchWithdrawOrderTxs(isAsked))
      if (isNewest() && isWanted())
        return void dispatch(actionFetchedOrdersHistory({ field, data, ticketsRead: !!listNFTToken }))
    } catch (error) {
      if (isNewest() && isWanted() && isAsked) new ExHandler(error).showErrorToast()
    }
    if (isNewest()) dispatch(actionFetchFailOrderHistory({ field }))
  }

/** For a return to a list: its orders may have reached their block since, or been filled. */
export const actionUpdateOrders =
  (field?: OrderListName): Thunk =>
  (dispatch, getState) => {
    if (!field) return
    const { isFetching, data } = orderLimitSelector(getState())[field]
    if (data.length && !isFetching) void dispatch(actionFetchOrdersHistory(field, false))
  }

/** Reads the order of the detail screen anew. Where that fails, it stays as it is shown. */
export const actionFetchDataOrderDetail = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const shown = orderDetailSelector(getState()).order
  if (!shown) return
  const { requestTx, poolId: poolid, token1ID, token2ID } = shown
  const isNewest = beginLoad('detail')
  const isWanted = () => isNewest() && orderLimitSelector(getState()).orderDetail.order.requestTx === requestTx

  dispatch(actionFetchingOrderDetail())
  let order: LimitOrder = shown
  try {
    const exchange = requireClient(await dispatch(actionGetShadeDexV3Inst()))
    const fromStorage = !!shown.fromStorage
    order = inMilliseconds(
      await exchange.getOrderLimitDetail({ requestTx, poolid, token1ID, token2ID, fromStorage, version }),
    )
  } catch (error) {
    if (isWanted()) new ExHandler(error).showErrorToast()
  }
  if (!isWanted()) return
  void dispatch(actionFetchWithdrawOrderTxs())
  void dispatch(actionSetNFTTokenData())
  dispatch(actionFetchedOrderDetail(order))
}
