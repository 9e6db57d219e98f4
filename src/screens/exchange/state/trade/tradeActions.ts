import { ExHandler } from '@/errors/ExHandler'
import type { Thunk } from '@/utils/store/state'
import { actionReset as resetChart } from '../chart/chartSlice'
import { actionInit } from '../order-limit/orderFormActions'
import { actionReset as resetOrderLimit } from '../order-limit/orderLimitSlice'
import { actionFetchPools } from '../pools/poolsActions'
import { actionReset as resetPools } from '../pools/poolsSlice'
import { actionInitSwapForm } from '../swap/setUpActions'
import { actionReset as resetSwap } from '../swap/swapSlice'
import { activeTradeTabSelector } from './tradeSelectors'
import { TAB_BUY_LIMIT_ID, TAB_MARKET_ID, TAB_SELL_LIMIT_ID, TAB_SWAP_ID } from './tradeTabs'

/** Reads anew what the active tab shows. */
export const actionRefreshTrade = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  try {
    const tab = activeTradeTabSelector(getState())
    if (tab === TAB_SWAP_ID) await dispatch(actionInitSwapForm({ refresh: true, shouldFetchHistory: true }))
    else if (tab === TAB_BUY_LIMIT_ID || tab === TAB_SELL_LIMIT_ID) await dispatch(actionInit())
    else if (tab === TAB_MARKET_ID) await dispatch(actionFetchPools())
  } catch (error) {
    new ExHandler(error).showErrorToast()
  }
}

/** Forgets all that the Trade screen has shown. */
export const actionLeaveTrade = (): Thunk => dispatch => {
  for (const reset of [resetPools, resetChart, resetOrderLimit, resetSwap]) dispatch(reset())
  // The emptied list reads as loading, and the next Trade screen would wait for it for ever.
  void dispatch(actionFetchPools())
}
