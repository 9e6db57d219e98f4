/*
 * Creates an account in the wallet of the current keychain, with a flag in the store that is up
 * while it runs. Storing the account ids, switching to the new account and reloading the account
 * lists are started without waiting for them, so the caller may get the account before they are
 * done.
 */
import { storeWalletAccountIdsOnAPI } from '@/services/wallet/accountBackup'
import { AccountModel } from '@/services/wallet/AccountModel'
import accountServices from '@/services/wallet/accountServices'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { loadAllMasterKeyAccounts } from '../master-key/loadAllMasterKeyAccounts'
import { currentMasterKeySelector } from '../master-key/masterKeySelectors'
import { switchMasterKey } from '../master-key/switchMasterKey'
import { actionFetchedCreateAccount, actionFetchFailCreateAccount, actionFetchingCreateAccount } from './accountActions'
import { createAccountSelector } from './accountSelectors'

/** Adds an account to the current keychain and switches to it. Gives nothing when it did not start. */
export const actionFetchCreateAccount =
  ({ accountName }: { accountName: string }): Thunk<Promise<AccountModel | undefined>> =>
  async (dispatch, getState) => {
    // Right after a switch the store still holds the wallet of the keychain before.
    const key = currentMasterKeySelector(getState())
    const wallet = key?.wallet
    // No `await` lies between this check and the dispatch below, so two quick calls can't both
    // start.
    if (createAccountSelector(getState()) || !accountName || !wallet) return undefined
    dispatch(actionFetchingCreateAccount())
    try {
      const created = await accountServices.createAccount(accountName, wallet)
      const account = new AccountModel(accountServices.toSerializedAccountObj(created))
      if (!key.isMasterless) inBackground(storeWalletAccountIdsOnAPI(wallet))
      dispatch(actionFetchedCreateAccount())
      if (account.name) {
        inBackground(dispatch(switchMasterKey(key.name, account.name)), dispatch(loadAllMasterKeyAccounts()))
      }
      return account
    } catch (error) {
      // Lowers the flag; left up, it would make the check above turn down later calls.
      dispatch(actionFetchFailCreateAccount())
      throw error
    }
  }
