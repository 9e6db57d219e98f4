import type { RootState } from './state'

export interface DefaultAccount {
  name?: string
  paymentAddress?: string
}

const none: DefaultAccount = {}

/**
 * The user's current account, for code that stands below the wallet's state. That state puts its own
 * selector in when it loads; until then there is no account.
 */
export const defaultAccount: { of: (state: RootState) => DefaultAccount } = { of: () => none }
