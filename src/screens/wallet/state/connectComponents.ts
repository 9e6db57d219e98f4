/*
 * Fills two shared objects with this folder's selectors and actions as a side effect of being
 * imported. It has no exports, so it must be loaded before anything calls through them.
 */
import accountServices from '@/services/wallet/accountServices'
import { defaultAccount } from '@/utils/store/defaultAccount'
import { walletAccess } from '@/utils/store/walletAccess'
import { defaultAccountSelector } from './account/accountSelectors'
import { listAllMasterKeyAccounts } from './master-key/masterKeySelectors'
import { switchMasterKey } from './master-key/switchMasterKey'
import { walletSelector } from './walletSlice'

// Shared components stand below this folder and reach the wallets through these two doors.
defaultAccount.of = defaultAccountSelector
// Filled in place, so modules that already imported the object see the members; `satisfies` makes
// a forgotten one a type error.
Object.assign(walletAccess, {
  walletSelector,
  listAllMasterKeyAccounts,
  switchMasterKey,
  getAccountName: accountServices.getAccountName,
  getProgressTx: accountServices.getProgressTx,
  resetProgressTx: accountServices.resetProgressTx,
  getDebugMessage: accountServices.getDebugMessage,
} satisfies typeof walletAccess)
