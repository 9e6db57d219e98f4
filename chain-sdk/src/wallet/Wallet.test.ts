/*
 * Runs wallets against a store in memory and checks that a phrase leads to fixed keys, that stored
 * text opens again or fails with a reason, and that cut-off saves, removals and refusals lose no
 * account. The helpers build a new `Wallet` on each call, so a reopened wallet knows only what
 * `storage` holds. Between saving and opening, the tests delete, damage or cut off entries in that
 * store. The store and the random source are replaced before each test, so no test depends on what
 * another left.
 */
import cloneDeep from 'lodash/cloneDeep'
import { MemoryStorage, type CutOff } from '../testing/memoryStorage'
import { repeatableRandom } from '../testing/random'
import { Wallet } from './Wallet'

const KEY = { aesKey: '00112233445566778899aabbccddeeff', password: 'pass phrase!' }
const NAME = '$testnet-master-alice'
const PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

const empty = (storage: MemoryStorage, name = NAME) =>
  Object.assign(new Wallet(), { Storage: storage, Name: name, RootName: 'alice' })
const open = (storage: MemoryStorage, name = NAME) => empty(storage, name).loadWallet(KEY)
/**
 * Stores nothing by itself: a test that wants entries must call `save` afterwards.
 */
const imported = (storage: MemoryStorage, phrase = PHRASE, name = NAME) =>
  empty(storage).import(phrase, KEY.aesKey, name, storage)
/**
 * Unlike `imported`, this writes to the store at once, so it rejects where the name has an entry
 * already.
 */
const made = (storage: MemoryStorage, name = NAME) => empty(storage).init(KEY.aesKey, storage, name)
const names = (wallet: Wallet) => wallet.MasterAccount.child.map(({ name }) => name)

let storage: MemoryStorage
beforeEach(() => {
  storage = new MemoryStorage()
  // The source counts its calls, so wallets made within one test get different keys, while each
  // test starts again from the same bytes.
  Wallet.RandomBytesFunc = repeatableRandom()
})

test('a phrase gives the same accounts everywhere', async () => {
  const wallet = await imported(storage)
  expect(storage.entries.size).toBe(0)
  await wallet.createNewAccount('second')
  await wallet.save()
  const elsewhere = await imported(new MemoryStorage())
  await elsewhere.createNewAccount('other name')
  // Only ids and private keys are compared, because the second account has another name in each
  // wallet and a name must not influence the keys.
  const keys = async (of: Wallet) => (await of.listAccount()).map(({ ID, PrivateKey }) => ({ ID, PrivateKey }))
  expect(await keys(elsewhere)).toEqual(await keys(wallet))
  expect(await keys(await open(storage))).toEqual(await keys(wallet))
  // Fixed for ever: another value here means that nobody finds his coins again.
  expect((await wallet.listAccount())[0]).toMatchInlineSnapshot(`
{
  "AccountName": "Anon",
  "BLSPublicKey": "AEm9YT7hVywMTCcRwcovmUUAwG2zjzHwLD5dNnErXuxXMk2VpdBHb5qNJpjs8LwTPyWK4vbw",
  "ID": 0,
  "OTAKey": "4KWohjSnxUaw4eohDi5gs3fs79sJUtur92cyuA3ZJtSTFgi83zzA94FfPWZYYaC3bCUk4vB9iP5UK5gWaGhDLNCdSyzuFy",
  "PaymentAddress": "12b3BYUCgqKFUNGSwfqSVaNJRAsTraKWiGEFXPSNFcEoPfKgommGJ1jitirKdRVm2w9jD9vfb3NgVzv1Vib3Lu23whRG7qV",
  "PaymentAddressV1": "3AXivtcishhHw4ZrrTetfvku9dbfsqyktVi1ZLvgqngQrhrgX5jTu9NXKeoqdxBgZ5sGRzYdaUqGf5BRWqwvAYxnRAfyVL",
  "PrivateKey": "Die6f8fi4qXUu7H1dYELIDC6sLRsKUtPtRzrDRa6y7xLAK7t83112Xr",
  "PublicKey": "bf7f953b4697638ce50859f154086cfc34df1d6bc6d73319781a2f3cecd33e6a",
  "PublicKeyBytes": "191,127,149,59,70,151,99,140,229,8,89,241,84,8,108,252,52,223,29,107,198,215,51,25,120,26,47,60,236,211,62,106",
  "PublicKeyCheckEncode": "E7odPMce4YRa3JfhQ3pSuKWRs1NNJZw4CEJ3Jm2EHnpFeMw3hu",
  "ReadonlyKey": "3k2GKK2kv697Vrgn35sHmVDP8PjVBNSoWmAVjFV85LZS4FztnReTbg5jkL6eWBtJXXJfuzwmpaVwvJTdi9cvBLd21djugp",
  "ValidatorKey": "F17pp3V4zGAvjrrT1TKCwCuTn5kgEMrjUwfjbiKzkAFrixBBdU",
  "accountName": "Anon",
  "name": "Anon",
}
`)
  expect(wallet.MasterAccount.getDeserializeInformation()).toMatchInlineSnapshot(`
{
  "PublicKeyCheckEncode": "D8nUPPT33trcUhKJFHKsdWXSqE5nJFNmECksaxnLshL8LvAzsi",
}
`)
})

