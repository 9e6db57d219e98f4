/** The secure store has lost the salt, and the user chose to go on. */
import { spareKey, Wallet } from 'chain-sdk'
import { shownAlerts } from '@/platform/testing/alert'
import { keyValueStore, memoryStore } from '@/platform/testing/keyValueStore'
import { memorySecrets } from '@/platform/testing/secureStore'
import { chunkedStorage } from '@/services/chunkedStorage'
import { leaveSecureStore, SALT_KEY } from '@/services/wallet/walletSalt'
import { validateName } from '../../components/master-key-form/masterKeyChecks'
import { readStoredBackups } from '../../restore-keys/storedBackups'
import { accountNames, newPhone, settled, startApp } from '../../testing/app'
import { actionFetchImportAccount } from '../account/actionFetchImportAccount'
import { collectBackup } from '../backup/collectBackup'
import { importMasterKey } from './importMasterKey'
import { initMasterKey } from './initMasterKey'
import { loadAllMasterKeys } from './loadAllMasterKeys'
import { masterKeysSelector, masterlessWalletSelector } from './masterKeySelectors'
import { removeMasterKey } from './removeMasterKey'

jest.mock('@/utils/async/inBackground', () => require('../../testing/app'))

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const BOB = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'
const LIST = '$master_key_list'
const MASTERLESS = '$mainnet-master-masterless'
/**
 * The place of the first wallet set aside from there; its spare copy moves along under spareKey of
 * the same name.
 */
const ASIDE = `${MASTERLESS}-unreadable-1`

const { entries } = memoryStore
let privateKey: string
let salt: string
let locked: string

/**
 * loadAllMasterKeys keeps a keychain that doesn't open in the list, so a test can go on where
 * actionLoadDefaultWallet would reject for want of a usable one.
 */
const restart = async () => {
  const app = startApp()
  await app.dispatch(loadAllMasterKeys())
  return app
}

beforeEach(async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  newPhone()
  // Emptied in place, because the alert mock goes on adding to this same array.
  shownAlerts.length = 0
  privateKey = (await new Wallet().import(BOB, 'key', 'x', chunkedStorage)).MasterAccount.child[0]!.getPrivateKey()
  const app = startApp()
  await app.dispatch(initMasterKey('Alice', ALICE))
  await app.dispatch(actionFetchImportAccount({ accountName: 'Mine', privateKey }))
  await settled()
  // Salt and locked text are taken once the import has settled and before the secrets are cleared.
  // The text is what a wallet set aside must still match, character for character.
  salt = memorySecrets.entries.get(SALT_KEY)!
  locked = entries.get(MASTERLESS)!
  memorySecrets.entries.clear()
  await leaveSecureStore()
})
afterEach(() => jest.restoreAllMocks())

test('the masterless keychain is set aside, the user is told once, and imports and backups work again', async () => {
  const app = startApp()
  // Two loads overlap on one wallet that can't be opened. If each set it aside by itself, the
  // second could move the new, empty wallet or alert the user again.
  await Promise.all([app.dispatch(loadAllMasterKeys()), app.dispatch(loadAllMasterKeys())])
  expect([entries.get(ASIDE), entries.get(spareKey(ASIDE))]).toEqual([locked, locked])

  // Alice's phrase comes back under another name, since her old one is refused, and only then is
  // the old entry removed.
  await app.dispatch(importMasterKey({ name: 'Again', mnemonic: ALICE }))
  await app.dispatch(actionFetchImportAccount({ accountName: 'Back', privateKey }))
  await app.dispatch(removeMasterKey('Alice'))
  await settled()
  expect((await app.dispatch(collectBackup()))?.missing).toEqual([])
  expect(accountNames(await restart())).toEqual({ Masterless: ['Back'], Again: ['Anon'] })
  // toMatchObject compares the length of arrays too, so this allows exactly one alert, the restart
  // just above included.
  expect(shownAlerts).toMatchObject([{ message: expect.stringContaining('Nothing was deleted') }])
})

