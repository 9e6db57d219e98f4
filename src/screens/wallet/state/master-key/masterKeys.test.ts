/*
 * Tests the keychain actions from end to end, with an in-memory store and a simulated API service.
 * A test begins on a new phone, starts an app on it, dispatches actions and then looks at the
 * state or at the raw store entries. Starting another app on the same phone plays a restart, which
 * shows what was really stored. Much of the work goes on after an action resolves, so most steps
 * go through `run`, which waits for that too; tests about timing leave it out on purpose.
 */
import { Wallet } from 'chain-sdk'
import { userMessages } from '@/errors/userMessages'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { authApi } from '@/services/authApi'
import { chunkedStorage } from '@/services/chunkedStorage'
import { walletManager } from '@/services/wallet/walletManager'
import { startConfig } from '@/startConfig'
import { MasterKeyModel, openStoredWallet } from '../../models/MasterKeyModel'
import { readStoredBackups } from '../../restore-keys/storedBackups'
import { accountNames, apiService, newPhone, settled, startApp, type App } from '../../testing/app'
import { defaultAccountSelector, listAccountSelector } from '../account/accountSelectors'
import { actionFetchCreateAccount } from '../account/actionFetchCreateAccount'
import { actionFetchImportAccount } from '../account/actionFetchImportAccount'
import { removeAccount } from '../account/removeAccount'
import { reloadWallet } from '../reloadWallet'
import { walletSelector } from '../walletSlice'
import { actionLoadDefaultWallet, noKeychainOpensSelector } from './actionLoadDefaultWallet'
import { actionLeaveDamagedList, actionLoadInitial } from './actionLoadInitial'
import { createMasterKey } from './createMasterKey'
import { importMasterKey } from './importMasterKey'
import { initMasterKey } from './initMasterKey'
import { loadAllMasterKeys } from './loadAllMasterKeys'
import { currentMasterKeySelector, initialMasterKeySelector } from './masterKeySelectors'
import { makeMasterKey } from './newMasterKey'
import { refuseTakenName } from './refuseTakenName'
import { removeMasterKey } from './removeMasterKey'
import { switchMasterKey } from './switchMasterKey'

// Jest lifts this call above the imports, so the slice gets the test app's inBackground as well.
// The factory has to use require, since imported names are not ready when it runs.
jest.mock('@/utils/async/inBackground', () => require('../../testing/app'))
// The chain can't be reached here, and a failed load of the tickets shows an error of its own.
jest.mock('../account/accessTickets', () => ({ actionSetNFTTokenData: () => async () => {} }))

/**
 * Three different phrases, so that keychains made from them have different keys and a test can
 * tell from the phrase which wallet it has opened.
 */
const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const BOB = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'
const CAROL = 'zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong'
const LIST = '$master_key_list'
const NAME_EXISTS = { code: 'KNOWN_ERROR(-100)' }

/**
 * Opens a phrase outside the app, to get private keys from it or the public key that its backup is
 * filed under. Each call gives a separate wallet, so accounts added to one are not in another.
 */
const phraseWallet = (phrase: string) => new Wallet().import(phrase, 'key', 'elsewhere', chunkedStorage)

/** Keeps an account list for a phrase, as another phone would. */
const backUp = async (phrase: string, ...accounts: [name: string, id: number][]) => {
  const { PublicKeyCheckEncode } = (await phraseWallet(phrase)).MasterAccount.getDeserializeInformation()
  apiService.backups.set(
    PublicKeyCheckEncode,
    accounts.map(([Name, AccountID]) => ({ Name, AccountID })),
  )
  // Hands back a reader instead of the names, so that a test sees what the app has written to the
  // backup since.
  return () => apiService.backups.get(PublicKeyCheckEncode)?.map(({ Name }) => Name)
}

/**
 * The promise of an action covers only what the action awaits. settled() waits for the background
 * work as well, such as the list writes started by the reducer, so that checks don't run too
 * early.
 */
const run = async <Result>(work: Promise<Result>): Promise<Result> => {
  const result = await work
  await settled()
  return result
}

