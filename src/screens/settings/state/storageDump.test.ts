/*
 * Pins down what a dump of the phone's storage holds and what a restore may touch. Most tests fill
 * an in-memory store, restore a dump over it and compare everything that is stored afterwards.
 * Main-network keychains, the old wallet's slots and the salt have rules of their own, which
 * depend on what the phone held before.
 */
import { memoryStore } from '@/platform/testing/keyValueStore'
import { chunkedStorage } from '@/services/chunkedStorage'
import { buildDump, parseDump, restoreDump } from './storageDump'

const SALT = 'default-wallet-salt'
const IS_SECURE = 'SUPPORT_EXPORT_SECURE_STORAGE_KEY'

type Entries = Record<string, string>

/**
 * Writes into the map directly, past the store's methods, so that filling the phone is no write of
 * the code under test.
 */
const phoneWith = (entries: Entries) => {
  memoryStore.reset()
  for (const [key, text] of Object.entries(entries)) memoryStore.entries.set(key, text)
}
const stored = () => Object.fromEntries(memoryStore.entries)
const restore = (dump: Entries) => restoreDump(new Map(Object.entries(dump)))

test.each([
  '$mainnet-master-alice',
  '$mainnet-wallet-backups-0',
  '$mainnet-spare-wallet-clone',
  '$testnet-master-alice-cached-spare',
  'Wallet',
  'Wallet-part0',
  'Wallet_Clone-part-new1',
  'unsettled-cached-testnet-key',
  'persist:unShield',
  'streamline',
  '$payments-in-doubt',
  '$PROVIDE_REPORTS',
  '$PROVIDE_TXS',
  'PRODUCT_LIST_KEY',
  'testnet_PRODUCT_LIST_KEY',
  '$account_qrcode',
  'walletconnect',
  '$device_id',
  'USER_OBJECT_KEY',
  'testnet_USER_OBJECT_KEY',
])('%s is not dumped, and no restore removes, replaces or brings it', async key => {
  phoneWith({ [key]: 'own' })
  expect(await buildDump()).toBe('[]')
  // Three ways to go wrong: a dump without the key must not remove the phone's own, one with it
  // must not replace it, and on an empty phone it must not appear.
  await restore({ a: '1' })
  await restore({ a: '1', [key]: 'foreign' })
  expect(stored()).toEqual({ a: '1', [key]: 'own' })
  phoneWith({})
  await restore({ [key]: 'foreign' })
  expect(stored()).toEqual({})
})

test('a dump is compact, in the store’s order, and brings a long value back', async () => {
  phoneWith({ Wallet2: '"w"', '$testnet-master-alice': '' })
  expect(await buildDump()).toBe('[{"key":"Wallet2","data":"\\"w\\""},{"key":"$testnet-master-alice","data":""}]')
  // Long enough for `chunkedStorage` to split it: two parts and an entry under the key itself, as
  // the list of keys below shows.
  const long = 'x'.repeat(2_000_001)
  await chunkedStorage.setItem('long', long)
  const dump = parseDump(await buildDump())!
  // `newer` isn't in the dump and has to be gone after the restore, while `Wallet2` gets its
  // dumped value back.
  phoneWith({ newer: '1', Wallet2: 'other' })
  expect(await restoreDump(dump)).toBe(true)
  expect(Object.keys(stored())).toEqual(['Wallet2', '$testnet-master-alice', 'long-part0', 'long-part1', 'long'])
  expect((await chunkedStorage.getItem('long')) === long).toBe(true)
})

// Only the list without a prefix is kept. Its test-network twin is replaced by the dump's.
test('the main network’s list of keychains stays, also one that was set aside', async () => {
  const lists = { $master_key_list: 'own', '$master_key_list-unreadable-1': 'own' }
  phoneWith({ ...lists, testnet_$master_key_list: 'own' })
  await restore({ $master_key_list: 'foreign', testnet_$master_key_list: 'foreign' })
  expect(stored()).toEqual({ ...lists, testnet_$master_key_list: 'foreign' })
})

/**
 * The stored server list with one selected network, in the form the restore reads it.
 */
const on = (id: string) => ({ $servers: JSON.stringify([{ id, default: true }]) })
const slots = async () => [await chunkedStorage.getItem('Wallet'), await chunkedStorage.getItem('Wallet_Clone')]

