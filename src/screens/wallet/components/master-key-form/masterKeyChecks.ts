import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import type { MasterKeyModel } from '../../models/MasterKeyModel'

type Keys = readonly Pick<MasterKeyModel, 'name' | 'mnemonic'>[]

/** Throws what is wrong with the name of a new master key beside those that there are, the masterless one included. */
export const validateName = (name: string, keys: Keys): void => {
  if (!/^[A-Za-z0-9]+$/.test(name)) throw new CustomError(ErrorCode.invalid_master_key_name)
  if (keys.some(key => key.name.toLowerCase() === name.toLowerCase())) {
    throw new CustomError(ErrorCode.master_key_name_existed)
  }
}

/** Throws when there is no phrase, or when a master key on this device has it already. */
export const validateMnemonicWithOtherKeys = (mnemonic: string, keys: Keys): void => {
  if (!mnemonic) throw new CustomError(ErrorCode.invalid_mnemonic)
  if (keys.some(key => key.mnemonic === mnemonic)) throw new CustomError(ErrorCode.duplicate_mnemonic)
}
