/** The app ends, or one write fails, at every single write of every change to keychains: no key is lost, none replaced. */
import { Wallet } from 'chain-sdk'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { chunkedStorage } from '@/services/chunkedStorage'
import { newPhone, settled, startApp, type App } from '../../testing/app'
import { listAccountSelector } from '../account/accountSelectors'
import { actionFetchCreateAccount } from '../account/actionFetchCreateAccount'
import { actionFetchImportAccount } from '../account/actionFetchImportAccount'
import { removeAccount } from '../account/removeAccount'
import { actionLoadDefaultWallet } from './actionLoadDefaultWallet'
import { actionLoadInitial } from './actionLoadInitial'
import { createMasterKey } from './createMasterKey'
import { importMasterKey } from './importMasterKey'
import { initMasterKey } from './initMasterKey'
import { initialMasterKeySelector, masterKeysSelector } from './masterKeySelectors'
import { removeMasterKey } from './removeMasterKey'
import { switchMasterKey } from './switchMasterKey'

// Writes made in the background belong to a change as well, so the harness replaces inBackground
// here, and each run is settled before its keys are compared.
jest.mock('@/utils/async/inBackground', () => require('../../testing/app'))

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const BOB = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'
const CAROL = 'zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong'

/** Private keys of the phrase's first two accounts. */
const accountsOf = async (phrase: string) => {
  // The import makes the account at index 0, and "Second" is at index 1.
  const wallet = await new Wallet().import(phrase, 'key', 'elsewhere', chunkedStorage)
  await wallet.createNewAccount('Second')
  return wallet.MasterAccount.child.map(account => account.getPrivateKey())
}

/** Every private key that can be used, and each keychain's name with its phrase. */
const keysIn = (app: App): string[] => {
  // Name and phrase form one string, so a keychain remade under its old name with another phrase
  // shows up as one key lost and one too many. A keychain that didn't open counts with its phrase
  // alone.
  const keys = masterKeysSelector(app.getState()).flatMap(key => [
    ...(key.isMasterless ? [] : [`${key.name}: ${key.mnemonic}`]),
    ...(key.wallet ? key.getAccounts(false).map(account => account.getPrivateKey()) : []),
  ])
  // An account may be in two keychains when a merge was cut off between adding and removing it. It
  // counts once.
  return [...new Set(keys)].sort()
}

/** A new run of the app. A first run that was cut off is repeated, as the user would. */
const restart = async (): Promise<App> => {
  const app = startApp()
  await app.dispatch(actionLoadInitial())
  // The same name and phrase can be used again because the first run stores its list last. A list
  // that can't be read looks empty here too, but then initMasterKey rejects on reading it and the
  // test fails.
  if (!initialMasterKeySelector(app.getState()).masterKeyList.length) {
    await app.dispatch(initMasterKey('alice', ALICE))
    await settled()
  }
  await app.dispatch(actionLoadDefaultWallet())
  await settled()
  return app
}

/** Two keychains, and a masterless one with an account that belongs to a third phrase. */
const inUse = async () => {
  // On a new phone this restart makes alice itself, as no list is stored yet.
  const app = await restart()
  await app.dispatch(actionFetchCreateAccount({ accountName: 'Second' }))
  await settled()
  await app.dispatch(importMasterKey({ name: 'bob', mnemonic: BOB }))
  await settled()
  await app.dispatch(actionFetchImportAccount({ accountName: 'Anon', privateKey: (await accountsOf(CAROL))[1]! }))
  await settled()
  return keysIn(app)
}

/**
 * Leaves a wallet under 'Wallet', where initMasterKey looks for an old installation, and no
 * keychain list. The keys returned must turn up in the masterless keychain.
 */
const fromBeforeKeychains = async () => {
  const wallet = Object.assign(new Wallet(), { Storage: chunkedStorage })
  await wallet.init(CONSTANT_CONFIGS.PASSPHRASE_WALLET_DEFAULT, chunkedStorage, 'Wallet')
  return wallet.MasterAccount.child.map(account => account.getPrivateKey())
}