// The phone always starts with 'wallet' in `Wallet` and 'clone' in `Wallet_Clone`; the last column
// is what the two hold afterwards. They trade places only when the restore crosses between the
// main network and a test one. A missing or unreadable selection counts as the main network, so
// from testnet it swaps them too.
test.each<[string, Entries, Entries, string[]]>([
  ['from the main network to a test one', on('mainnet'), on('testnet'), ['clone', 'wallet']],
  ['back to the main network', on('testnet'), on('mainnet'), ['clone', 'wallet']],
  ['without a selection', on('testnet'), { a: '1' }, ['clone', 'wallet']],
  ['with an unreadable selection', on('testnet'), { $servers: '{}' }, ['clone', 'wallet']],
  ['on the same network', on('mainnet'), on('mainnet'), ['wallet', 'clone']],
  ['between test networks', on('testnet'), on('beta'), ['wallet', 'clone']],
])('the main network’s old wallet stays with it in a restore %s', async (_, before, dump, after) => {
  phoneWith({ ...before, Wallet: 'wallet', Wallet_Clone: 'clone' })
  await restore(dump)
  expect(await slots()).toEqual(after)
})

test('an old wallet, also a long one, leaves its slot in the write that changes the network', async () => {
  const long = 'x'.repeat(2_000_001)
  phoneWith(on('mainnet'))
  await chunkedStorage.setItem('Wallet', long)
  // The store is cut off early in the restore. The new selection and the emptied `Wallet` must
  // both be there by then, so no break can leave the old wallet in its slot under the other
  // network.
  memoryStore.killAtWrite(2)
  await restore(on('testnet'))
  expect(stored()).toMatchObject(on('testnet'))
  expect((await slots()).map(text => text?.length)).toEqual([0, long.length])
  expect(await buildDump()).not.toMatch('Wallet')
})

const mainKey = { '$mainnet-master-alice': 'sealed' }
const own = { [SALT]: 'own', [IS_SECURE]: 'false' }
const foreign = { [SALT]: 'foreign', [IS_SECURE]: 'false' }

// The columns are the phone before, the dump, and the phone after. The salt and the entry that
// says where it lies move as a pair: when the dump brings no salt, its 'true' is ignored as well.
// A salt that comes without that entry is stored with 'false'.
test.each<[string, Entries, Entries, Entries]>([
  ['stays with main-network keychains', { ...mainKey, ...own }, foreign, { ...mainKey, ...own }],
  ['stays in the secure store', { ...mainKey, [IS_SECURE]: 'true' }, foreign, { ...mainKey, [IS_SECURE]: 'true' }],
  ['stays when the dump has none', own, { [IS_SECURE]: 'true' }, own],
  ['comes from the dump otherwise', { [IS_SECURE]: 'true' }, foreign, foreign],
  ['counts also when the dump doesn’t say where it lies', { [IS_SECURE]: 'true' }, { [SALT]: 'foreign' }, foreign],
])('the salt %s', async (_, before, dump, after) => {
  phoneWith(before)
  await restore(dump)
  expect(stored()).toEqual(after)
})

test.each(['$PIN', 'testnet_$PIN', '$IS_BACKEDUP_ACCOUNT'])(
  'beside main-network keychains no restore sets, changes or removes %s',
  async key => {
    // Both with and without a value of its own, since a restore must neither bring the key nor
    // replace it. The second restore, whose dump lacks the key, checks that it isn't removed.
    for (const before of [mainKey, { ...mainKey, [key]: 'own' }]) {
      phoneWith(before)
      await restore({ [key]: 'foreign' })
      expect(stored()).toEqual(before)
      await restore({ a: '1' })
      expect(stored()).toEqual({ ...before, a: '1' })
    }
    // Without main-network keychains the same key is ordinary, and the dump wins.
    phoneWith({ [key]: 'own' })
    await restore({ [key]: 'foreign' })
    expect(stored()).toEqual({ [key]: 'foreign' })
  },
)

// One bad entry spoils the whole dump, even beside a good one. An empty list is refused too,
// although `buildDump` gives just that when there is nothing to dump: a restore removes what its
// dump lacks.
test.each([
  '',
  'no JSON',
  '[]',
  '{}',
  '"a"',
  '[null]',
  '[{"key":"a","data":"1"},{"key":"b"}]',
  '[{"key":"a","data":null}]',
])('%j is no dump', text => expect(parseDump(text)).toBeUndefined())
