/** The refresh of a real account's balances on a real local network. */
import type { Wallet } from 'chain-sdk'
import { startDevnet, type Devnet } from 'devnet'
import { BTC_ID, ETH_ID, QIV_ID } from '@/constants/tokenIds'
import type { CoinStore } from '@/screens/coins/testing/coinStore'

// The replacement is loaded inside the factory, because Jest moves this call above the imports. It
// lets `settled()` wait for work that the app starts without awaiting.
jest.mock('@/utils/async/inBackground', () => require('../../testing/app'))

/**
 * Loads the modules on call, since static imports would run before the network's address is set.
 * The `typeof import` types are erased and load nothing.
 */
const load = () => ({
  ...(require('./followedCoins') as typeof import('./followedCoins')),
  ...(require('./accountActions') as typeof import('./accountActions')),
  ...(require('./accountSelectors') as typeof import('./accountSelectors')),
  ...(require('../walletSlice') as typeof import('../walletSlice')),
  ...(require('../../testing/app') as typeof import('../../testing/app')),
  ...(require('@/screens/coins/state/balanceReads') as typeof import('@/screens/coins/state/balanceReads')),
  ...(require('@/screens/coins/state/balanceReadsSlice') as typeof import('@/screens/coins/state/balanceReadsSlice')),
  ...(require('@/screens/coins/state/loadBalance') as typeof import('@/screens/coins/state/loadBalance')),
  ...(require('@/screens/coins/testing/coinStore') as typeof import('@/screens/coins/testing/coinStore')),
  ...(require('@/services/memoryCache') as typeof import('@/services/memoryCache')),
  ...(require('@/services/wallet/accountServices') as typeof import('@/services/wallet/accountServices')),
  ...(require('@/services/wallet/walletManager') as typeof import('@/services/wallet/walletManager')),
})

/**
 * One network, app and wallet serve the whole file, so coins given in one test are still there in
 * the next; the store is new for each test.
 */
let devnet: Devnet
let app: ReturnType<typeof load>
let wallet: Wallet
let store: CoinStore

beforeAll(async () => {
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  process.env.EXPO_PUBLIC_LOCAL_NETWORK = devnet.url
  app = load() // addresses are fixed when the app loads
  wallet = await app.walletManager.initWallet('$mainnet-master-test', 'Test')
  await app.accountServices.createAccount('Other', wallet)
})
afterAll(() => devnet.close())

/**
 * Reads the rows from the wallet each time, since some tests create accounts on the way.
 */
const choose = async (name: string) => {
  const rows = await wallet.listAccount()
  store.dispatch(app.setListAccount(rows))
  store.dispatch(app.actionUpdateDefaultAccount(rows.find(row => row.name === name)!))
}
const account = () => app.defaultAccountSelector(store.getState())
const give = (tokenID: string, amount: number) => devnet.chain.give(account().PaymentAddress!, tokenID, amount)
/**
 * Writes to the wallet's side, not to the store; a refresh brings the coins into `token.followed`.
 */
const follow = (...ids: string[]) =>
  app.accountServices.addFollowingTokens(
    ids.map(tokenID => ({ tokenID })),
    account(),
    wallet,
  )
/**
 * Undefined for a coin that isn't followed, which the tests keep apart from a balance of 0.
 */
const amountOf = (id: string) => store.getState().token.followed.find(coin => coin.id === id)?.amount
/**
 * The action resolves while balances are still being read; `settled()` waits for those.
 */
const refresh = async () => {
  await store.dispatch(app.actionReloadFollowingToken())
  await app.settled()
}

beforeEach(async () => {
  app.forgetWorks()
  jest.spyOn(console, 'debug').mockImplementation()
  store = app.createCoinStore({ balanceReads: app.balanceReadsReducer })
  store.dispatch(app.setWallet(wallet))
  await choose('Anon')
})
afterEach(() => jest.restoreAllMocks())

test('a refresh takes as many actions for a hundred coins as for a few', async () => {
  const countActions = async () => {
    let actions = 0
    const stop = store.subscribe(() => (actions += 1))
    await refresh()
    stop()
    return actions
  }
  await refresh() // The first one follows the default coins.
  const few = await countActions()
  // Generated ids: 7 becomes sixty-three zeros and a 7.
  await follow(...Array.from({ length: 100 }, (_, coin) => String(coin).padStart(64, '0')))
  expect(await countActions()).toBe(few)
  // Makes sure the hundred really were loaded, or the equal counts would prove nothing.
  expect(store.getState().token.followed.length).toBeGreaterThan(100)
})

