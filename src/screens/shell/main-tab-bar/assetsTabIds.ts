/**
 * Identifies the tab group of `AssetsTab` and its three pages.
 */
export const ROOT_TAB_ASSETS = '[assets]assets'
export const TAB_COINS_ID = '[assets]coins'
export const TAB_LIQUIDITY_ID = '[assets]liquidity'
export const TAB_REWARD_ID = '[assets]reward'
