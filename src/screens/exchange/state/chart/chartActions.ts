import { ExHandler } from '@/errors/ExHandler'
import type { Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { poolIdSelector } from '../order-limit/orderLimitSelectors'
import { actionFetchListPools } from '../pools/poolsActions'
import { poolSelectedSelector } from './chartSelectors'
import {
  actionFetched,
  actionFetchedOrderBook,
  actionFetchFail,
  actionFetching,
  actionSetOrderBookLoad,
  actionSetSelectedPool,
  chartSelector,
  type OrderBook,
} from './chartSlice'

/** Refreshes the pool list under the chart's own flags; a failure isn't shown. */
export const actionFetch = (): Thunk<Promise<void>> => async dispatch => {
  dispatch(actionFetching())
  try {
    await dispatch(actionFetchListPools())
    dispatch(actionFetched())
  } catch {
    dispatch(actionFetchFail())
  }
}

/** The book under the order form is the chart pool's, so a chart of another pool must hand it back. */
export const actionFollowOrderPool = (): Thunk => (dispatch, getState) => {
  dispatch(actionSetSelectedPool(poolIdSelector(getState())))
}

/** Gives the book that was stored, or an empty list when none was. A failure has a message only where somebody asked. */
export const actionFetchOrderBook =
  (isAsked = true): Thunk<Promise<OrderBook | []>> =>
  async (dispatch, getState) => {
    const poolid = poolSelectedSelector(getState())?.poolId
    if (!poolid) return []
    const isStillChosen = () => chartSelector(getState()).poolid === poolid
    dispatch(actionSetOrderBookLoad())
    try {
      const read = await requireClient(await dispatch(actionGetShadeDexV3Inst())).getPendingOrder({ poolid })
      if (!isStillChosen()) return []
      const book = { buy: read.buy ?? [], sell: read.sell ?? [] }
      dispatch(actionFetchedOrderBook(book))
      return book
    } catch (error) {
      if (isStillChosen()) {
        dispatch(actionSetOrderBookLoad('failed'))
        if (isAsked) new ExHandler(error).showErrorToast()
      }
      return []
    }
  }
