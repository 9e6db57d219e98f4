/**
 * A single shared block time, typed as the read-only literal 40.
 */
export const CONSTANTS_CHAINS = { BLOCK_TIME: 40 } as const
