import { Validator } from 'chain-sdk'
import { pbkdf2Hex } from '@/platform/hash'

/**
 * Stored wallets open only with these values: never change one. The pass phrase is the same for everybody, so the
 * random salt is what protects a wallet; more rounds would only slow down the start.
 */
const DERIVATION = { iterations: 10_000, bits: 128, hash: 'sha256' } as const

export interface SaltedPassword {
  salt: string | null | undefined
  password: string
}

/** The key of stored wallets, 32 hex digits. A missing salt is refused: it would give every phone the same key. */
export const getAesKeyFromSalt = async ({ salt, password }: SaltedPassword): Promise<string> => {
  new Validator('getAesKeyFromSalt-salt', salt).required().string()
  new Validator('getAesKeyFromSalt-password', password).required().string()
  return pbkdf2Hex({ password, salt: salt!, ...DERIVATION })
}