test('what a refresh reads takes the place of every balance that is kept', async () => {
  const keptBalance = (tokenID: string) => app.accountServices.getBalance({ account: account(), wallet, tokenID })
  const kept = () => Promise.all([QIV_ID, BTC_ID, ETH_ID].map(keptBalance))
  give(BTC_ID, 700)
  give(ETH_ID, 5)
  // This first read also fills what is kept, so old numbers are there to be replaced.
  expect(await kept()).toEqual([0, 700, 5])

  give(QIV_ID, 9)
  give(BTC_ID, 1)
  // After this the chain has 0 + 9, 700 + 1 and 5 - 5. The zero matters: a coin that is gone must
  // replace its kept 5, too.
  devnet.chain.burnFrom(account().PaymentAddress!, ETH_ID, 5)
  await refresh()
  expect([account().value, amountOf(BTC_ID), amountOf(ETH_ID)]).toEqual([9, 701, 0])
  expect(await kept()).toEqual([9, 701, 0])
})

test('the late end of one account’s refresh says nothing of the next account’s coins', async () => {
  const loading = () => store.getState().token.isGettingBalance.includes(BTC_ID)
  // Lets the test release each read when it wants, in the order in which the reads began.
  const answers: (() => void)[] = []
  // Taken before the spy is set, or the replacement would call itself.
  const read = app.accountServices.getBalances
  jest.spyOn(app.accountServices, 'getBalances').mockImplementation(async request => {
    await new Promise<void>(resolve => answers.push(resolve))
    return read(request)
  })
  const start = () => store.dispatch(app.actionReloadFollowingToken())
  await start()
  await choose('Other')
  expect(loading()).toBe(false)
  await start()
  const [first, second] = answers
  first!()
  // `settled()` would wait for the second read as well, which is still held, so a short pause
  // gives the first one time to end.
  await new Promise(resolve => setTimeout(resolve, 100))
  // 'Anon' holds 701 units of BTC from the test before; a 0 with the load still running shows that
  // its answer was not used for 'Other'.
  expect([loading(), amountOf(BTC_ID)]).toEqual([true, 0])
  second!()
  await app.settled()
  expect([loading(), amountOf(BTC_ID)]).toEqual([false, 0])
})

test('while a newer refresh runs, the end of an older one of the same account leaves it marked as loading', async () => {
  await refresh()
  await store.dispatch(app.actionReloadFollowingToken())
  let answer = () => {}
  // Holds the newer refresh at the reading of the followed coins while the older one finishes.
  const held = new Promise<void>(resolve => (answer = resolve))
  const read = app.accountServices.getFollowingTokens
  jest
    .spyOn(app.accountServices, 'getFollowingTokens')
    .mockImplementation(async (...of) => held.then(() => read(...of)))
  const newer = store.dispatch(app.actionReloadFollowingToken())
  await app.settled() // The older one has ended.
  expect(app.isLoadingBalancesSelector(store.getState())).toBe(true)
  answer()
  await newer
  await app.settled()
  expect(app.isLoadingBalancesSelector(store.getState())).toBe(false)
})

test('a coin’s balance is unknown until it was read, whatever else of the account was', async () => {
  const coins = [QIV_ID, BTC_ID, ETH_ID]
  const reads = () => coins.map(id => app.balanceRead(store.getState(), id))
  app.finishLists(store)
  await refresh()
  expect(reads()).toEqual(['read', 'read', 'read'])

  await choose('Other')
  devnet.controls.fail({ path: '/node', connection: 'refused', times: Infinity })
  await refresh().catch(() => {})
  expect(reads()).toEqual(['failed', 'failed', 'failed'])
  devnet.controls.heal()
  await store.dispatch(app.loadBalance(QIV_ID))
  expect(reads()).toEqual(['read', 'failed', 'failed'])
  await store.dispatch(app.loadBalance(ETH_ID))
  expect(reads()).toEqual(['read', 'failed', 'read'])

  await choose('Anon')
  await store.dispatch(app.actionReloadFollowingToken())
  // What was read for this account before the switch doesn't count: its coins start again as
  // loading.
  expect(reads()).toEqual(['loading', 'loading', 'loading'])
  await app.settled()
  expect(reads()).toEqual(['read', 'read', 'read'])
})

