/**
 * Why the chain refuses a transaction. The codes travel to the wallet, which chooses its text by them:
 * "-1003: -1022" wait for the earlier transaction, "-1016" fee, "-1003: -1001" account, "-6008" time.
 */
export const RefusalCode = {
  malformed: '-1000',
  /** a coin is taken by a transaction that isn't confirmed yet */
  pendingCoin: '-1003: -1022',
  /** a coin was spent before */
  spentCoin: '-1003: -1023',
  unknownCoin: '-1003: -1024',
  /** wrong signature, or a coin of somebody else */
  account: '-1003: -1001',
  fee: '-1016',
  /** what goes in differs from what comes out */
  sums: '-1003: -1017',
  tooManyInputs: '-1003: -1018',
  time: '-6008',
  /** the service that is asked can't do it; the message says why */
  request: '-1100',
} as const

const PASSING: string[] = [RefusalCode.pendingCoin, RefusalCode.request]

/** The chain may take the same transaction a moment later. */
export const mayPass = (reason: string) => PASSING.includes(reason)

/** Part of the answer about a coin that an unconfirmed transaction already takes. */
export const REPLACEMENT_TEXT = 'Replacement or Cancel Tx Error'