describe('opening', () => {
  // Saves under any secret and returns the text of the main entry, which tests compare with or
  // damage later.
  const stored = async (secret: string) => {
    await (await imported(storage)).save(secret)
    return storage.entries.get(NAME)!
  }

  test.each([
    ['a key record', KEY, KEY.aesKey],
    ['a key record, entry written with the pass phrase', KEY, KEY.password],
    ['the pass phrase alone', KEY.password, KEY.password],
  ])('%s opens it', async (_, key, secret) => {
    await stored(secret)
    const wallet = await empty(storage).loadWallet(key)
    expect(names(wallet)).toEqual(['Anon'])
    await wallet.save()
    // Whatever it was written with before, it is now written with the key that the app uses.
    const next = typeof key === 'string' ? key : key.aesKey
    // Opened with the single key, not with the record: the record also holds the pass phrase and
    // would hide an entry that is still written with it.
    expect(names(await empty(storage).loadWallet(next))).toEqual(['Anon'])
  })

  // Both copies are edited, since one intact copy is enough to open the wallet. The entries are
  // read when the returned function runs, so a wallet must be stored before that.
  const damage = (edit: (text: string) => string) => async () => {
    for (const key of [NAME, `${NAME}-cached-spare`]) storage.entries.set(key, edit(storage.entries.get(key)!))
  }
  test.each<[string, () => Promise<unknown>, string]>([
    ['missing', async () => storage.entries.clear(), 'missing'],
    ['another key', () => stored('another key'), 'undecryptable'],
    ['damaged', damage(text => text.replace(/A/g, 'B')), 'undecryptable'],
    ['cut off', damage(text => text.slice(0, 300)), 'undecryptable'],
    ['unreadable storage', async () => (storage.getItem = () => Promise.reject(new Error('disk'))), 'other'],
  ])('%s: no wallet, the reason, and the entry as it was', async (_, prepare, detail) => {
    await stored(KEY.aesKey)
    await prepare()
    // A copy of the map, because `entries` itself changes in place and would then be compared with
    // itself.
    const before = new Map(storage.entries)
    await expect(open(storage)).rejects.toMatchObject({ name: 'WEB_JS_ERROR', detail })
    expect(storage.entries).toEqual(before)
  })

  test('a wallet that did not open is never saved', async () => {
    const before = await stored('another key')
    const wallet = empty(storage)
    await wallet.loadWallet(KEY).catch(() => {})
    // The key given here is a usable one; the refusal comes from the failed load. Otherwise an
    // empty wallet could replace accounts that another key still opens.
    await expect(wallet.save(KEY.aesKey)).rejects.toThrow('Only an open wallet')
    expect(storage.entries.get(NAME)).toBe(before)
  })

  test('one damaged or missing copy does no harm', async () => {
    const text = await stored(KEY.aesKey)
    storage.entries.set(NAME, text.replace(/A/g, 'B'))
    expect(names(await open(storage))).toEqual(['Anon'])
    storage.entries.delete(NAME)
    expect(names(await open(storage))).toEqual(['Anon'])
    // The open above has already put the deleted main entry back from the spare one, so `init`
    // finds a stored wallet and must not replace it.
    await expect(made(storage)).rejects.toThrow('already stored')
  })

  test('a missing copy is made up for, where the store takes it; one that only reads as empty is left alone', async () => {
    const text = await stored(KEY.aesKey)
    // Each row gives what the main entry holds before opening, which write is cut off, and what
    // the entry holds afterwards. In the first row the repairing write fails, and the wallet must
    // open all the same.
    for (const [left, writes, after] of [
      [undefined, 1, undefined],
      [undefined, Infinity, text],
      ['', Infinity, ''],
    ] as const) {
      if (left === undefined) storage.entries.delete(NAME)
      else storage.entries.set(NAME, left)
      // Also sets the count back to 0, so 1 means the first write of this opening. `Infinity` is
      // never reached and lifts the cut of the row before.
      storage.cutAt(writes)
      expect(names(await open(storage))).toEqual(['Anon'])
      expect([storage.entries.get(NAME), storage.entries.get(`${NAME}-cached-spare`)]).toEqual([after, text])
    }
  })

  test('a wallet that is removed while it opens stays removed', async () => {
    // Each round lets the opening run for one more microtask before the removal starts, from 0 to
    // 29, so that the removal falls between different steps of it. With the main entry gone, the
    // opening has a copy to write back, and that write must not bring the wallet back after its
    // removal.
    for (let steps = 0; steps < 30; steps += 1) {
      await stored(KEY.aesKey)
      storage.entries.delete(NAME)
      const opening = open(storage).catch(() => {})
      for (let step = 0; step < steps; step += 1) await Promise.resolve()
      await empty(storage).clearWalletStorage({ key: NAME })
      await opening
      // `steps` is part of the comparison so that a failure shows which timing caused it.
      expect([steps, [...storage.entries.keys()].filter(key => key.startsWith(NAME))]).toEqual([steps, []])
    }
  })
})

