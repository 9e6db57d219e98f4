import { exchangeMessages } from './exchangeMessages'

export { OLDER_BIG_COINS as BIG_COINS } from '@/constants/bigCoins'
export { QIV_ID } from '@/constants/tokenIds'

/** The older exchange's table of the same texts as `dexConstants` has, but for one. */
export const MESSAGES = {
  ...exchangeMessages,
  SHARE_INSUFFICIENT: 'Your share is insufficient.',
} as const

export const MAX_SHADEDEX_TRADE_STEPS = 4

/** Safety factor on quotes from outside exchanges. */
export const MIN_PERCENT = 0.99

/** Page size of the history lists. */
export const LIMIT = 100