const firstRun = async () => {
  const app = startApp()
  await run(app.dispatch(initMasterKey('Alice', ALICE)))
  return app
}

/**
 * A new app has no state from the last one, so whatever it shows must come from the store.
 */
const restart = async () => {
  const app = startApp()
  await run(app.dispatch(actionLoadDefaultWallet()))
  return app
}

let showError: jest.SpyInstance
beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation()
  showError = jest.spyOn(userMessages, 'showError').mockImplementation()
  newPhone()
})

test('a first run leaves the keychain and an empty masterless one; no phrase lies on the phone in the clear', async () => {
  const app = await firstRun()
  expect(accountNames(app)).toEqual({ Alice: ['Anon'], Masterless: [] })
  expect(currentMasterKeySelector(app.getState())?.name).toBe('Alice')
  expect(JSON.parse(memoryStore.entries.get(LIST)!)).toEqual([
    { name: 'Alice', isActive: true, deletedAccountIds: [], isMasterless: false },
    { name: 'Masterless', isActive: false, deletedAccountIds: [], isMasterless: true },
  ])
  // Two words of the phrase are enough to look for: an entry that held it in the clear would
  // contain them. The next check does the same for the state, which could otherwise give the
  // phrase away when it is turned into text.
  for (const text of memoryStore.entries.values()) expect(text).not.toMatch(/legal|winner/)
  expect(JSON.stringify(app.getState().masterKey)).not.toMatch(/legal|winner|Dim4/)
})

test('a damaged history from before there were keychains holds up no first run', async () => {
  // The text is valid JSON but parses to null, so reading it succeeds and only the use of the
  // result can go wrong.
  memoryStore.entries.set('$DEX_HISTORY', 'null')
  expect(accountNames(await firstRun())).toEqual({ Alice: ['Anon'], Masterless: [] })
})

test('the test networks have keychains of their own', async () => {
  await firstRun()
  // Alice exists on the main network only. With the flag off, storage names begin with
  // "$testnet-", so the same name is free there.
  startConfig.isMainnet = false
  const isFree = startApp().dispatch(refuseTakenName('Alice', BOB))
  await expect(isFree).resolves.toBeUndefined()
  expect(new MasterKeyModel({ name: 'Alice' }).getStorageName()).toBe('$testnet-master-alice')
  // The setting is shared by the whole file, and later tests look for entries that begin with
  // "$mainnet-".
  startConfig.isMainnet = true
})