test('a new wallet never replaces an entry', async () => {
  // An empty text counts as an entry, too: only a key that is absent from the store is free.
  for (const entry of ['', 'anything']) {
    storage.entries.set(NAME, entry)
    const wallet = empty(storage)
    await expect(wallet.init(KEY.aesKey, storage, NAME)).rejects.toThrow('already stored')
    expect([storage.entries.get(NAME), wallet.Name]).toEqual([entry, ''])
  }
  storage.entries.clear()
  const results = await Promise.allSettled([made(storage), made(storage)])
  // Sorted because either call may win; what matters is that exactly one does.
  expect(results.map(({ status }) => status).sort()).toEqual(['fulfilled', 'rejected'])
})

test.each<CutOff>(['not written', 'half written', 'emptied'])(
  'saves that are cut off at any write (%s) leave the old or the new wallet',
  async how => {
    // The masterless keychain writes its backup with every new account, so each save has four writes.
    const name = '$testnet-master-masterless'
    const first = await made(storage, name)
    let held = names(first)
    for (let round = 0; round < 12; round += 1) {
      // Each round starts from what the last one left, and is cut one write later. In every other one only the spare
      // copy is there.
      if (round % 2) {
        // The last cut may have left the spare copy old or damaged. Saving first renews both
        // copies, so the spare one can then stand alone.
        await (await open(storage, name)).save()
        storage.entries.delete(name)
      }
      const wallet = await open(storage, name)
      const added = `account ${round}`
      await wallet.createNewAccount(added)
      // Round 7 gives 7 % 5 + 1 = 3, so its third write is cut. Rounds 4 and 9 give 5, which is
      // past the four writes, so those saves succeed. Rounds five apart share a cut but differ in
      // parity, so cuts 1 to 5 each run both with and without the deleted main entry.
      storage.cutAt((round % 5) + 1, how)
      const saved = await wallet.save().then(
        () => true,
        () => false,
      )
      storage.restart()
      const after = names(await open(storage, name))
      // The earlier accounts must be there in the same order. The new one may be there or not,
      // since a save that fails may have stored it already; only a save that reported success must
      // have kept it.
      expect(after.filter(name => name !== added)).toEqual(held)
      if (saved) expect(after).toContain(added)
      held = after
      const [backup] = await Object.assign(new Wallet(), { Storage: storage }).getListStorageBackup(KEY)
      // The backup may hold more than the wallet, as an account can reach it in a save that is cut
      // off later, but it must never hold less.
      expect(backup!.accounts.map(({ accountName }) => accountName)).toEqual(expect.arrayContaining(held))
    }
    // The two saves that are not cut off add two accounts to the first one, which makes at least
    // three. Fewer would mean that the loop tested nothing but failures.
    expect(held.length).toBeGreaterThan(2)
  },
)

