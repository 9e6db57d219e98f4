import { bytesToHex } from '@noble/hashes/utils.js'
import { Validator } from 'chain-sdk'
import { randomBytes } from '@/platform/random'
import { secureStore } from '@/platform/secureStore'
import { chunkedStorage } from '@/services/chunkedStorage'
import { getAesKeyFromSalt } from './aesKey'

// The salt is the one secret that opens all stored wallets. It lies in the secure store, or in the key-value store
// where that one doesn't work. Which of the two is decided once, and a salt is never replaced: either would lock
// every wallet.

/** The same name in both stores. */
export const SALT_KEY = 'default-wallet-salt'
/** Whether the salt lies in the secure store. */
export const OUTCOME_KEY = 'SUPPORT_EXPORT_SECURE_STORAGE_KEY'

/** The secure store held the salt once and doesn't any more, for instance on a phone restored from a backup. */
export class SaltLostError extends Error {
  override name = 'SALT_LOST'

  constructor() {
    super(
      'This phone no longer holds the secret that opens your keychains. Import them again from their recovery phrases.',
    )
  }
}

const newSalt = () => bytesToHex(randomBytes(16))

const recordOutcome = async (works: boolean): Promise<boolean> => {
  await chunkedStorage.setItem(OUTCOME_KEY, JSON.stringify(works))
  return works
}

interface SecureStoreTest {
  /** Name of the salt. The test makes the real one. */
  accessKey: string
  password: string
}

/** Whether the secure store gives back what it was given. */
const testSecureStore = async ({ accessKey, password }: SecureStoreTest): Promise<boolean> => {
  let salt = await secureStore.getSecret(accessKey)
  if (!salt) {
    salt = newSalt()
    await secureStore.setSecret(accessKey, salt)
  }
  const readAgain = await secureStore.getSecret(accessKey)
  if (!readAgain) return false
  return (await getAesKeyFromSalt({ salt, password })) === (await getAesKeyFromSalt({ salt: readAgain, password }))
}

/**
 * Whether the salt lies in the secure store. A key-value store that fails rejects: to go on with the other salt would
 * write wallets that don't open at the next start.
 */
export const isSaltSecure = async (test: SecureStoreTest): Promise<boolean> => {
  const outcome = await chunkedStorage.getItem(OUTCOME_KEY)
  if (outcome === 'true' || outcome === 'false') return outcome === 'true'
  new Validator('checkSupportSecureStore-accessKey', test.accessKey).required().string()
  new Validator('checkSupportSecureStore-password', test.password).required().string()

  // The secure store failed at an earlier start, and wallets were written with this salt since.
  if (await chunkedStorage.getItem(test.accessKey)) return recordOutcome(false).catch(() => false)

  const works = await testSecureStore(test).catch(() => undefined)
  return works === undefined ? false : recordOutcome(works)
}

/** As `isSaltSecure`; every failure counts as "no". */
export const checkSupportSecureStore = (test: SecureStoreTest): Promise<boolean> =>
  isSaltSecure(test).catch(() => false)

export const readSecureSalt = async (): Promise<string> => {
  const salt = await secureStore.getSecret(SALT_KEY)
  if (!salt) throw new SaltLostError()
  return salt
}

/** The salt in the key-value store; made when there is none. */
export const readPlainSalt = async (): Promise<string> => {
  const stored = await chunkedStorage.getItem(SALT_KEY)
  if (stored) return stored // an empty one opens nothing
  const salt = newSalt()
  await chunkedStorage.setItem(SALT_KEY, salt)
  return salt
}

/** After the secure store lost the salt: from now on another one, in the key-value store, is in force. */
export const leaveSecureStore = async (): Promise<void> => {
  await readPlainSalt()
  await recordOutcome(false)
}
