/**
 * Type strings that the staking slice gives to its actions, one for each reducer. Keep them
 * distinct, as two actions with the same string couldn't be told apart by type. The action that
 * sets the owner has its string in the slice itself.
 */
export const TYPES = {
  ACTION_FETCHING: '[shadeDexV3][staking] Fetching data',
  ACTION_UPDATE_DATA: '[shadeDexV3][staking] Action update data',
  ACTION_SET_INVEST_COIN: '[shadeDexV3][staking] Action set invest coin',
  ACTION_SET_WITHDRAW_INVEST_COIN: '[shadeDexV3][staking] Action set withdraw invest coin',
  ACTION_SET_WITHDRAW_REWARD_COIN: '[shadeDexV3][staking] Action set withdraw reward coin',
  ACTION_FREE_STAKING: '[shadeDexV3][staking] Action free staking',
  ACTION_FETCHING_HISTORIES: '[shadeDexV3][staking] Action update fetching histories',
  ACTION_FETCHED_HISTORIES: '[shadeDexV3][staking] Action update fetched histories',
  ACTION_UPDATE_HISTORIES: '[shadeDexV3][staking] Action update histories',
  ACTION_SET_HISTORIES_KEY: '[shadeDexV3][staking] Action set histories key',
  ACTION_UPDATE_FETCHING_POOL: '[shadeDexV3][staking] Action update fetching pool',
  ACTION_SET_POOL: '[shadeDexV3][staking] Action set pool',
} as const
