import { MAX_FEE_PER_TX } from './fees'

/** The three activities of the older exchange's liquidity. A title is also what the store knows its activity by. */
export const HEADER_TABS = { Add: 'Contribute', Remove: 'Remove', Withdraw: 'Withdraw' } as const

/** Where each activity's record lies in the slice. */
export const INPUT_FIELDS = { ADD_POOL: 'addPool', REMOVE_POOL: 'removePool', WITHDRAW: 'withDraw' } as const

export const TRANSACTION_FEE = MAX_FEE_PER_TX
/** A contribution takes a transaction for each coin. */
export const USER_FEES = MAX_FEE_PER_TX + MAX_FEE_PER_TX

/** Of one half of a contribution. */
export const LIQUIDITY_STATUS = {
  WAITING: 'waiting',
  MATCHED: 'matched',
  MATCHED_N_RETURNED: 'matchedNReturned',
  REFUND: 'refund',
  FAIL: 'fail',
} as const

export const LIQUIDITY_STATUS_MESSAGE = {
  PENDING: 'Pending',
  SUCCESSFUL: 'Successful',
  REFUNDED: 'Refunded',
  PART_REFUNFED: 'part-refunded',
  FAILED: 'Fail',
  WAITING: 'Waiting',
} as const

export const SHARE_FIELD = { WITHDRAW_SHARE: 'share', WITHDRAW_FEE_SHARE: 'shareFee' } as const

export const waitForUpdate = (accountName: string) => `Please wait a few minutes for your ${accountName} to update`

const contribution = {
  subTitle: 'Provide',
  successTitle: 'Liquidity contributed',
  successDesc: 'Please wait a few minutes for your\nadded liquidity to display.\nThanks for providing privacy.',
  tab: HEADER_TABS.Add,
} as const

export const LIQUIDITY_TITLES = {
  ADD_POOL: { title: 'Add liquidity', ...contribution },
  CREATE_POOL: { title: 'Create liquidity', ...contribution },
  REMOVE_POOL: {
    title: 'Remove liquidity',
    subTitle: 'Remove',
    successTitle: 'Liquidity removed',
    successDesc: waitForUpdate,
    tab: HEADER_TABS.Remove,
  },
  WITHDRAW_FEE: {
    title: 'Withdraw fee',
    subTitle: 'Withdraw',
    successTitle: 'Liquidity withdrawn',
    successDesc: waitForUpdate,
    tab: HEADER_TABS.Withdraw,
  },
} as const
