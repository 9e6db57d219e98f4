/**
 * Fixed names, texts and timings shared by the staking screens. Each amount form is a form name
 * with the name of its one field, and `as const` keeps them as literal types.
 */
export const formConfigsInvest = { formName: 'FORM_INVEST', input: 'input' } as const
export const formConfigsWithdrawInvest = { formName: 'FORM_WITHDRAW_INVEST', input: 'input' } as const
export const formConfigsWithdrawReward = { formName: 'FORM_WITHDRAW_REWARD', input: 'input' } as const

/**
 * Wide strings rather than the literals above, so that code taking this type works with each of
 * the three forms.
 */
export interface AmountFormConfigs {
  formName: string
  input: string
}

export const TABS = {
  ROOT_ID: 'staking-home',
  TAB_COINS: 'staking-coins',
  TAB_PORTFOLIO: 'staking-portfolio',
} as const

/** Milliseconds from a screen's opening to its loads, which would make the transition stutter. */
export const LOAD_DELAY = 300

export const STAKING_MESSAGES = {
  staking: 'Stake',
  withdraw: 'Withdraw',
  selectCoin: 'Select coin',
  // The one entry to be called: "AAA" gives "Withdraw AAA".
  withdrawSymbol: (symbol: string) => `Withdraw ${symbol}`,
  orderReview: 'Order preview',
  reward: 'Reward',
  histories: 'Histories',
  history: 'History',
  portfolio: 'Portfolio',
  listCoins: 'Coins',
  stakeMore: 'Stake more',
  stakeNow: 'Stake now',
  withdrawReward: 'Withdraw reward',
  withdrawStaking: 'Withdraw stake',
  waitNFT: 'Waiting tickets...',
  cantWithdraw: "You don't have any spare tickets to make this transaction. Wait for one to free up, or mint another.",
  noStakes: "You aren't staking any coins right now. Browse the list and find a yield you like.",
} as const
