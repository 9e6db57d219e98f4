import { settingsSelector } from '../../system-settings/settingsSlice'
import accountSelector from '../../wallet/account/accountSelectors'
import { getDefaultAccountWalletSelector, isGettingBalance } from './coinLists'

/** The selector sets through which other features read coins and accounts. */
export { accountSelector, settingsSelector }
export { selectedPrivacySelector } from './coinLookup'
export { tokenSelector } from './tokenSelectors'
export const sharedSelector = { isGettingBalance, getDefaultAccountWalletSelector }
