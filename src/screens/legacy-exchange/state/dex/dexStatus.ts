/** `UNSUCCESSFUL` and `REJECTED` are one text, and so one status. */
export const TRANSFER_STATUS = {
  PROCESSING: 'processing',
  PENDING: 'pending',
  SUCCESSFUL: 'successful',
  UNSUCCESSFUL: 'unsuccessful',
  INTERRUPTED: 'tap to try again',
  FAILED: 'failed',
  REFUNDED: 'refunded',
  PART_REFUNFED: 'part-refunded',
  REJECTED: 'unsuccessful',
  CANCELED: 'canceled',
} as const

const { PENDING, SUCCESSFUL, UNSUCCESSFUL, INTERRUPTED, REFUNDED, PART_REFUNFED, REJECTED, CANCELED } = TRANSFER_STATUS

type Statuses = readonly string[]

// By the number that the chain gives as a request's state.
export const TRADE_STATUS: Statuses = [PENDING, SUCCESSFUL, REFUNDED]
export const ADD_LIQUIDITY_STATUS: Statuses = [PENDING, PENDING, SUCCESSFUL, REFUNDED, PART_REFUNFED]
export const REMOVE_LIQUIDITY_STATUS: Statuses = [PENDING, SUCCESSFUL, REJECTED]

/** What a stored record keeps when it is loaded. Any other status is found out again. */
export const NOT_CHANGE_STATUS: Statuses = [SUCCESSFUL, REFUNDED, UNSUCCESSFUL, INTERRUPTED, REJECTED, CANCELED]
/** These too are found out again, until so many checks have said "unsuccessful". */
export const RETRY_STATUS: Statuses = [UNSUCCESSFUL, INTERRUPTED]
export const MAX_ERROR_TRIED = 10