describe('a phrase that was used on another phone', () => {
  // A phrase can come in through initMasterKey on an empty phone or through importMasterKey beside
  // another keychain; both ways must consult the backup.
  test.each<[string, () => Promise<App>]>([
    ['at the first run', firstRun],
    [
      'later',
      async () => {
        const app = startApp()
        await run(app.dispatch(initMasterKey('Bob', BOB)))
        await run(app.dispatch(importMasterKey({ name: 'Alice', mnemonic: ALICE })))
        return app
      },
    ],
  ])('%s: its accounts come back, and the backup keeps them', async (_, bringIn) => {
    // The IDs 2, 0 and 7 are neither sorted nor without gaps, so the check shows that the order of
    // the backup is kept. A new account then goes to the end, and the three that came back must
    // not drop out of the backup.
    const backedUp = await backUp(ALICE, ['Savings', 2], ['Anon', 0], ['Rent', 7])
    const app = await bringIn()
    expect(accountNames(app).Alice).toEqual(['Savings', 'Anon', 'Rent'])
    await run(app.dispatch(actionFetchCreateAccount({ accountName: 'New' })))
    expect(backedUp()).toEqual(['Savings', 'Anon', 'Rent', 'New'])
  })

  test('accounts that it added since appear, but not one that was removed here', async () => {
    const app = await firstRun()
    await run(app.dispatch(actionFetchCreateAccount({ accountName: 'Old' })))
    await run(app.dispatch(removeAccount(listAccountSelector(app.getState())[1]!)))
    // The other phone still lists Old under ID 1. Reloading must add Savings with ID 2 but
    // remember that Old was removed here, and the restart below shows that this holds for the
    // stored wallet too.
    await backUp(ALICE, ['Anon', 0], ['Old', 1], ['Savings', 2])
    await run(app.dispatch(reloadWallet()))
    expect(listAccountSelector(app.getState()).map(({ name }) => name)).toEqual(['Anon', 'Savings'])
    expect(accountNames(await restart()).Alice).toEqual(['Anon', 'Savings'])
  })

  // The name is made from the ID: 3 gives "Keychain3". A lone space counts as no name, and so does
  // null, which the type rules out but a listed account can hold.
  test.each(['', ' ', null])('an account that is listed with the name %p gets a stand-in', async name => {
    await backUp(ALICE, [name as string, 3], ['Anon', 0])
    expect(listAccountSelector((await firstRun()).getState())).toMatchObject([
      { name: 'Keychain3', ID: 3 },
      { name: 'Anon', ID: 0 },
    ])
  })

  test('so does one that was stored without a name', async () => {
    const wallet = currentMasterKeySelector((await firstRun()).getState())!.wallet!
    // Changes the wallet object directly and saves it, since the point is a stored account without
    // a name. Its ID is 0, hence "Keychain0" after the restart.
    wallet.MasterAccount.child[0]!.name = ''
    await wallet.save()
    expect(accountNames(await restart()).Alice).toEqual(['Keychain0'])
  })

  test('a backup that can not be used leaves the wallet its own account', async () => {
    // An ID of -1 belongs to no account. With nothing else on the list, the wallet has to keep the
    // account it was made with.
    await backUp(ALICE, ['Broken', -1])
    expect(accountNames(await firstRun()).Alice).toEqual(['Anon'])
  })
})

test('an account imported before its phrase moves into the keychain, under a name that no other has there', async () => {
  // This is the second account of the phrase; the first is imported below as "Mine". Both start
  // out as masterless, because their phrase is not on the phone yet.
  const second = await (await phraseWallet(BOB)).createNewAccount('x')
  const app = await firstRun()
  await run(app.dispatch(actionFetchImportAccount({ accountName: 'Anon', privateKey: second.getPrivateKey() })))
  await run(
    app.dispatch(
      actionFetchImportAccount({
        accountName: 'Mine',
        privateKey: (await phraseWallet(BOB)).MasterAccount.child[0]!.getPrivateKey(),
      }),
    ),
  )
  expect(accountNames(app).Masterless).toEqual(['Anon', 'Mine'])
  await run(app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB })))
  // Bob's wallet already has its first account, named "Anon", so "Mine" only leaves the masterless
  // keychain. The second account was called "Anon" too, and becomes "Anon1" because that name is
  // taken in Bob.
  expect(accountNames(app)).toEqual({ Alice: ['Anon'], Bob: ['Anon', 'Anon1'], Masterless: [] })
  const [first, moved] = listAccountSelector(app.getState())
  expect([first!.ID, moved!.ID, moved!.PrivateKey]).toEqual([0, 1, second.getPrivateKey()])
  expect(accountNames(await restart())).toEqual(accountNames(app))
})

test('an account that its keychain does not take stays where it is', async () => {
  const privateKey = (await phraseWallet(BOB)).MasterAccount.child[0]!.getPrivateKey()
  // The backup lists only ID 1, so Bob comes without its first account, the one imported as
  // "Mine". That account has to be added through importAccount, which is where the refusal below
  // comes in.
  await backUp(BOB, ['Other', 1])
  const app = await firstRun()
  await run(app.dispatch(actionFetchImportAccount({ accountName: 'Mine', privateKey })))
  // Set up after "Mine" is in, so that the one refused call falls into the import of Bob. The
  // account must then not vanish from the masterless keychain.
  jest.spyOn(Wallet.prototype, 'importAccount').mockResolvedValueOnce({ isImport: false })
  await run(app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB })))
  expect(accountNames(app)).toEqual({ Alice: ['Anon'], Bob: ['Other'], Masterless: ['Mine'] })
})

