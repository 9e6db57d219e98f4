import { ACCOUNT_CONSTANT } from 'chain-sdk/src/constants'

/** The network fee of one transaction, in base units of QIV. */
export const MAX_FEE_PER_TX = ACCOUNT_CONSTANT.MAX_FEE_PER_TX

/** The network fee of one trade on the older exchange, in base units of QIV. */
export const MAX_DEX_FEE = MAX_FEE_PER_TX

/** In base units of QIV. */
export const DEFAULT_FEE_PER_KB = 1
export const DEFAULT_FEE_PER_KB_HUMAN_AMOUNT = 0.000000001

/** In kilobytes. */
export const MAX_TX_SIZE = 10
