import { walletManager } from '@/services/wallet/walletManager'
import type { Thunk } from '@/utils/store/state'
import type { MasterKeyModel } from '../../models/MasterKeyModel'
import { masterlessKeyChainSelector, noMasterLessSelector } from '../master-key/masterKeySelectors'
import { buildBackupData, type BackedUpAccount, type BackupData } from './backupText'

export interface CollectedBackup extends BackupData {
  /** Names of the keychains that aren't in it, because they could not be opened. */
  missing: readonly string[]
}

/** Nothing when the keychain isn't open. */
const accountsOf = async (masterless: MasterKeyModel): Promise<readonly BackedUpAccount[] | undefined> => {
  try {
    return masterless.wallet && (await walletManager.loadListAccount(masterless.wallet))
  } catch {
    return undefined
  }
}

/** All phrases and private keys on this device, or the given accounts in place of the masterless ones. */
export const collectBackup =
  (listAccount: readonly BackedUpAccount[] = []): Thunk<Promise<CollectedBackup | undefined>> =>
  async (_dispatch, getState) => {
    const masterless = listAccount.length ? undefined : masterlessKeyChainSelector(getState())
    const accounts = masterless ? await accountsOf(masterless) : listAccount
    const masterKeys = noMasterLessSelector(getState())
    const data = buildBackupData(accounts, masterKeys)
    const missing = masterKeys.filter(({ name, mnemonic }) => name && !mnemonic).map(({ name }) => name)
    return data && { ...data, missing: accounts ? missing : [...missing, masterless!.name] }
  }