test('a name that is taken in the keychain that a private key goes to is refused', async () => {
  const [one, other] = [await phraseWallet(BOB), await phraseWallet(BOB)]
  const app = await firstRun()
  await run(
    app.dispatch(
      actionFetchImportAccount({ accountName: 'Cat', privateKey: one.MasterAccount.child[0]!.getPrivateKey() }),
    ),
  )
  // Alice is in use and has no "Cat", so a check against the current keychain alone would let the
  // name through. The key goes to the masterless keychain, where "Cat" is taken.
  await run(app.dispatch(switchMasterKey('Alice')))
  // Another account of the same phrase: the key is new, and only the name clashes.
  const privateKey = (await other.createNewAccount('x')).getPrivateKey()
  await expect(app.dispatch(actionFetchImportAccount({ accountName: 'Cat', privateKey }))).rejects.toMatchObject({
    code: 'KNOWN_ERROR(-21)',
  })
  // The flag must be down again after a refused import, or the app would seem to be importing
  // still.
  expect(app.getState().account.import).toBe(false)
})

describe('names', () => {
  // Names are compared without regard to case. "Unlinked" is the former name of the masterless
  // keychain and stays reserved, because an entry under it may still hold accounts.
  test.each(['masterless', 'UNLINKED', 'alice'])('%s never replaces another keychain', async name => {
    const app = await firstRun()
    const data = { name, mnemonic: BOB }
    await expect(app.dispatch(createMasterKey(data))).rejects.toMatchObject(NAME_EXISTS)
    await expect(app.dispatch(importMasterKey(data))).rejects.toMatchObject(NAME_EXISTS)
    // The list is lost, the wallets are not.
    await chunkedStorage.removeItem(LIST)
    await expect(startApp().dispatch(initMasterKey(name, BOB))).rejects.toMatchObject(NAME_EXISTS)
    // The same name with the same phrase passes, so a user whose list is lost can get back to the
    // wallet that is still stored.
    await run(startApp().dispatch(initMasterKey('Alice', ALICE)))
  })

  // A storage name is the lower-cased keychain name behind a prefix, and a keychain's further
  // entries add an ending to it. "Bob-Cached-Spare" would give "$mainnet-master-bob-cached-spare",
  // which is the spare copy of Bob. The names are refused even on a phone without a Bob.
  test.each([
    'Bob-Cached-Spare',
    'Masterless-cached-spare',
    'Bob-dex-histories',
    'Bob-part0',
    'Bob-part-new1',
    'Masterless-unreadable-1',
  ])('%s would lie among the entries of another keychain', async name => {
    await expect(startApp().dispatch(initMasterKey(name, ALICE))).rejects.toMatchObject(NAME_EXISTS)
  })

  // The same clash from the other side: the long name is there first, and a new Bob would write
  // its further entries over that keychain.
  test.each([
    ['Bob-dex-histories', true],
    ['Bob-cached-spare', false],
  ])('%s from earlier days is safe from Bob (on the list: %p)', async (name, isListed) => {
    await firstRun()
    // Calls makeMasterKey directly, since the actions refuse such a name. One case then puts it on
    // the list, while the other leaves only its entry in the store, which must protect it as well.
    await makeMasterKey({ name, mnemonic: CAROL })
    if (isListed) memoryStore.entries.set(LIST, JSON.stringify([{ name }, { name: 'Alice' }]))
    const app = await restart()
    await expect(app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB }))).rejects.toMatchObject(NAME_EXISTS)
    expect((await openStoredWallet(name))?.Mnemonic).toBe(CAROL)
  })

  // The first name repeats parts of a storage name and the second has spaces. Both must come back
  // exactly as typed, and neither may be taken for the masterless keychain.
  test.each(['master-masterless', 'My first key'])('%s is a name like any other', async name => {
    await run(startApp().dispatch(initMasterKey(name, ALICE)))
    expect(await readStoredBackups()).toMatchObject({ masterKeys: [{ name, mnemonic: ALICE }], masterless: [] })
  })

  test('a removed keychain’s name is free at once', async () => {
    const app = await firstRun()
    await run(app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB })))
    // Dispatched without `run`, so background work of the removal may still be going on when
    // "ALICE" is created. Both names share one storage name, and a late clean-up must not delete
    // the new wallet.
    await app.dispatch(removeMasterKey('Alice'))
    await run(
      app.dispatch(createMasterKey({ name: 'ALICE', mnemonic: 'zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong' })),
    )
    expect(accountNames(await restart())).toEqual({ Masterless: [], Bob: ['Anon'], ALICE: ['Anon'] })
  })
})