describe('accounts', () => {
  test('a name or a key that is taken is refused', async () => {
    const wallet = await imported(storage)
    const second = await wallet.createNewAccount('second')
    // Comes from another wallet with a store of its own, so its key is valid but unknown to
    // `wallet`.
    const stranger = await (await made(new MemoryStorage())).createNewAccount('x')
    const key = stranger.getPrivateKey()
    await expect(wallet.createNewAccount('second')).rejects.toThrow('name already')
    await expect(wallet.createAccount('second')).rejects.toThrow('name already')
    await expect(wallet.importAccount(key, 'second')).rejects.toThrow('name already')
    await expect(wallet.importAccount(second.getPrivateKey(), 'third')).rejects.toMatchObject({
      code: 'WEB_JS_ERROR(-2001)',
    })
    await expect(wallet.importAccount(second.PaymentAddress, 'third')).rejects.toMatchObject({
      code: 'WEB_JS_ERROR(-2005)',
    })
    await expect(wallet.importAccount('abc', 'third')).rejects.toMatchObject({ code: 'WEB_JS_ERROR(-2)' })
    // The name "third" is still free after the refusals above, which shows that none of them added
    // anything.
    expect(await wallet.importAccount(key, 'third')).toEqual({ isImport: true })
    expect(names(wallet)).toEqual(['Anon', 'second', 'third'])
  })

  test('a key is known again by the phrase that made it', async () => {
    const wallet = await imported(storage)
    const second = await wallet.createNewAccount('second')
    expect(await wallet.removeAccount(second.getPrivateKey())).toBe(true)
    expect(await wallet.removeAccount(second.getPrivateKey())).toBe(false)
    expect(await wallet.hasCreatedAccount(second.getPrivateKey())).toBe(true)
    // `made` can use the same store and name here because the imported wallet was never saved.
    expect(await (await made(storage)).hasCreatedAccount(second.getPrivateKey())).toBe(false)
    // Imported into another wallet and pushed back by the app, it still carries its id.
    const other = await made(storage, '$testnet-master-masterless')
    await other.importAccount(second.getPrivateKey(), 'moved')
    // Position 0 holds the other wallet's own first account, so 1 is the moved one. Its id 1 comes
    // from the private key text, which carries the id along.
    wallet.MasterAccount.child.push(other.MasterAccount.child[1]!)
    expect((await wallet.listAccount()).map(({ ID, name }) => [ID, name])).toEqual([
      [0, 'Anon'],
      [1, 'moved'],
    ])
  })

  test('ids in use and deleted ids are skipped, backed-up ones come back under a free name', async () => {
    const wallet = await imported(storage)
    // Id 0 is in use and 1 and 2 count as deleted, which leaves 3. The next call names only 1 as
    // deleted, so it gets 2.
    expect((await wallet.createNewAccount('a', undefined, [1, 2])).ID).toBe(3)
    expect((await wallet.createNewAccount('b', undefined, [1])).ID).toBe(2)
    // The ids passed above held only for those calls, so 1 can come back. The name "b" is taken,
    // and the first free variant is "b1".
    expect((await wallet.importAccountWithId(1, 'b'))?.name).toBe('b1')
    expect(await wallet.importAccountWithId(1, 'c')).toBeUndefined()
    await expect(wallet.importAccountWithId(-1, 'c')).rejects.toThrow()
    expect(names(wallet)).toEqual(['Anon', 'a', 'b', 'b1'])
  })

  test('a shard is found, and each candidate is another account', async () => {
    const wallet = await imported(storage)
    for (const shard of [0, 5]) {
      const { key } = await wallet.createNewAccount(`shard ${shard}`, shard)
      expect(key.KeySet.PaymentAddress!.Pk.at(-1)! % 8).toBe(shard)
    }
    // Neither candidate is added, yet the second call must go on to another id. With the three
    // accounts in the wallet that makes five different keys; a search that started over would give
    // four.
    const candidates = [await wallet.createAccount('x', 0, [1]), await wallet.createAccount('x', 0, [1])]
    expect(new Set([...wallet.MasterAccount.child, ...candidates].map(({ PublicKey }) => PublicKey)).size).toBe(5)
    expect(names(wallet)).not.toContain('x')
  })
})

