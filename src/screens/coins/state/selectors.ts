import { settingsSelector } from '@/screens/shell/state/system-settings/settingsSlice'
import accountSelector from '@/screens/wallet/state/account/accountSelectors'
import { getDefaultAccountWalletSelector, isGettingBalance } from './coinLists'

/** The selector sets through which other features read coins and accounts. */
export { accountSelector, settingsSelector }
export { selectedPrivacySelector } from './coinLookup'
export { tokenSelector } from './tokenSelectors'
export const sharedSelector = { isGettingBalance, getDefaultAccountWalletSelector }