describe('the stored list', () => {
  test.each<[string, () => void]>([
    ['with keychains', () => {}],
    ['that can not be read', () => (memoryStore.readError = new Error('disk'))],
    ['that is damaged', () => memoryStore.entries.set(LIST, '{')],
  ])('%s is never written over by a first run', async (_, damage) => {
    await firstRun()
    const app = startApp()
    damage()
    // A copy, because the map itself changes with each write. Comparing it whole shows that the
    // refused first run has written nothing, not even an entry besides the list.
    const before = new Map(memoryStore.entries)
    await expect(app.dispatch(initMasterKey('Bob', BOB))).rejects.toThrow()
    expect(memoryStore.entries).toEqual(before)
  })

  test('is "no keychain" only when it is truly empty', async () => {
    const look = async () => {
      const app = startApp()
      await app.dispatch(actionLoadInitial())
      const { loading, masterKeyList, problem } = initialMasterKeySelector(app.getState())
      return [loading, masterKeyList.length, problem]
    }
    expect(await look()).toEqual([false, 0, undefined])
    await firstRun()
    expect(await look()).toEqual([false, 2, undefined])
    const app = startApp()
    memoryStore.readError = new Error('disk')
    await app.dispatch(actionLoadInitial())
    expect(initialMasterKeySelector(app.getState()).problem).toBe('unread')
    const rows = memoryStore.entries.get(LIST)!
    // The list is damaged if it is an empty array, holds null, has a row without a name before
    // good ones, or is not JSON. Each gives no rows but a problem, so it can't pass for a phone
    // without keychains.
    for (const text of ['[]', '[null]', rows.replace('[', '[{},'), 'damaged']) {
      memoryStore.entries.set(LIST, text)
      // The text is part of the compared array only so that a failure shows which case it was.
      expect([text, ...(await look())]).toEqual([text, false, 0, 'damaged'])
    }
    await startApp().dispatch(actionLeaveDamagedList())
    expect(await look()).toEqual([false, 0, undefined])
    // Leaving the damaged list clears the way for a first run, but its text must still lie in the
    // store under some key.
    expect([...memoryStore.entries.values()]).toContain('damaged')
  })

  test('that changes while the wallets open is read again', async () => {
    const app = await firstRun()
    const alice = currentMasterKeySelector(app.getState())!
    // Without its wallet the keychain has to be opened by the load, which gives the mock below
    // something to hold up.
    alice.wallet = undefined
    let open = () => {}
    // Taken before the spy replaces it, so that the held-up call still ends in the real method.
    const { loadWallet } = MasterKeyModel.prototype
    jest.spyOn(MasterKeyModel.prototype, 'loadWallet').mockImplementationOnce(async function (this: MasterKeyModel) {
      await new Promise<void>(resolve => (open = resolve))
      return loadWallet.call(this)
    })
    const loading = app.dispatch(loadAllMasterKeys())
    // Bob is added while the load is stuck on Alice. A load that went on with the list it had read
    // at the start would leave Bob out of the accounts.
    await app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB }))
    open()
    await run(loading)
    expect(Object.keys(accountNames(app))).toEqual(['Alice', 'Masterless', 'Bob'])
  })
})

