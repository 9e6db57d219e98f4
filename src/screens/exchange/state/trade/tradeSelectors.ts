/*
 * Reads the trade slice and, from the tabs' own state, which tab of the Trade group is active.
 */
import { activedTabSelector } from '@/components/tabs/tabsSlice'
import type { RootState } from '@/utils/store/state'
import { ROOT_TAB_TRADE } from './tradeTabs'

export const tradeShadeDexV3Selector = (state: RootState) => state.shadeDexV3.trade

/** Nothing until the Trade screen was shown. */
export const activeTradeTabSelector = (state: RootState) => activedTabSelector(state)(ROOT_TAB_TRADE)
