import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import accountServices from '@/services/wallet/accountServices'
import type { Thunk } from '@/utils/store/state'
import { isSameName } from '../components/keychain-form/useAccountForm'
import type { MasterKeyModel } from '../models/MasterKeyModel'
import { findOwner } from '../state/account/findOwner'
import { masterlessKeyChainSelector, noMasterLessSelector } from '../state/master-key/masterKeySelectors'

const hasAccount = (key: MasterKeyModel | undefined, name: string): boolean =>
  !!key?.wallet?.MasterAccount.child.some(account => isSameName(account.name, name))

/**
 * Finds the master key whose phrase derives a private key; nothing when none does. Throws when the keychain that is to
 * take the key has another one of that name: accounts are found by their names.
 */
export const findKeychainFor =
  (privateKey: string, name: string): Thunk<Promise<MasterKeyModel | undefined>> =>
  async (_, getState) => {
    if (!accountServices.validatePrivateKey(privateKey)) throw new CustomError(ErrorCode.web_js_import_invalid_key_2)
    const owner = await findOwner(noMasterLessSelector(getState()), privateKey)
    if (hasAccount(owner, name)) throw new CustomError(ErrorCode.web_js_import_invalid_key_2)
    if (!owner && hasAccount(masterlessKeyChainSelector(getState()), name)) {
      throw new CustomError(ErrorCode.importAccount_existed)
    }
    return owner
  }
