import type { WalletKey } from 'chain-sdk'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { alert } from '@/platform/alert'
import { cachePromise } from '@/services/memoryCache'
import { getAesKeyFromSalt } from './aesKey'
import {
  checkSupportSecureStore,
  isSaltSecure,
  leaveSecureStore,
  readPlainSalt,
  readSecureSalt,
  SALT_KEY,
  SaltLostError,
} from './walletSalt'

const CACHE_KEY = 'PASSPHRASE_WALLET_DEFAULT'

/** In practice as long as the app runs. */
const LIFETIME = 1_000_000_000

const keyOf = async (salt: string): Promise<WalletKey> => {
  const password = CONSTANT_CONFIGS.PASSPHRASE_WALLET_DEFAULT
  return { aesKey: await getAesKeyFromSalt({ salt, password }), password }
}

let hasDeclined = false

/** Asked once in a run: every keychain needs the key. */
const wantsToGoOn = (): Promise<boolean> =>
  hasDeclined
    ? Promise.resolve(false)
    : new Promise(answer => {
        const decline = () => {
          hasDeclined = true
          answer(false)
        }
        alert(
          'Your keychains can’t be opened',
          'This phone no longer holds the secret that they were locked with. That happens when a phone is restored ' +
            'from a backup. You can go on and import them again from their recovery phrases. Nothing is deleted.',
          [
            { text: 'Not now', style: 'cancel', onPress: decline },
            { text: 'Go on', onPress: () => answer(true) },
          ],
          { cancelable: false },
        )
      })

const readSalt = async (): Promise<string> => {
  const password = CONSTANT_CONFIGS.PASSPHRASE_WALLET_DEFAULT
  if (!(await isSaltSecure({ accessKey: SALT_KEY, password }))) return readPlainSalt()
  try {
    return await readSecureSalt()
  } catch (error) {
    if (!(error instanceof SaltLostError) || !(await wantsToGoOn())) throw error
    await leaveSecureStore()
    return readPlainSalt()
  }
}

/** After "Not now": for a user who has chosen something that needs the key. */
const askAgain = (): void => {
  hasDeclined = false
}

let deriving: Promise<WalletKey> | undefined

/** Two first requests at once must not make a salt each: all share the derivation under way. */
const getPassphraseNoCache = (): Promise<WalletKey> => {
  deriving ??= readSalt()
    .then(keyOf)
    .finally(() => {
      deriving = undefined
    })
  return deriving
}

/** What stored wallets are locked with. Never log it. */
const getPassphrase = (): Promise<WalletKey> => cachePromise(CACHE_KEY, getPassphraseNoCache, LIFETIME)

/** The key of the secure store's salt, for wallets from before that store was given up; nothing when it has none. */
const getSecurePassphrase = (): Promise<WalletKey | undefined> =>
  readSecureSalt()
    .then(keyOf)
    .catch(() => undefined)

export const passphraseService = {
  getAesKeyFromSalt,
  checkSupportSecureStore,
  getPassphraseNoCache,
  getPassphrase,
  getSecurePassphrase,
  askAgain,
}