/**
 * The accounts listed are those of the keychain in use, so alice has to be in use first. The
 * writes of that switch are among those cut off.
 */
const removeSecond = async (app: App) => {
  await app.dispatch(switchMasterKey('alice'))
  await settled()
  await app.dispatch(removeAccount(listAccountSelector(app.getState())[1]!))
}

beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation()
  newPhone()
})

type Step = (app: App) => Promise<unknown>

// A row holds a title, a preparation that returns the keys usable before the change, and the steps
// of the change in order.
test.each<[string, () => Promise<string[]>, ...Step[]]>([
  ['the first run', async () => [], app => app.dispatch(initMasterKey('alice', ALICE))],
  ['the first run on an old installation', fromBeforeKeychains, app => app.dispatch(initMasterKey('alice', ALICE))],
  ['a new keychain', inUse, app => app.dispatch(createMasterKey({ name: 'carol', mnemonic: CAROL }))],
  [
    'an import that takes in a masterless account',
    inUse,
    app => app.dispatch(importMasterKey({ name: 'carol', mnemonic: CAROL })),
  ],
  ['a removed keychain', inUse, app => app.dispatch(removeMasterKey('bob'))],
  [
    'a keychain removed and imported at once',
    inUse,
    app => app.dispatch(removeMasterKey('bob')),
    app => app.dispatch(importMasterKey({ name: 'bob', mnemonic: BOB })),
  ],
  ['a switch', inUse, app => app.dispatch(switchMasterKey('alice', 'Second'))],
  ['a new account', inUse, app => app.dispatch(actionFetchCreateAccount({ accountName: 'Third' }))],
  ['a removed account', inUse, removeSecond],
  [
    'an imported private key',
    inUse,
    async app =>
      app.dispatch(actionFetchImportAccount({ accountName: 'New', privateKey: (await accountsOf(CAROL))[0]! })),
  ],
])('%s', async (_, prepare, ...steps) => {
  const before = await prepare()
  const stored = new Map(memoryStore.entries)
  const startAgain = () => {
    memoryStore.entries.clear()
    for (const [key, value] of stored) memoryStore.entries.set(key, value)
    // Without a stored list the change under test is the first run itself, and restart would
    // already have made it.
    return stored.has('$master_key_list') ? restart() : startApp()
  }

  const undisturbed = await startAgain()
  // No write has the number Infinity, so this run goes through undisturbed and gives the number of
  // writes to try.
  memoryStore.killAtWrite(Infinity)
  // What is left of these keys was there after each step, so no cut may lose it. When bob is
  // removed and imported again, his keys drop out after the first step and stay out, although they
  // are in `after`.
  let kept = before
  for (const step of steps) {
    await step(undisturbed)
    const keys = keysIn(undisturbed)
    kept = kept.filter(key => keys.includes(key))
  }
  await settled()
  const { writes } = memoryStore
  const after = keysIn(undisturbed)
  expect(writes).toBeGreaterThan(0)

  // One write more than there are: without any trouble.
  for (const trouble of ['killAtWrite', 'failAtWrite'] as const) {
    for (let write = 1; write <= writes + 1; write += 1) {
      const app = await startAgain()
      memoryStore[trouble](write)
      let isDone = true
      // A step that rejects ends the sequence, as later steps build on it. Only when all have
      // resolved was the change reported as done.
      for (const step of steps)
        if (isDone)
          isDone = await step(app).then(
            () => true,
            () => false,
          )
      await settled()
      const left = keysIn(await restart())
      const place = `${trouble} ${write} of ${writes}`
      // A change reported as done must be there in full after a restart; one that failed may be
      // half made, but must leave the keys in `kept`. The place is compared along with them so
      // that a failure names the write.
      expect([place, left]).toEqual([place, expect.arrayContaining(isDone ? after : kept)])
      // The other direction: no key may appear that was in neither state, such as one of a
      // keychain made anew with another phrase.
      expect([place, [...before, ...after]]).toEqual([place, expect.arrayContaining(left)])
    }
  }
})
