import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { chunkedStorage } from '@/services/chunkedStorage'
import { walletManager } from '@/services/wallet/walletManager'
import type { Thunk } from '@/utils/store/state'
import { isMasterlessName, MasterKeyModel, openStoredWallet } from '../../models/MasterKeyModel'
import { isBeingRemoved } from './keyRemoval'
import { masterKeysSelector } from './masterKeySelectors'

const isTaken = async (name: string, mnemonic?: string): Promise<boolean> => {
  const storageName = MasterKeyModel.getStorageName(name)
  if (isBeingRemoved(storageName) || (await chunkedStorage.getItem(storageName)) === null) return false
  try {
    const stored = await openStoredWallet(name)
    return stored?.Mnemonic !== mnemonic
  } catch (error) {
    if (walletManager.openFailureOf(error) === 'undecryptable') return true
    throw error
  }
}

/**
 * Rejects a name under which a new keychain would be stored over another one: of the list, of an earlier list, or the
 * masterless one. The same phrase may be stored again, so that a failed attempt can be repeated. Ask as soon as a name
 * is chosen: after the user wrote down the phrase it is too late.
 */
export const refuseTakenName =
  (name: string, mnemonic?: string): Thunk<Promise<void>> =>
  async (_, getState) => {
    const storageName = MasterKeyModel.getStorageName(name)
    const isListed = masterKeysSelector(getState()).some(key => key.getStorageName() === storageName)
    if (isMasterlessName(name) || isListed || (await isTaken(name, mnemonic))) {
      throw new CustomError(ErrorCode.master_key_name_existed)
    }
  }
