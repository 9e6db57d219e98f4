/** The app ends, or one write fails, at every write of a restore and of a clearing: every keychain still opens. */
import { Wallet } from 'chain-sdk'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { memorySecrets } from '@/platform/testing/secureStore'
import { actionFetchImportAccount } from '@/screens/wallet/state/account/actionFetchImportAccount'
import { actionLoadDefaultWallet } from '@/screens/wallet/state/master-key/actionLoadDefaultWallet'
import { actionLoadInitial } from '@/screens/wallet/state/master-key/actionLoadInitial'
import { importMasterKey } from '@/screens/wallet/state/master-key/importMasterKey'
import { initMasterKey } from '@/screens/wallet/state/master-key/initMasterKey'
import { masterKeysSelector, masterlessWalletSelector } from '@/screens/wallet/state/master-key/masterKeySelectors'
import { newPhone, settled, startApp, type App } from '@/screens/wallet/testing/app'
import { chunkedStorage } from '@/services/chunkedStorage'
import { Server } from '@/services/wallet/Server'
import { walletManager } from '@/services/wallet/walletManager'
import { startConfig } from '@/startConfig'
import { clearLocalData } from '../clear-history/clearLocalData'
import { removeCurrentMasterKey } from '../dev-tools/devToolActions'
import { buildDump, parseDump, restoreDump } from '../state/storageDump'

// The module is required inside the factory because Jest lifts this call above the imports, where
// nothing imported could be used yet.
jest.mock('@/utils/async/inBackground', () => require('@/screens/wallet/testing/app'))

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const BOB = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'
const CAROL = 'zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong'
const PASSWORD = CONSTANT_CONFIGS.PASSPHRASE_WALLET_DEFAULT

/**
 * A wallet that is missing gives undefined instead of throwing, so the comparison with the earlier
 * keys fails and shows which one was lost.
 */
const privateKeysOf = (wallet?: Wallet) => wallet?.MasterAccount.child.map(account => account.getPrivateKey())

/**
 * Starts a new app on whatever the store holds now, as after a real restart. The state may be read
 * only after both loads and the work they leave behind have settled.
 */
const restart = async (): Promise<App> => {
  const app = startApp()
  await app.dispatch(actionLoadInitial())
  await app.dispatch(actionLoadDefaultWallet())
  await settled()
  return app
}

/**
 * Collects what must survive: the name, phrase and private keys of the keychains, and the keys of
 * the older wallet that the password opens.
 */
const keysIn = async (app: App) => ({
  keychains: masterKeysSelector(app.getState()).map(key => [key.name, key.mnemonic, privateKeysOf(key.wallet)]),
  old: privateKeysOf(await walletManager.openWallet(PASSWORD)),
})

/**
 * Sets the flag and the default server together, so that both name the same network.
 */
const selectNetwork = async (id: string) => {
  startConfig.isMainnet = id === 'mainnet'
  await Server.setDefault((await Server.get()).find(server => server.id === id)!)
}

/** A phone without a secure store. Gives a dump from before its second keychain, whose name looks like a cache's. */
const inUse = async (): Promise<string> => {
  const app = startApp()
  await app.dispatch(initMasterKey('alice', ALICE))
  await settled()
  const olderDump = await buildDump()
  await app.dispatch(importMasterKey({ name: 'cached', mnemonic: BOB }))
  await settled()
  // Carol's wallet is imported just to get a private key from it; what the app receives is a lone
  // account without its phrase.
  const [privateKey] = privateKeysOf(await new Wallet().import(CAROL, 'key', 'elsewhere', chunkedStorage))!
  await app.dispatch(actionFetchImportAccount({ accountName: 'Gift', privateKey: privateKey! }))
  await settled()
  // Puts a wallet under the plain name "Wallet" next to the keychains; keysIn reads it as the old
  // one.
  await Object.assign(new Wallet(), { Network: 'mainnet' }).init(PASSWORD, chunkedStorage, 'Wallet')
  // A cache and a filler for the clearing to take, and an entry that the older dump lacks, so that
  // its restore has something to remove.
  for (const key of ['coins-cached', '$make-full-disk|1', 'newer']) memoryStore.entries.set(key, '1')
  return olderDump
}

beforeEach(async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  newPhone()
  memorySecrets.available = false
  await selectNetwork('mainnet')
})

/**
 * Well-formed enough for parseDump, which asks for string keys and data. Its names are those of
 * wallet entries, so taking one over in place of the phone's own would cost keys.
 */