test('a new keychain waits for a removal of its name that is still under way', async () => {
  const app = await firstRun()
  const alice = currentMasterKeySelector(app.getState())!
  await run(app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB })))
  // The removal has to open the wallet first, and that takes long.
  alice.wallet = undefined
  // The executor of a promise runs at once, so `giveUp` already rejects the opening when it is
  // called further down.
  let giveUp = () => {}
  const opening = new Promise<never>((_, reject) => (giveUp = () => reject(new Error('offline'))))
  jest.spyOn(walletManager, 'openWallet').mockReturnValueOnce(opening)
  await app.dispatch(removeMasterKey('Alice'))
  // Not awaited here: the new keychain waits for the removal, and the removal can't end before
  // `giveUp` is called, so an await would hang. The phrase differs from the old one, which lets
  // the last check tell the new wallet from the removed one.
  const made = app.dispatch(createMasterKey({ name: 'Alice', mnemonic: CAROL }))
  giveUp()
  await run(made)
  expect(currentMasterKeySelector((await restart()).getState())).toMatchObject({ name: 'Alice', mnemonic: CAROL })
})

test('the name of a keychain that could not be removed is not free', async () => {
  const app = await firstRun()
  await run(app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB })))
  // The next write fails, which is the one that stores the list without Alice. The import starts
  // before that outcome is known, so it must not take the name for free merely because the
  // keychain has left the state.
  memoryStore.failAtWrite(1)
  const removal = app.dispatch(removeMasterKey('Alice'))
  await expect(app.dispatch(importMasterKey({ name: 'ALICE', mnemonic: ALICE }))).rejects.toMatchObject(NAME_EXISTS)
  await run(removal)
  // The keychain that could not be removed is back in its old place, ahead of the others.
  expect(Object.keys(accountNames(app))).toEqual(['Alice', 'Masterless', 'Bob'])
})

test.each([
  ['imported', importMasterKey],
  ['created', createMasterKey],
])('a keychain reported as %s is the one in use at the next start, however slow the store', async (_, make) => {
  const app = await firstRun()
  const { setItem } = chunkedStorage
  // Only writes of the list are delayed, by 20 ms, long enough for an action that doesn't wait for
  // them to resolve first.
  const slow = jest.spyOn(chunkedStorage, 'setItem').mockImplementation(async (key, value) => {
    if (key === LIST) await new Promise(resolve => setTimeout(resolve, 20))
    return setItem(key, value)
  })
  await app.dispatch(make({ name: 'Bob', mnemonic: BOB }))
  // Read before settled(), because the list must already be stored when the action resolves.
  // Reading it afterwards would pass for a write that was merely started.
  const stored = JSON.parse(memoryStore.entries.get(LIST)!) as MasterKeyModel[]
  await settled()
  slow.mockRestore()
  expect(stored.filter(({ isActive }) => isActive)).toMatchObject([{ name: 'Bob' }])
})

test('a removal that can’t be stored says so, and the keychain stays whole', async () => {
  const app = await firstRun()
  await run(app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB })))
  // Forgets earlier messages, so that the one checked below must come from the removal.
  showError.mockClear()
  memoryStore.failAtWrite(1)
  await run(app.dispatch(removeMasterKey('Alice')))
  expect(showError).toHaveBeenCalledWith(expect.stringContaining('"Alice" could not be removed'))
  expect(app.getState().masterKey.accounts.map(({ FullName }) => FullName)).toEqual(['Alice-Anon', 'Bob-Anon'])
  expect((await restart()).getState().masterKey.list[0]).toMatchObject({ name: 'Alice', mnemonic: ALICE })
})

test('when the keychain in use can’t be removed from a full store, the one whose accounts are shown is in use', async () => {
  const app = await firstRun()
  await run(app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB })))
  await run(app.dispatch(switchMasterKey('Alice')))
  memoryStore.killAtWrite(1)
  await run(app.dispatch(removeMasterKey('Alice')))
  // Which keychain ends up in use is left open. What counts is that exactly one is active and that
  // it is the one whose wallet is shown.
  const { masterKey, wallet } = app.getState()
  expect(masterKey.list.filter(({ isActive }) => isActive).map(({ name }) => name)).toEqual([wallet!.RootName])
})

