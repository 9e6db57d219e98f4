import { ErrorNumber } from 'chain-sdk'
import { genCode, TYPES } from '@/errors/codeString'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import type { MasterKeyModel } from '../../models/MasterKeyModel'
import { nameTakenError } from '../../models/nameTakenError'

type Keys = readonly Pick<MasterKeyModel, 'name' | 'mnemonic' | 'openError'>[]

/** Throws what is wrong with the name of a new master key beside those that there are, the masterless one included. */
export const validateName = (name: string, keys: Keys): void => {
  if (!/^[A-Za-z0-9]+$/.test(name)) throw new CustomError(ErrorCode.invalid_master_key_name)
  const namesake = keys.find(key => key.name.toLowerCase() === name.toLowerCase())
  if (namesake) throw nameTakenError({ isClosed: Boolean(namesake.openError) })
}

/** Throws when there is no phrase, or when a master key on this device has it already. */
export const validateMnemonicWithOtherKeys = (mnemonic: string, keys: Keys): void => {
  if (!mnemonic) throw new CustomError(ErrorCode.invalid_mnemonic)
  if (keys.some(key => key.mnemonic === mnemonic)) throw new CustomError(ErrorCode.duplicate_mnemonic)
}

const INPUT_FAULTS: readonly unknown[] = [
  ErrorCode.invalid_master_key_name,
  ErrorCode.master_key_name_existed,
  ErrorCode.invalid_mnemonic,
  ErrorCode.duplicate_mnemonic,
  genCode(TYPES.WEB_JS_ERROR, ErrorNumber.INVALID_PHRASE),
]

/** Whether a failure lies in the name or the phrase, so that another try with the same ones can't help. */
export const isInputFault = (failure: unknown): boolean =>
  INPUT_FAULTS.includes((failure as { code?: unknown } | null | undefined)?.code)