test('a start with a silent node keeps the coins that the account follows, be they few or the default ones', async () => {
  // A new store with the same wallet acts as a fresh start: what the wallet keeps survives, what
  // the store held does not.
  const shownAtStart = async (name: string) => {
    store = app.createCoinStore({ balanceReads: app.balanceReadsReducer })
    store.dispatch(app.setWallet(wallet))
    await choose(name)
    await refresh().catch(() => {})
    return store.getState().token.followed.map(({ id }) => id)
  }
  const all = await shownAtStart('Anon')
  expect(all).toContain(ETH_ID)
  await app.accountServices.createAccount('New', wallet)
  devnet.controls.fail({ path: '/node', connection: 'refused', times: Infinity })
  expect(await shownAtStart('Anon')).toEqual(all)
  // The elements are evaluated in order, so `isListed` comes from the store that the call just
  // made. False tells "not known yet" from an account that follows nothing.
  expect([await shownAtStart('New'), store.getState().token.isListed]).toEqual([[], false])
  await follow(BTC_ID)
  expect(await shownAtStart('New')).toEqual([BTC_ID])
  devnet.controls.heal()
  expect(await shownAtStart('New')).toContain(ETH_ID)
})

test('without the list of coins a first load follows what is held, a later one the rest, and none what was removed', async () => {
  await app.accountServices.createAccount('Restored', wallet)
  await choose('Restored')
  give(ETH_ID, 5)
  const held = () => [amountOf(ETH_ID), amountOf(BTC_ID)]
  // Otherwise the list of coins could come from the cache, and the refusal below would go
  // unnoticed.
  app.clearAllCaches()
  devnet.controls.fail({ path: 'coins/tokenlist', connection: 'refused', times: Infinity })
  await refresh()
  expect(held()).toEqual([5, undefined])
  await app.accountServices.removeFollowingToken(ETH_ID, account(), wallet)
  await refresh()
  // ETH is still held, but its removal is remembered, so it is not followed again.
  expect(held()).toEqual([undefined, undefined])
  devnet.controls.heal()
  await refresh()
  // With the list back, the default BTC joins at 0 while the removed ETH stays out.
  expect(held()).toEqual([undefined, 0])
})

test('balances that were read stay when they can’t be read again, and are called old until they can', async () => {
  app.finishLists(store)
  give(QIV_ID, 5)
  give(BTC_ID, 7)
  await refresh()
  const shown = () => [account().value, amountOf(BTC_ID), app.hasBalanceFailureSelector(store.getState())]
  // The amounts depend on the tests before, so they are compared with themselves rather than with
  // fixed numbers.
  const before = shown()
  expect(before).toEqual([expect.any(Number), expect.any(Number), false])
  jest.spyOn(app.accountServices, 'getBalances').mockRejectedValueOnce(new Error('busy'))
  await refresh()
  const read = (ids: string[]) => store.dispatch(app.readBalances(ids))
  // Two coins out of the list aren't enough: the failure stands until the listed coins have been
  // read again.
  await read([QIV_ID, BTC_ID])
  expect(shown()).toEqual([before[0], before[1], true])
  await read(app.listedCoinIds(store.getState()))
  expect(shown()).toEqual(before)
})

test('QIV alone passes for no total while the account’s coins aren’t known', async () => {
  jest.spyOn(app.accountServices, 'getFollowingTokens').mockRejectedValueOnce(new Error('busy'))
  app.finishLists(store)
  await expect(refresh()).rejects.toThrow('busy')
  // These reads go through, yet the failed list of followed coins leaves the total unknown.
  await store.dispatch(app.readBalances(app.listedCoinIds(store.getState())))
  expect(app.isTotalUnknownSelector(store.getState())).toBe(true)
  await refresh()
  expect(app.isTotalUnknownSelector(store.getState())).toBe(false)
})

test('the total of an account that follows no coin stays, too, when a refresh fails', async () => {
  // An empty list that was loaded counts as known, so the total stays known when the later read
  // fails.
  jest.spyOn(app.accountServices, 'getFollowingTokens').mockResolvedValue([])
  app.finishLists(store)
  await refresh()
  jest.spyOn(app.accountServices, 'getBalances').mockRejectedValueOnce(new Error('busy'))
  await refresh()
  expect([app.hasBalanceFailureSelector, app.isTotalUnknownSelector].map(ask => ask(store.getState()))).toEqual([
    true,
    false,
  ])
})

test('a coin that is opened before the account’s first load is read once, and no other with it', async () => {
  await follow(BTC_ID, ETH_ID)
  // Spied on without a replacement, so the real reads run and are just recorded.
  const read = jest.spyOn(app.accountServices, 'getBalance')
  await store.dispatch(app.loadBalance(ETH_ID))
  await app.settled()
  expect(read.mock.calls.map(([{ tokenID }]) => tokenID)).toEqual([ETH_ID])
})
