/**
 * Ids of the liquidity history tabs; the const assertion keeps each a literal type.
 */
export const TABS = {
  ROOT_TAB_HOME_LIQUIDITY_HISTORIES: 'root_tab_home_liquidity_histories',
  TAB_CONTRIBUTE_HISTORIES_ID: 'contribute_histories',
  TAB_REMOVE_POOL_HISTORIES_ID: 'remove_pool_histories',
  TAB_WITHDRAW_REWARD_HISTORIES_ID: 'withdraw_reward_histories',
} as const
