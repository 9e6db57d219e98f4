import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { storeWalletAccountIdsOnAPI } from '@/services/wallet/accountBackup'
import accountServices from '@/services/wallet/accountServices'
import { passphraseService } from '@/services/wallet/passphraseService'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { loadAllMasterKeyAccounts } from '../master-key/loadAllMasterKeyAccounts'
import { masterlessKeyChainSelector, noMasterLessSelector } from '../master-key/masterKeySelectors'
import { switchMasterKey } from '../master-key/switchMasterKey'
import { actionFetchedImportAccount, actionFetchFailImportAccount, actionFetchingImportAccount } from './accountActions'
import { importAccountSelector } from './accountSelectors'
import { findOwner } from './findOwner'

interface ImportedAccount {
  accountName: string
  privateKey: string
}

/**
 * Adds an account by its private key, to the keychain whose phrase derives it or else to the masterless one, and
 * switches to it. Gives nothing when it did not start.
 */
export const actionFetchImportAccount =
  ({ accountName, privateKey }: ImportedAccount): Thunk<Promise<true | undefined>> =>
  async (dispatch, getState) => {
    if (importAccountSelector(getState()) || !accountName || !privateKey) return undefined
    dispatch(actionFetchingImportAccount())
    try {
      const { aesKey } = await passphraseService.getPassphrase()
      const owner = await findOwner(noMasterLessSelector(getState()), privateKey)
      const key = owner ?? masterlessKeyChainSelector(getState())
      if (!key?.wallet)
        throw new Error('The keychain for imported keys could not be opened. Please restart the app and try again.')
      // Accounts are found by name, and it may be another keychain than the one on the screen.
      if (key.wallet.getAccountIndexByName(accountName) >= 0) throw new CustomError(ErrorCode.importAccount_existed)
      const isImported = await accountServices.importAccount(privateKey, accountName, aesKey, key.wallet)
      if (!isImported) throw new Error('Import keychain error')
      if (owner) inBackground(storeWalletAccountIdsOnAPI(key.wallet))
      inBackground(dispatch(switchMasterKey(key.name, accountName)))
      dispatch(actionFetchedImportAccount())
      inBackground(dispatch(loadAllMasterKeyAccounts()))
      return true
    } catch (error) {
      dispatch(actionFetchFailImportAccount())
      throw error
    }
  }
