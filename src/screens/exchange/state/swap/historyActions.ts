/*
 * Loads the default account's swap history, and the details of the order that is shown, through
 * the exchange client, and hands the results to the swap slice. Both loads wait on the network
 * while the user may move on, so once an answer is there they read the state again and drop what
 * no longer belongs to it. The quiet reload decides from the list already held whether there is
 * anything to ask for. A failed request ends as a toast or a slice action and isn't passed on to
 * the caller.
 */
import { EXCHANGE_SUPPORTED, PrivacyVersion, type ShadeDexV3, type SwapOrder } from 'chain-sdk'
import { ExHandler } from '@/errors/ExHandler'
import { watchDefaultAccount } from '@/screens/wallet/state/account/watchDefaultAccount'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { requestTimeOf } from './swapHistorySelectors'
import { listedPlatformsSelector, swapSelector } from './swapSelectors'
import {
  actionFetchedOrderDetail,
  actionFetchedOrdersHistory,
  actionFetchFailOrderHistory,
  actionFetchingOrderDetail,
  actionFetchingOrdersHistory,
  actionFreeHistoryOrders,
} from './swapSlice'

const version = PrivacyVersion.ver2

/**
 * Shared by all history loads. With loads 4 and 5 under way, 4 no longer equals the counter, so
 * its answer, its error and its clean-up are all dropped.
 */
let newestLoad = 0

/** A failure has a message only where somebody asked. */
export const actionFetchHistory =
  (isAsked = true): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const load = ++newestLoad
    const isStillDefault = watchDefaultAccount(getState)
    const listed = listedPlatformsSelector(getState())
    // A reset ends the flag, and the load with it.
    const isNewest = () => load === newestLoad && swapSelector(getState()).swapHistory.isFetching
    dispatch(actionFetchingOrdersHistory())
    try {
      const client = requireClient(await dispatch(actionGetShadeDexV3Inst()))
      // A platform that isn't listed counts as an empty list, without a request. If one of two
      // requests fails, the whole load fails: a history with half its orders is not shown.
      const lists = await Promise.all([
        listed.quorlan ? client.getSwapHistory({ version }) : [],
        listed.pancake ? client.getSwapPancakeHistory() : [],
      ])
      const orders = lists.flat().sort((a, b) => requestTimeOf(b) - requestTimeOf(a))
      if (isNewest() && isStillDefault()) dispatch(actionFetchedOrdersHistory(orders))
    } catch (error) {
      if (isNewest() && isStillDefault()) {
        if (isAsked) new ExHandler(error).showErrorToast()
        dispatch(actionFetchFailOrderHistory())
      }
    }
    // Still loading: the user has left the account, whose list must not stay.
    if (isNewest()) dispatch(actionFreeHistoryOrders())
  }

/** For a return to the list. What it shows as under way may have ended since. */
export const actionUpdateSwaps = (): Thunk => (dispatch, getState) => {
  const { isFetching, data } = swapSelector(getState()).swapHistory
  const isUnderWay = data.some(({ status }) => status === 'processing' || status === 'pending')
  if (isUnderWay && !isFetching) inBackground(dispatch(actionFetchHistory(false)))
}

const detailOf = (client: ShadeDexV3, requestTx: string, { exchange, tradeID, fromStorage }: Partial<SwapOrder>) => {
  const request = { requestTx, version, fromStorage: Boolean(fromStorage) }
  if (exchange === EXCHANGE_SUPPORTED.quorlan) return client.getOrderSwapDetail(request)
  if (exchange === EXCHANGE_SUPPORTED.pancake) return client.getOrderSwapPancakeDetail({ ...request, tradeID })
  return {}
}

/** Reloads the order that is shown. Opening another one ends `fetching`, and this answer is then dropped. */
export const actionFetchDataOrderDetail = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const shown = () => swapSelector(getState()).orderDetail.order
  const order = shown()
  const { requestTx } = order
  if (!requestTx) return
  // Compared by requestTx, not by object, so a changed copy of the same order still takes the
  // answer.
  const isStillShown = () => shown().requestTx === requestTx
  dispatch(actionFetchingOrderDetail())
  let fresh: Partial<SwapOrder> | undefined
  try {
    fresh = await detailOf(requireClient(await dispatch(actionGetShadeDexV3Inst())), requestTx, order)
  } catch (error) {
    if (isStillShown()) new ExHandler(error).showErrorToast()
  }
  // After a failure the order goes back in as it was before the load, which ends the loading state
  // and keeps the details on screen.
  if (isStillShown()) dispatch(actionFetchedOrderDetail(fresh ?? order))
}
