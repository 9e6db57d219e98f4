/*
 * Derives the wallet key through a first start, restarts and failures of either store, and checks
 * that it stays the same unless the user agrees to a new one. Both stores are in-memory fakes that
 * are emptied before each test, and `start` imitates a restart by dropping the caches. Module
 * variables outlive such a restart, so a declined question stays declined for the tests that
 * follow.
 */
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { pressAlertButton, shownAlerts } from '@/platform/testing/alert'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { memorySecrets, secureStore } from '@/platform/testing/secureStore'
import { clearAllCaches } from '@/services/memoryCache'
import { passphraseService } from './passphraseService'

const SALT = 'default-wallet-salt'
const OUTCOME = 'SUPPORT_EXPORT_SECURE_STORAGE_KEY'
const { getPassphrase, getAesKeyFromSalt } = passphraseService
const password = CONSTANT_CONFIGS.PASSPHRASE_WALLET_DEFAULT

/** The key as the app gets it after it was started anew. */
const start = async () => {
  clearAllCaches()
  return (await getPassphrase()).aesKey
}

beforeEach(() => {
  memoryStore.reset()
  memorySecrets.entries.clear()
  memorySecrets.available = true
  memorySecrets.error = undefined
})
afterEach(() => jest.restoreAllMocks())

test('the key of a given salt never changes: stored wallets open with nothing else', async () => {
  expect(password).toHaveLength(12)
  // A fixed vector: a derivation that gives another key for the same salt and password would lock
  // every stored wallet.
  expect(await getAesKeyFromSalt({ salt: '00112233445566778899aabbccddeeff', password })).toBe(
    'a5dbf03bfcce104b33d5bb40b0c9c049',
  )
  await expect(getAesKeyFromSalt({ salt: null, password })).rejects.toThrow('getAesKeyFromSalt-salt')
})

// `secure` tells where the salt must end up. When the write of the outcome fails, the salt already
// lies in the secure store, so the next start finds it there and records "true".
test.each<[string, { secure: boolean }, () => void]>([
  ['no trouble', { secure: true }, () => {}],
  ['no secure store, as in a browser', { secure: false }, () => (memorySecrets.available = false)],
  ['a secure store that fails once', { secure: false }, () => (memorySecrets.error = new Error('locked'))],
  [
    'a secure store that forgets',
    { secure: false },
    () => jest.spyOn(secureStore, 'getSecret').mockResolvedValue(null),
  ],
  [
    'a secure store that mixes up',
    { secure: false },
    () => jest.spyOn(secureStore, 'getSecret').mockResolvedValueOnce(null).mockResolvedValueOnce('ab'.repeat(16)),
  ],
  ['a full phone at the first write', { secure: true }, () => memoryStore.failAtWrite(1)],
  ['a kill at the first write', { secure: true }, () => memoryStore.killAtWrite(1)],
  ['a kill at the second write', { secure: true }, () => memoryStore.killAtWrite(2)],
])('first start with %s: all keys that the app ever gets are the same', async (_trouble, { secure }, begin) => {
  begin()
  // Both requests run at once and must not make a salt each. Rows with a failing write may reject,
  // hence `allSettled`.
  const keys = await Promise.allSettled([start(), getPassphrase().then(({ aesKey }) => aesKey)])

  jest.restoreAllMocks()
  memoryStore.restart()
  Object.assign(memorySecrets, { available: true, error: undefined })
  const later = await start()
  expect(later).toMatch(/^[\da-f]{32}$/)
  expect(await start()).toBe(later)
  // A rejected request gave out no key, so its row compares true with true; a fulfilled one must
  // match the later key.
  for (const key of keys) expect(key.status === 'rejected' || key.value).toBe(key.status === 'rejected' || later)

  expect(memoryStore.entries.get(OUTCOME)).toBe(String(secure))
  const salt = secure ? memorySecrets.entries.get(SALT) : memoryStore.entries.get(SALT)
  expect(await getAesKeyFromSalt({ salt, password })).toBe(later)
})

test('a salt that the secure store has lost is replaced only when the user says so', async () => {
  const first = await start()
  const salt = memorySecrets.entries.get(SALT)!
  memorySecrets.entries.clear()
  // A copy, since the steps below change the store's own map.
  const stored = new Map(memoryStore.entries)

  const answer = async (button: string) => {
    // The question appears only after several asynchronous reads, so this polls for it, up to 1000
    // times.
    for (let i = 0; !shownAlerts.length && i < 1000; i++) await new Promise(resolve => setTimeout(resolve, 1))
    pressAlertButton(button)
  }
  const [key] = await Promise.all([start(), answer('Go on')])
  expect(key).not.toBe(first)
  expect(await start()).toBe(key)

  // Wallets from before open again if the secure store does.
  memorySecrets.entries.set(SALT, salt)
  // The outcome is now "false", so the salt that came back is ignored for the key in force and
  // serves only `getSecurePassphrase`.
  expect(await start()).toBe(key)
  expect((await passphraseService.getSecurePassphrase())?.aesKey).toBe(first)

  // Back to the state in which the outcome says "true" while the secure store is empty.
  memoryStore.entries.clear()
  stored.forEach((value, name) => memoryStore.entries.set(name, value))
  memorySecrets.entries.clear()
  // The expectation is attached before the answer, so that the rejection finds a handler.
  const refused = expect(start()).rejects.toMatchObject({ name: 'SALT_LOST' })
  await answer('Not now')
  await refused
  // A second question would leave this start waiting, as nobody presses a button here.
  await expect(start()).rejects.toMatchObject({ name: 'SALT_LOST' }) // without asking for every keychain
  expect(memoryStore.entries).toEqual(stored)
  expect(memorySecrets.entries.size).toBe(0)
})