const strangersDump = JSON.stringify(
  ['default-wallet-salt', '$master_key_list', '$mainnet-master-alice', 'Wallet'].map(key => ({ key, data: '[]' })),
)

test.each<[string, (app: App, olderDump: string) => Promise<unknown>]>([
  ['a restore of an older dump', (_, olderDump) => restoreDump(parseDump(olderDump)!)],
  ['a restore of a stranger’s dump', () => restoreDump(parseDump(strangersDump)!)],
  ['a clearing', app => app.dispatch(clearLocalData())],
])('%s', async (_, work) => {
  const olderDump = await inUse()
  const before = await keysIn(await restart())
  // Guards the comparisons below: without it they could pass on empty lists.
  expect(before.keychains).toHaveLength(3)
  const stored = new Map(memoryStore.entries)
  const runWith = async (trouble: 'killAtWrite' | 'failAtWrite', write: number) => {
    // A fresh copy for this run, since the run writes to the map and the next one has to start
    // from the same content.
    memoryStore.entries = new Map(stored)
    // The app starts before the trouble is set, so the numbered writes are those of the work and
    // not of the start.
    const app = await restart()
    memoryStore[trouble](write)
    // A rejection is expected when a write fails; what counts is the state of the keys afterwards.
    await work(app, olderDump).catch(() => undefined)
    // Read before the restart below, which may write on its own account.
    const { writes } = memoryStore
    // The trouble and the write number stand in both arrays so that a failing comparison names the
    // point of the cut.
    expect([trouble, write, await keysIn(await restart())]).toEqual([trouble, write, before])
    return writes
  }

  // The limit is never reached, so this run checks the undisturbed work and counts its writes. If
  // it counts 3, the loop makes six more runs: a kill and a failure at writes 1, 2 and 3.
  const writes = await runWith('killAtWrite', Infinity)
  expect(writes).toBeGreaterThan(1)
  for (let write = 1; write <= writes; write += 1) {
    await runWith('killAtWrite', write)
    await runWith('failAtWrite', write)
  }
})

test('a clearing takes caches, fillers and three kinds of history, and nothing else', async () => {
  await inUse()
  const app = await restart()
  // Near misses around the cache names. One or two words before "-cached" are taken, as in
  // "coins-cached" and "a-b-cached"; three words, no word, or "cached" in the middle are not.
  const others = { 'a-b-cached': '1', 'a-b-c-cached': '1', cached: '1', 'a-cached-b': '1', 'empty-cached': '' }
  for (const [key, text] of Object.entries(others)) memoryStore.entries.set(key, text)
  const gift = masterlessWalletSelector(app.getState())!.MasterAccount.child[0]!
  const history = [{}] as (typeof gift.txHistory)[string]
  gift.txHistory = { NormalTx: history, Other: history }
  const before = [...memoryStore.entries.keys()]

  await app.dispatch(clearLocalData())
  // The filter keeps the order in which the entries were stored, so the expected list has to
  // follow that order too.
  expect(before.filter(key => !memoryStore.entries.has(key))).toEqual([
    'coins-cached',
    '$make-full-disk|1',
    'a-b-cached',
  ])
  // The three cleared kinds end as empty lists even where there was none before, and a kind that
  // the clearing doesn't know keeps its items.
  expect(gift.txHistory).toEqual({ NormalTx: [], PrivacyTokenTx: [], CustomTokenTx: [], Other: history })
})

test('a clearing on a test network saves the main network’s wallets, and brings none of their keys into a dump', async () => {
  await inUse()
  await selectNetwork('testnet')
  // A copy, because the clearing changes the live map and the old texts are needed for comparison.
  const before = new Map(memoryStore.entries)
  await startApp().dispatch(clearLocalData())
  // A changed text under the same name is the sign that the wallet was saved again.
  for (const name of ['Wallet', '$mainnet-master-masterless']) {
    expect(memoryStore.entries.get(name)).not.toBe(before.get(name))
  }
  expect(await buildDump()).not.toMatch(/wallet-backups/)
})

test('removing the current master key takes its stored wallet alone', async () => {
  await inUse()
  const app = await restart()
  // Taken before the removal, while the keychain is still the active one.
  const name = masterKeysSelector(app.getState())
    .find(key => key.isActive)!
    .getStorageName()
  const before = [...memoryStore.entries.keys()]
  await app.dispatch(removeCurrentMasterKey())
  // The spare copy goes with the wallet. Sorting makes the result independent of the storing
  // order, and the plain name comes first as the prefix of the other.
  expect(before.filter(key => !memoryStore.entries.has(key)).sort()).toEqual([name, `${name}-cached-spare`])
})
