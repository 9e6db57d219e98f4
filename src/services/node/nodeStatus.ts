/** Codes of a node's status word. */
export const DEVICE_STATUS = {
  CODE_UNKNOWN: -1,
  CODE_SYNCING: 1,
  CODE_START: 2,
  CODE_MINING: 3,
  CODE_STOP: 4,
  CODE_PENDING: 5,
  CODE_OFFLINE: -2,
} as const

/** From the mining status that a node's RPC gives to the word shown and its code. */
export const DATA_INFO: readonly { status: string; message: string; code: number }[] = [
  { status: 'ready', message: 'online', code: DEVICE_STATUS.CODE_START },
  { status: 'syncing', message: 'queueing', code: DEVICE_STATUS.CODE_SYNCING },
  { status: 'mining', message: 'earning', code: DEVICE_STATUS.CODE_MINING },
  { status: 'offline', message: 'online', code: DEVICE_STATUS.CODE_START },
  { status: 'pending', message: 'queueing', code: DEVICE_STATUS.CODE_PENDING },
  { status: 'notmining', message: 'online', code: DEVICE_STATUS.CODE_START },
  { status: 'waiting', message: 'queueing', code: DEVICE_STATUS.CODE_MINING },
]

export const VALIDATOR_STATUS = { WAITING: 'waiting', WORKING: 'committee' } as const

export type ValidatorStatus = (typeof VALIDATOR_STATUS)[keyof typeof VALIDATOR_STATUS]

/** A pending stake or unstake outlives this many look-ups that report an error. */
export const MAX_ERROR_COUNT = 5

/** The theme's `lightGrey1`, `orange`, `blue` and `green2`; the theme stands above the records. */
export const STATUS_COLORS = { idle: '#8C9C9D', unstaking: '#FF9500', working: '#25CDD6', staked: '#64A121' } as const
