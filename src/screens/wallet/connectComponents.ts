/*
 * Loading this module fills two shared objects, `defaultAccount` and `walletAccess`, with this
 * folder's selectors and account functions. It exports nothing, so it has to be imported for its
 * effect before a shared component uses either object.
 */
import accountServices from '@/services/wallet/accountServices'
import { defaultAccount } from '@/utils/defaultAccount'
import { walletAccess } from '@/utils/walletAccess'
import { defaultAccountSelector } from './account/accountSelectors'
import { listAllMasterKeyAccounts } from './masterKey/masterKeySelectors'
import { switchMasterKey } from './masterKey/switchMasterKey'
import { walletSelector } from './state/walletSlice'

// Shared components stand below this folder and reach the wallets through these two doors.
defaultAccount.of = defaultAccountSelector
// Filled in place, so modules that already hold `walletAccess` see the members too; `satisfies`
// stops the build when a required one is left out.
Object.assign(walletAccess, {
  walletSelector,
  listAllMasterKeyAccounts,
  switchMasterKey,
  getAccountName: accountServices.getAccountName,
  getProgressTx: accountServices.getProgressTx,
  resetProgressTx: accountServices.resetProgressTx,
  getDebugMessage: accountServices.getDebugMessage,
} satisfies typeof walletAccess)