describe('backups', () => {
  // The default is evaluated at each call, so it is the store of the running test. No wallet has
  // to be open: storage and a key are enough.
  const backups = (on = storage) => Object.assign(new Wallet(), { Storage: on }).getListStorageBackup(KEY)

  test('everything that was ever saved can be restored, once', async () => {
    const wallet = await imported(storage)
    await wallet.save()
    // The same phrase is saved under a second name. The result below has one record for it, with
    // the later name.
    await Object.assign(await imported(storage, PHRASE, '$testnet-master-again'), { RootName: 'again' }).save()
    const masterless = await made(storage, '$testnet-master-masterless')
    const stranger = (await made(new MemoryStorage(), 'x')).MasterAccount.child[0]!.getPrivateKey()
    await masterless.importAccount(stranger, 'imported')
    await masterless.save()
    // The account is removed and the wallet saved again, yet its private key must still be in the
    // backup.
    await masterless.removeAccount(stranger)
    await masterless.save()
    for (const key of [NAME, '$testnet-master-again', '$testnet-master-masterless'])
      await wallet.clearWalletStorage({ key })
    expect(await backups()).toEqual([
      { name: 'again', mnemonic: PHRASE, isMasterless: false, accounts: [] },
      {
        name: 'Masterless',
        isMasterless: true,
        accounts: [expect.objectContaining({ accountName: 'Anon' }), { accountName: 'imported', privateKey: stranger }],
      },
    ])
  })

  test('records of another key stay, and nothing is readable without a key', async () => {
    await (await imported(storage)).save('an older key')
    await (await made(storage, 'b')).save()
    expect((await backups()).map(({ mnemonic }) => mnemonic)).not.toContain(PHRASE)
    const both = Object.assign(new Wallet(), { Storage: storage })
    // With both keys the two records can be read, so the later save under the newer key did not
    // drop the one it could not open.
    expect(await both.getListStorageBackup({ aesKey: KEY.aesKey, password: 'an older key' })).toHaveLength(2)
    expect([...storage.entries.values()].join()).not.toMatch(/legal|winner|PrivateKey/)
  })
})

test('the main network marks its secrets by their names', async () => {
  const wallet = Object.assign(new Wallet(), { Network: 'mainnet' })
  await wallet.init(KEY.aesKey, storage, '$mainnet-master-alice')
  // The name passed to `init` contains the word already, so this check matters for the other
  // entries that `init` writes.
  for (const key of storage.entries.keys()) expect(key).toContain('mainnet')
})

test('accounts survive a deep copy, keep secrets out of texts, and can be edited', async () => {
  const wallet = await imported(storage)
  const copy = cloneDeep(wallet)
  expect(copy.getAccountByName('Anon')!.getPrivateKey()).toBe(wallet.getAccountByName('Anon')!.getPrivateKey())
  await copy.createNewAccount('in the copy')
  expect(names(wallet)).toEqual(['Anon'])
  // Only the two names may appear, so a wallet or an account that ends up in a log or a stored
  // state doesn't take its keys along.
  expect(JSON.stringify({ wallet })).toBe('{"wallet":{"Name":"$testnet-master-alice","RootName":"alice"}}')
  expect(JSON.stringify(wallet.MasterAccount.child)).toBe('[{"name":"Anon"}]')
})

test('an account works against the services that its wallet has now, one without storage too', async () => {
  const wallet: Wallet = await imported(storage)
  wallet.Storage = undefined
  // The token changes after the account was created. The second round fails if the account keeps
  // the services it saw first.
  for (const AuthToken of ['first', 'renewed']) {
    Object.assign(wallet, { AuthToken })
    expect(wallet.getAccountByName('Anon')!.services.authToken).toBe(AuthToken)
  }
})

test('progress belongs to an account and can be reset for all', async () => {
  const wallet = await imported(storage)
  const [first, second] = [wallet.MasterAccount.child[0]!, await wallet.createNewAccount('second')]
  first.setProgressTx(100, 'Sent')
  second.setProgressTx(20, 'Choosing coins')
  expect([first.getProgressTx(), second.getProgressTx(), second.getDebugMessage()]).toEqual([100, 20, 'Choosing coins'])
  first.resetProgressTx()
  expect([first.getProgressTx(), first.getDebugMessage(), second.getProgressTx()]).toEqual([0, '', 20])
  Wallet.resetProgressTx()
  expect(second.getProgressTx()).toBe(0)
  // Progress must work again after the reset for all: it clears the values without blocking later
  // ones.
  second.setProgressTx(30, 'Signing')
  expect(second.getProgressTx()).toBe(30)
})
