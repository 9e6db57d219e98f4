/** Changes to keychains that overlap, as on a phone with a slow connection. */
import { Wallet } from 'chain-sdk'
import { userMessages } from '@/errors/userMessages'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { chunkedStorage } from '@/services/chunkedStorage'
import { accountServices } from '@/services/wallet/accountServices'
import { MasterKeyModel } from '../../models/MasterKeyModel'
import { accountNames, newPhone, settled, startApp, type App } from '../../testing/app'
import { listAccountSelector } from '../account/accountSelectors'
import { actionFetchCreateAccount } from '../account/actionFetchCreateAccount'
import { actionFetchImportAccount } from '../account/actionFetchImportAccount'
import { removeAccount } from '../account/removeAccount'
import { actionLoadDefaultWallet } from './actionLoadDefaultWallet'
import { createMasterKey } from './createMasterKey'
import { importMasterKey } from './importMasterKey'
import { initMasterKey } from './initMasterKey'
import { currentMasterKeySelector, masterKeysSelector } from './masterKeySelectors'
import { removeMasterKey } from './removeMasterKey'
import { switchMasterKey } from './switchMasterKey'

// The harness module takes the place of inBackground, so work that the thunks leave running goes
// through the module that also exports settled. Jest lifts this call above the imports, which is
// why the factory requires the module itself.
jest.mock('@/utils/async/inBackground', () => require('../../testing/app'))
// The chain can't be reached here, and a failed load of the tickets shows an error of its own.
jest.mock('../account/accessTickets', () => ({ actionSetNFTTokenData: () => async () => {} }))

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const BOB = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'
const CAROL = 'zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong'

/**
 * Checks made on the app this returns read what was stored, not what the earlier app still held in
 * its state. It rejects when no keychain can be used, so a test that lost them all fails here.
 */
const restart = async () => {
  const app = startApp()
  await app.dispatch(actionLoadDefaultWallet())
  await settled()
  return app
}

/**
 * Each import settles before the next begins, so keychains overlap only where a test makes them.
 */
const importAll = async (app: App, phrases: Record<string, string>) => {
  for (const [name, mnemonic] of Object.entries(phrases)) {
    await app.dispatch(importMasterKey({ name, mnemonic }))
    await settled()
  }
}

/**
 * Takes the lower-case storage name, 'alice' for "Alice". The spare copy has to go too, or the
 * keychain could still be opened from it.
 */
const damage = (name: string) => {
  for (const key of [`$mainnet-master-${name}`, `$mainnet-master-${name}-cached-spare`])
    memoryStore.entries.set(key, '')
}

const phrases = (app: App) =>
  masterKeysSelector(app.getState()).flatMap(key => (key.isMasterless ? [] : [key.mnemonic]))

beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation()
  jest.spyOn(userMessages, 'showError').mockImplementation()
  newPhone()
})
afterEach(() => jest.restoreAllMocks())

