import { actionChangeTab } from '@/components/tabs/tabsSlice'
import { sleep } from '@/utils/async/wait'
import type { Thunk } from '@/utils/store/state'
import { actionInit, actionSetPoolSelected } from '../order-limit/orderFormActions'
import { tradeShadeDexV3Selector } from './tradeSelectors'
import { actionWantPool } from './tradeSlice'
import { ROOT_TAB_TRADE, TAB_BUY_LIMIT_ID, TAB_SELL_LIMIT_ID } from './tradeTabs'

/** How long the tab's form is given to appear, in ms. */
const FORM_DELAY = 200

/** Turns the order form to the pool that is wanted, if any, and sets it up anew. */
export const actionShowWantedPool = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const { wanted } = tradeShadeDexV3Selector(getState())
  if (!wanted) return
  dispatch(actionWantPool()) // another Trade screen may lie under this one
  void dispatch(actionSetPoolSelected(wanted.poolId))
  const tabID = wanted.side === 'buy' ? TAB_BUY_LIMIT_ID : TAB_SELL_LIMIT_ID
  dispatch(actionChangeTab({ rootTabID: ROOT_TAB_TRADE, tabID }))
  await sleep(FORM_DELAY)
  await dispatch(actionInit())
}
