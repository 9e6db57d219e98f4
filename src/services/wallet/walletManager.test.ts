/** Stored wallets and the backup of their account lists, over a real local network. */
import crypto from 'node:crypto'
import { newMnemonic } from 'chain-sdk'
import { startDevnet, type Devnet } from 'devnet'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { memorySecrets } from '@/platform/testing/secureStore'

let devnet: Devnet
/**
 * Only the types are imported at the top; the modules themselves are required once the local
 * network's address is known.
 */
let walletManager: typeof import('./walletManager').walletManager
let passphraseService: typeof import('./passphraseService').passphraseService
let clearAllCaches: () => void

beforeAll(async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  // Port 0 lets the system pick a free one, so the address is known only after the start.
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  process.env.EXPO_PUBLIC_LOCAL_NETWORK = devnet.url
  // Addresses are fixed when the app loads.
  ;({ walletManager } = require('./walletManager'))
  ;({ passphraseService } = require('./passphraseService'))
  ;({ clearAllCaches } = require('@/services/memoryCache'))
})
afterAll(() => devnet.close())
afterEach(() => devnet.controls.heal())

const NAME = '$mainnet-master-test'
const entry = () => memoryStore.entries.get(NAME)

test('a wallet is stored when it is saved, and opens with its key alone', async () => {
  const passphrase = await passphraseService.getPassphrase()
  const phrase = newMnemonic()
  const wallet = await walletManager.importWallet(phrase, NAME)
  // An import alone writes nothing, so a wallet that is given up before `saveWallet` leaves no
  // entry.
  expect(entry()).toBeUndefined()
  await walletManager.saveWallet(wallet)
  const stored = entry()

  expect(await walletManager.loadWallet(passphrase, NAME, 'Test')).toMatchObject({ Mnemonic: phrase, RootName: 'Test' })
  // Gives the failure's reason, or the wallet itself should it open, which then fails the
  // comparison.
  const reason = (key: typeof passphrase, name: string) =>
    walletManager.openWallet(key, name).catch(walletManager.openFailureOf)
  // This key isn't the one in force, so `openWallet` doesn't try the former key and the first
  // error stands.
  const wrong = { aesKey: '00'.repeat(16), password: 'wrong' }
  expect(await reason(wrong, NAME)).toBe('undecryptable')
  expect(await reason(passphrase, `${NAME}2`)).toBe('missing')
  memoryStore.readError = new Error('busy')
  expect(await reason(passphrase, NAME)).toBe('other')
  memoryStore.readError = undefined
  expect(await walletManager.loadWallet(wrong, NAME)).toBeFalsy()
  // None of the failed attempts may have touched the entry.
  expect(entry()).toBe(stored)
})

test('a wallet from before the secure store was given up opens, and moves to the key in force', async () => {
  memoryStore.reset()
  clearAllCaches()
  const { aesKey } = await passphraseService.getPassphrase()
  const { Mnemonic } = await walletManager.initWallet(NAME)

  // From here the salt is read from the key-value store. It has none after the reset, so a new one
  // is made, while the old salt stays in the secure store.
  memoryStore.entries.set('SUPPORT_EXPORT_SECURE_STORAGE_KEY', 'false')
  clearAllCaches()
  const inForce = await passphraseService.getPassphrase()
  expect(inForce.aesKey).not.toBe(aesKey)
  // The key in force fails first; the wallet then opens with the secure store's key and is saved
  // under the one in force.
  expect(await walletManager.loadWallet(inForce, NAME)).toMatchObject({ Mnemonic })
  // Without the old salt there is no former key left, so the next load succeeds only if the one
  // before really saved the wallet anew.
  memorySecrets.entries.clear()
  expect(await walletManager.loadWallet(inForce, NAME)).toMatchObject({ Mnemonic })
})

test('the backed-up list of a phrase loses nothing that another phone put there', async () => {
  const wallet = await walletManager.importWallet(newMnemonic(), NAME)
  const key = wallet.MasterAccount.getDeserializeInformation().PublicKeyCheckEncode
  const [first, savings, removed] = [
    { name: 'Anon', id: 0 },
    { name: 'Savings', id: 4 },
    { name: 'Removed', id: 7 },
  ]
  expect(await walletManager.getWalletAccounts(key)).toEqual([])
  // Stands for the other phone: this wallet was imported while the list was empty and doesn't know
  // the account with id 4.
  await walletManager.updateWalletAccounts(key, [first, savings, removed])

  wallet.deletedAccountIds = [removed.id]
  devnet.controls.fail({ path: '/api/hd-wallet', answer: { status: 500, body: {} } })
  // The failure comes back as a value, not as a rejection, so a caller has to look at the result.
  expect(await walletManager.storeWalletAccountIdsOnAPI(wallet)).toBeInstanceOf(Error)
  expect(await walletManager.getWalletAccounts(key)).toEqual([first, savings, removed])

  await walletManager.storeWalletAccountIdsOnAPI(wallet)
  // Only id 7, marked as deleted, is gone. Savings stays although this wallet lacks it: an account
  // missing here doesn't count as removed.
  expect(await walletManager.getWalletAccounts(key)).toEqual([first, savings])
})

test('the seed of a phrase is left to the platform', async () => {
  const pbkdf2 = jest.spyOn(crypto, 'pbkdf2')
  const phrase = newMnemonic()
  await walletManager.importWallet(phrase, NAME)
  // The phrase must turn up as the password of a native call, which shows that the function given
  // to `setPbkdf2` is in use. Other derivations may be recorded beside it.
  expect(pbkdf2.mock.calls.map(([password]) => password)).toContain(phrase)
  pbkdf2.mockRestore()
})