test('of two keychains made under one name the first stays', async () => {
  const app = startApp()
  // Both are dispatched before either is awaited. The second must find the list that the first
  // stored, and throw before it has written anything.
  const first = await Promise.allSettled([
    app.dispatch(initMasterKey('Alice', ALICE)),
    app.dispatch(initMasterKey('alice', BOB)),
  ])
  // Import and creation share addMasterKey. The names differ only in case and the phrases differ,
  // so it is the name alone that can cause the refusal.
  const next = await Promise.allSettled([
    app.dispatch(importMasterKey({ name: 'Carol', mnemonic: CAROL })),
    app.dispatch(createMasterKey({ name: 'CAROL', mnemonic: BOB })),
  ])
  await settled()
  expect([...first, ...next].map(({ status }) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled', 'rejected'])
  // BOB was the phrase of both refused attempts, so it must be missing after a restart.
  expect(phrases(await restart())).toEqual([ALICE, CAROL])
})

test('of a keychain’s last two accounts, removed at once, one stays', async () => {
  const app = startApp()
  await app.dispatch(initMasterKey('Alice', ALICE))
  await app.dispatch(actionFetchCreateAccount({ accountName: 'Second' }))
  await settled()
  // Both removals start while the list still holds two accounts. The first takes the older
  // account, so "Second" is the one that stays.
  const removals = await Promise.allSettled(
    listAccountSelector(app.getState()).map(one => app.dispatch(removeAccount(one))),
  )
  await settled()
  expect(removals.map(({ status }) => status)).toEqual(['fulfilled', 'rejected'])
  expect(accountNames(await restart()).Alice).toEqual(['Second'])
})

test('a keychain removed while the others open is not made anew', async () => {
  const app = startApp()
  await app.dispatch(initMasterKey('Alice', ALICE))
  await importAll(app, { Bob: BOB, Carol: CAROL })
  // Alice stays on the list without a wallet. findOpen passes over her, so each loadAllMasterKeys
  // tries to open her again and takes time over it.
  damage('alice')
  const next = await restart()
  // Bob and Carol both go below, which leaves this as the keychain that can be in use.
  await importAll(next, { Again: ALICE })
  const { loadWallet } = MasterKeyModel.prototype
  jest.spyOn(MasterKeyModel.prototype, 'loadWallet').mockImplementation(async function (this: MasterKeyModel) {
    await new Promise(resolve => setTimeout(resolve, 20))
    return loadWallet.call(this)
  })
  await next.dispatch(removeMasterKey('Bob'))
  // These 5 ms end before the 20 for which each loadWallet is held, so Carol goes while keychains
  // are still being opened.
  await new Promise(resolve => setTimeout(resolve, 5))
  await next.dispatch(removeMasterKey('Carol'))
  await settled()
  expect([...memoryStore.entries.keys()].filter(key => /bob|carol/.test(key))).toEqual([])
})

test.each([
  ['looks for', Wallet.prototype, 'hasCreatedAccount'],
  ['takes in', accountServices, 'importAccount'],
] as const)('a keychain removed while it %s a masterless account leaves that one where it was', async (_, of, step) => {
  const app = startApp()
  await app.dispatch(initMasterKey('Alice', ALICE))
  // Carol's phrase yields this account, so importing her keychain would move it out of the
  // masterless one. The name 'elsewhere' keeps this helper wallet out of the search for "carol" at
  // the end.
  const carol = await new Wallet().import(CAROL, 'key', 'elsewhere', chunkedStorage)
  const privateKey = (await carol.createNewAccount('Second')).getPrivateKey()
  await app.dispatch(actionFetchImportAccount({ accountName: 'Mine', privateKey }))
  await settled()
  let goOn = () => {}
  const isRemoved = new Promise<void>(resolve => (goOn = resolve))
  const work: (...args: never[]) => Promise<boolean> = of[step as never]
  // The real step runs first and only its result is held back, so the merge stops with that step's
  // effects already made.
  jest.spyOn(of, step as never).mockImplementation(async function (this: unknown, ...args: never[]) {
    const result = await work.apply(this, args)
    await isRemoved
    return result
  } as never)
  // The merge runs in the background, so this resolves although the merge is still held, and the
  // removal overtakes it.
  await app.dispatch(importMasterKey({ name: 'Carol', mnemonic: CAROL }))
  await app.dispatch(removeMasterKey('Carol'))
  goOn()
  await settled()
  expect(accountNames(await restart())).toEqual({ Alice: ['Anon'], Masterless: ['Mine'] })
  // A merge that goes on after the removal must not write Carol's wallet back.
  expect([...memoryStore.entries.keys()].filter(key => /carol/.test(key))).toEqual([])
})

test('the keychain in use is not removed when no other can take its place', async () => {
  const app = startApp()
  await app.dispatch(initMasterKey('Alice', ALICE))
  await importAll(app, { Bob: BOB })
  damage('alice')
  const next = await restart()
  // Alice can't be opened and the masterless keychain is empty, so nothing can replace Bob. Both
  // thunks resolve all the same: the user learns of the refusal through showError, whose count is
  // cleared after each.
  for (const change of [removeMasterKey('Bob'), switchMasterKey('Alice')]) {
    await next.dispatch(change)
    await settled()
    expect(currentMasterKeySelector(next.getState())?.name).toBe('Bob')
    expect(userMessages.showError).toHaveBeenCalledTimes(1)
    jest.mocked(userMessages.showError).mockClear()
  }
  // Alice is still listed, without accounts: a refused change leaves the stored list as it was.
  expect(accountNames(await restart())).toEqual({ Alice: [], Masterless: [], Bob: ['Anon'] })
})