test('after a removal the wallet in use is still the keychain’s own', async () => {
  const app = await firstRun()
  await run(app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB })))
  await run(app.dispatch(removeMasterKey('Bob')))
  const current = currentMasterKeySelector(app.getState())!
  expect([current.name, current.isActive]).toEqual(['Alice', true])
  // Compares identity, not content: a copy would let changes to the wallet in use miss the
  // keychain's own. The same goes for the removed IDs, which both must hold as one and the same
  // array.
  expect(walletSelector(app.getState())).toBe(current.wallet)
  expect(current.wallet!.deletedAccountIds).toBe(current.deletedAccountIds)
  // Alice is now the last keychain with a phrase. The masterless one beside it doesn't count, so
  // the removal is refused.
  await run(app.dispatch(removeMasterKey('Alice')))
  expect(showError).toHaveBeenCalledWith(expect.stringContaining('only master key'))
  expect(accountNames(app)).toEqual({ Alice: ['Anon'], Masterless: [] })
})

describe('the masterless keychain', () => {
  const masterless = '$mainnet-master-masterless'

  test('under its former name keeps its accounts, but never replaces a newer one', async () => {
    const app = await firstRun()
    const import_ = async (accountName: string, phrase: string) => {
      const privateKey = (await phraseWallet(phrase)).MasterAccount.child[0]!.getPrivateKey()
      await run(app.dispatch(actionFetchImportAccount({ accountName, privateKey })))
    }
    await import_('Old', BOB)
    // Copies the entry while it holds only "Old". "New" is imported afterwards and reaches just
    // the entry under the present name, so the two can be told apart.
    memoryStore.entries.set('$mainnet-master-unlinked', memoryStore.entries.get(masterless)!)
    const renamed = memoryStore.entries.get(LIST)!.replace('"Masterless"', '"Unlinked"')
    await import_('New', 'zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong')

    memoryStore.entries.set(LIST, renamed)
    expect(accountNames(await restart())).toEqual({ Alice: ['Anon'], Masterless: ['Old', 'New'] })
    // With the newer entry and its spare gone, the one under the former name is all that is left,
    // and "Old" alone must come back from it.
    for (const key of [masterless, `${masterless}-cached-spare`]) memoryStore.entries.delete(key)
    memoryStore.entries.set(LIST, renamed)
    expect(accountNames(await restart())).toEqual({ Alice: ['Anon'], Masterless: ['Old'] })
  })

  test('keeps its accounts at another first run, also beside a wallet from before there were keychains', async () => {
    const app = await firstRun()
    const privateKey = (await phraseWallet(BOB)).MasterAccount.child[0]!.getPrivateKey()
    await run(app.dispatch(actionFetchImportAccount({ accountName: 'Mine', privateKey })))
    // Puts a wallet under the key used before there were keychains, and the list is deleted next.
    // The first run then finds both that wallet and a masterless entry that no list mentions.
    memoryStore.entries.set('Wallet', memoryStore.entries.get('$mainnet-master-alice')!)
    memoryStore.entries.delete(LIST)
    expect(accountNames(await firstRun())).toEqual({ Alice: ['Anon'], Masterless: ['Mine'] })
  })

  test('whose entry is gone or reads as an empty text opens from its spare copy, and is not made anew', async () => {
    const app = await firstRun()
    const privateKey = (await phraseWallet(BOB)).MasterAccount.child[0]!.getPrivateKey()
    await run(app.dispatch(actionFetchImportAccount({ accountName: 'Mine', privateKey })))
    memoryStore.entries.set(masterless, '')
    expect(accountNames(await restart()).Masterless).toEqual(['Mine'])
    memoryStore.entries.delete(masterless)
    memoryStore.entries.delete(LIST)
    expect(accountNames(await firstRun()).Masterless).toEqual(['Mine'])
    // Now the spare copy is of no use either. The start must leave the entry as it is, since a new
    // masterless wallet in its place would hide the loss.
    memoryStore.entries.set(masterless, '')
    memoryStore.entries.set(`${masterless}-cached-spare`, '')
    await restart()
    expect(memoryStore.entries.get(masterless)).toBe('')
  })

  test('that belongs to another installation is put aside at a first run', async () => {
    memoryStore.entries.set(masterless, 'what nobody can open')
    expect(accountNames(await firstRun())).toEqual({ Alice: ['Anon'], Masterless: [] })
    // The text is moved, not deleted, and its key adds "-unreadable-1" to the storage name. That
    // is why a keychain name with this ending is refused.
    expect(memoryStore.entries.get(`${masterless}-unreadable-1`)).toBe('what nobody can open')
  })
})

