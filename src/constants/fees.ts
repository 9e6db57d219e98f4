/** The network fee of one transaction, in base units of QIV. */
export const MAX_FEE_PER_TX = 100

/** The network fee of one trade on the older exchange, in base units of QIV. */
export const MAX_DEX_FEE = 100

/** In base units of QIV. */
export const DEFAULT_FEE_PER_KB = 1
export const DEFAULT_FEE_PER_KB_HUMAN_AMOUNT = 0.000000001

/** In kilobytes. */
export const MAX_TX_SIZE = 10
