/** The Trade screen's group of tabs. */
export const ROOT_TAB_TRADE = 'trade'
export const TAB_BUY_LIMIT_ID = '[trade] buy limit'
export const TAB_SELL_LIMIT_ID = '[trade] sell limit'
export const TAB_SWAP_ID = '[trade] swap'

// Screens answer to these two, though no tab carries them.
export const TAB_LIMIT_ID = 'limit'
export const TAB_MARKET_ID = 'market'

/** The group under the order form, which the chart screen shares. */
export const ROOT_TAB_SUB_INFO = 'ROOT_TAB_SUB_INFO'
export const TAB_ORDER_BOOK = 'orderBook'
export const TAB_OPEN_ORDER = 'openOrders'
export const TAB_HISTORY_ID = 'ordersHistory'
