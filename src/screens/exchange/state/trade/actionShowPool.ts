import { actionChangeTab } from '@/components/tabs/tabsSlice'
import { sleep } from '@/utils/async/wait'
import type { Thunk } from '@/utils/store/state'
import { actionInit, actionSetPoolSelected } from '../order-limit/orderFormActions'
import { ROOT_TAB_TRADE, TAB_BUY_LIMIT_ID, TAB_SELL_LIMIT_ID } from './tradeTabs'

export type OrderSide = 'buy' | 'sell'

/** How long the tab's form is given to appear, in ms. */
const FORM_DELAY = 200

/** Turns the order form to a pool and a side, and sets it up anew. */
export const actionShowPool =
  (poolId: string, side: OrderSide): Thunk<Promise<void>> =>
  async dispatch => {
    void dispatch(actionSetPoolSelected(poolId))
    dispatch(
      actionChangeTab({ rootTabID: ROOT_TAB_TRADE, tabID: side === 'buy' ? TAB_BUY_LIMIT_ID : TAB_SELL_LIMIT_ID }),
    )
    await sleep(FORM_DELAY)
    await dispatch(actionInit())
  }