describe('a start', () => {
  // Spoils the spare copy together with the entry, because the spare alone would be enough to open
  // the keychain. `lose` does the same by deleting both.
  const damage = (name: string) => {
    for (const key of [`$mainnet-master-${name}`, `$mainnet-master-${name}-cached-spare`])
      memoryStore.entries.set(key, '')
  }
  const lose = (name: string) => {
    for (const key of [`$mainnet-master-${name}`, `$mainnet-master-${name}-cached-spare`])
      memoryStore.entries.delete(key)
  }

  test('opens the account that was in use last', async () => {
    const app = await firstRun()
    await run(app.dispatch(actionFetchCreateAccount({ accountName: 'Second' })))
    expect(defaultAccountSelector((await restart()).getState()).name).toBe('Second')
  })

  test('opens a keychain that lost its entry from the spare copy', async () => {
    await firstRun()
    memoryStore.entries.delete('$mainnet-master-alice')
    expect(currentMasterKeySelector((await restart()).getState())?.mnemonic).toBe(ALICE)
  })

  test.each([
    ['damaged', damage],
    ['missing', lose],
  ])('goes on with the first keychain that opens, and leaves the %s one as it is', async (_, spoil) => {
    const app = await firstRun()
    await run(app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB })))
    // Bob was imported last and is in use, so the start can't simply open the current keychain and
    // has to go on to Alice.
    spoil('bob')
    const spoilt = memoryStore.entries.get('$mainnet-master-bob')
    const next = await restart()
    expect(walletSelector(next.getState())?.RootName).toBe('Alice')
    expect(showError).toHaveBeenLastCalledWith(expect.stringMatching(/Bob.*Alice/))
    expect(memoryStore.entries.get('$mainnet-master-bob')).toBe(spoilt)
    await run(next.dispatch(switchMasterKey('Bob')))
    expect(showError).toHaveBeenLastCalledWith(expect.stringContaining('Keychain, Actions, Restore'))
    // Both wallet entries of Bob are spoilt, yet its phrase can still be read, which is what makes
    // the advice to restore it useful.
    expect((await readStoredBackups()).masterKeys).toMatchObject([{ mnemonic: ALICE }, { mnemonic: BOB }])
  })

  test('fails while no keychain opens; one can be imported beside them then', async () => {
    await firstRun()
    damage('alice')
    const app = startApp()
    await expect(app.dispatch(actionLoadDefaultWallet())).rejects.toThrow()
    expect(noKeychainOpensSelector(app.getState())).toBe(true)
    // The same phrase is accepted under another name here, although Alice has it, because Alice
    // can't be opened. Alice stays on the list without accounts.
    await run(app.dispatch(importMasterKey({ name: 'Again', mnemonic: ALICE })))
    expect(accountNames(await restart())).toEqual({ Alice: [], Masterless: [], Again: ['Anon'] })
  })

  test('without the API service ends at the first request, so that the user can try again', async () => {
    await firstRun()
    apiService.isDown = true
    const app = startApp()
    const before = new Map(memoryStore.entries)
    const asked = jest.spyOn(authApi, 'getToken')
    await expect(app.dispatch(actionLoadDefaultWallet())).rejects.toMatchObject({ code: 'KNOWN_ERROR(-9)' })
    // One request, not one for each keychain: a missing service is no reason to try the next
    // keychain as a damaged wallet is. The unchanged entries show that the failed start has stored
    // nothing.
    expect(asked).toHaveBeenCalledTimes(1)
    expect(memoryStore.entries).toEqual(before)
    apiService.isDown = false
    // The same app tries again, so the failed start must not have left a state behind that blocks
    // the second one.
    await run(app.dispatch(actionLoadDefaultWallet()))
    expect(accountNames(app)).toEqual({ Alice: ['Anon'], Masterless: [] })
  })
})