test('so is a spare copy whose entry is gone', async () => {
  // With only the spare left, the wallet must not pass for missing: a new one made in its place
  // would overwrite the last copy.
  entries.delete(MASTERLESS)
  expect(masterlessWalletSelector((await restart()).getState())).toBeDefined()
  expect(entries.get(spareKey(ASIDE))).toBe(locked)
  expect(shownAlerts).toHaveLength(1)
})

test('so is one under its former name', async () => {
  // The locked wallet now lies under both names, and the list gives the former one. Each copy must
  // be set aside under its own name.
  entries.set('$mainnet-master-unlinked', locked)
  entries.set(LIST, entries.get(LIST)!.replace('"Masterless"', '"Unlinked"'))
  expect(masterlessWalletSelector((await restart()).getState())).toBeDefined()
  expect([entries.get(ASIDE), entries.get('$mainnet-master-unlinked-unreadable-1')]).toEqual([locked, locked])
})

test.each(['killAtWrite', 'failAtWrite'] as const)('%s: it is never lost on the way', async trouble => {
  // Each round starts from this copy, so write 4 is cut off on the same phone as write 1. The load
  // itself must not reject, and the restart after it has to finish what was begun.
  const stored = new Map(entries)
  for (let write = 1; write <= 6; write += 1) {
    entries.clear()
    stored.forEach((text, key) => entries.set(key, text))
    const app = startApp()
    memoryStore[trouble](write)
    await app.dispatch(loadAllMasterKeys())
    expect(masterlessWalletSelector((await restart()).getState())).toBeDefined()
    expect(entries.get(ASIDE)).toBe(locked)
  }
})

test('failed reads set nothing aside, also where only the secure store’s salt opens it', async () => {
  memorySecrets.entries.set(SALT_KEY, salt)
  // Taken before the spy is set: the mock would call itself if it went through keyValueStore.
  const { getItem } = keyValueStore
  // Two reads fail, as many reads apart as an attempt may take.
  for (let first = 1; first <= 3; first += 1) {
    for (let second = first + 1; second <= 8; second += 1) {
      // An earlier round may have saved the wallet anew, locked with another salt, so both copies
      // are put back.
      for (const key of [MASTERLESS, spareKey(MASTERLESS)]) entries.set(key, locked)
      let reads = 0
      jest.spyOn(keyValueStore, 'getItem').mockImplementation(async key => {
        // Only reads of the entry itself are counted, as the key is compared first. With 1 and 4,
        // its first and fourth reads throw while the spare stays readable, and neither failure may
        // pass for a wallet that can't be unlocked.
        if (key === MASTERLESS && [first, second].includes((reads += 1))) throw new Error('disk')
        return getItem(key)
      })
      await restart()
      expect([first, second, entries.has(ASIDE)]).toEqual([first, second, false])
    }
  }
})

test('Restore shows its keys when the secure store answers again, and each phrase once', async () => {
  const app = await restart()
  await app.dispatch(importMasterKey({ name: 'Again', mnemonic: ALICE }))
  await settled()
  const masterKeys = [{ name: 'Again', mnemonic: ALICE }]
  // Alice and Again hold the same phrase, which is listed once. The wallet set aside can't be
  // opened without the old salt, so it adds nothing yet.
  expect(await readStoredBackups()).toMatchObject({ masterKeys, masterless: [] })
  memorySecrets.entries.set(SALT_KEY, salt)
  expect(await readStoredBackups()).toMatchObject({ masterKeys, masterless: [{ accountName: 'Mine', privateKey }] })
})

test('the old name is refused with the reason, wherever it is checked', async () => {
  const reason = /is kept. Please choose another name/
  const app = await restart()
  // Lower case is refused as well, since both spellings lead to the same storage name.
  expect(() => validateName('alice', masterKeysSelector(app.getState()))).toThrow(reason)
  await expect(app.dispatch(importMasterKey({ name: 'Alice', mnemonic: ALICE }))).rejects.toThrow(reason)
  // Without a list this is a first start, so initMasterKey gets past its check for keychains, and
  // the name must be refused for the data still stored under it.
  entries.delete(LIST)
  await expect(startApp().dispatch(initMasterKey('Alice', ALICE))).rejects.toThrow(reason)
})
