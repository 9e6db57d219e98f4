/** Balances and followed coins of a real account on a real local network. */
import type { AccountWallet, Wallet } from 'chain-sdk'
import { startDevnet, type Devnet } from 'devnet'
import { BTC_ID, ETH_ID, QIV_ID } from '@/constants/tokenIds'
import type { CoinStore } from '../testing/coinStore'

// Only `sleep` is replaced, so app code that pauses through it goes on at once. `until`, which the
// tests wait with, stays the real one.
jest.mock('@/utils/async/wait', () => ({ ...jest.requireActual('@/utils/async/wait'), sleep: () => Promise.resolve() }))

let devnet: Devnet
let wallet: Wallet
let store: CoinStore
/**
 * `typeof import` is erased when compiled, so naming the modules here loads none of them before
 * the network's address is known.
 */
let app: typeof import('./tokenActions') &
  typeof import('./loadBalance') &
  typeof import('@/services/memoryCache') &
  Pick<typeof import('@/utils/async/wait'), 'until'> &
  typeof import('@/services/wallet/accountServices') &
  typeof import('@/screens/wallet/state/account/accountActions') &
  Pick<typeof import('@/screens/wallet/state/account/accountSelectors'), 'defaultAccountSelector'>

beforeAll(async () => {
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  process.env.EXPO_PUBLIC_LOCAL_NETWORK = devnet.url
  // Addresses are fixed when the app loads.
  app = {
    ...require('@/screens/wallet/state/account/accountActions'),
    ...require('@/screens/wallet/state/account/accountSelectors'),
    ...require('./loadBalance'),
    ...require('./tokenActions'),
    ...require('@/services/memoryCache'),
    ...require('@/utils/async/wait'),
    ...require('@/services/wallet/accountServices'),
  }
  wallet = await require('@/services/wallet/walletManager').walletManager.initWallet('$mainnet-master-test', 'Test')
  // The second account lets tests switch accounts in mid-read. Wallet and chain live through the
  // whole run: coins given or followed in one test are still there in the next.
  await app.accountServices.createAccount('Other', wallet)
})
afterAll(() => devnet.close())

// Store and caches start fresh, while wallet and chain don't. The coin list is awaited, so a test
// starts with it loaded.
beforeEach(async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  app.clearAllCaches()
  store = require('../testing/coinStore').createCoinStore()
  store.dispatch(require('@/screens/wallet/state/walletSlice').setWallet(wallet))
  store.dispatch(app.setListAccount(await wallet.listAccount()))
  choose('Anon')
  await store.dispatch(app.getShadeTokenList())
})
// The services object is shared by all tests, so a spy that rejects would otherwise go on failing
// the later ones.
afterEach(() => jest.restoreAllMocks())

const address = () => wallet.getAccountByName('Anon')!.PaymentAddress
const give = (tokenId: string, amount: number) => devnet.chain.give(address(), tokenId, amount)
const followed = () => store.getState().token.followed.map(({ id, amount }) => [id, amount])
/**
 * Passes on just the name and address, without a balance. The list of followed coins in the store
 * stays as it was, which some tests below build on.
 */
const choose = (name: string) =>
  store.dispatch(
    app.actionUpdateDefaultAccount({ name, PaymentAddress: wallet.getAccountByName(name)!.PaymentAddress }),
  )

test('a balance follows its coin; QIV needs no following', async () => {
  give(BTC_ID, 700)
  give(QIV_ID, 9)
  expect(await store.dispatch(app.getBalance(BTC_ID))).toBe(700)
  expect(await store.dispatch(app.getBalance(QIV_ID))).toBe(9)
  // Both balances were read, but QIV has no entry here: its amount is kept with the account.
  expect(followed()).toEqual([[BTC_ID, 700]])
  await store.dispatch(app.actionRemoveFollowToken(BTC_ID))
  expect(followed()).toEqual([])

  await store.dispatch(app.actionAddFollowToken(BTC_ID))
  // The follow may resolve while the balance is still being read, so the test waits until no coin
  // is marked as loading.
  await app.until(() => !store.getState().token.isGettingBalance.length)
  expect(followed()).toEqual([[BTC_ID, 700]])
  // The wallet outlives this test, so the follow is taken back.
  await store.dispatch(app.actionRemoveFollowToken(BTC_ID))
})

test('a balance that can’t be read is 0, and its coin no longer loading', async () => {
  store.dispatch(app.setListToken([{ id: BTC_ID, amount: 5, loading: false }]))
  jest.spyOn(app.accountServices, 'getBalance').mockRejectedValue(new Error('busy'))
  await expect(store.dispatch(app.getBalance(BTC_ID))).rejects.toThrow('busy')
  // The 5 from before becomes 0, and the loading mark goes although the call rejects.
  expect([followed(), store.getState().token.isGettingBalance]).toEqual([[[BTC_ID, 0]], []])
  // An empty id gets an error of its own, not the spy's "busy".
  await expect(store.dispatch(app.getBalance(''))).rejects.toThrow('getTokenBalance-tokenId')
})

test('what was read for one account never shows in another', async () => {
  store.dispatch(app.setListToken([{ id: BTC_ID, amount: 0, loading: false }]))
  // Not awaited on purpose: this read and the three below begin for Anon and end after the switch
  // to Other.
  const reading = store.dispatch(app.getBalance(BTC_ID))
  const others = [app.actionAddFollowToken(ETH_ID), app.updateBalances([BTC_ID]), app.updateQIV()].map(read =>
    store.dispatch<Promise<unknown>>(read),
  )
  choose('Other')
  // Marks the coin as loading for Other. The late end of Anon's read must not take this mark away.
  store.dispatch(app.getBalanceStart(BTC_ID))
  // The caller still gets Anon's 700, given in the first test, so that test has to run before this
  // one. Only the writing to the store is skipped.
  expect(await reading).toBe(700)
  await Promise.all(others)
  // The amount is still 0 rather than 700, ETH was not added, and Other's mark stands.
  expect([followed(), store.getState().token.isGettingBalance]).toEqual([[[BTC_ID, 0]], [BTC_ID]])
  expect(app.defaultAccountSelector(store.getState()).value).toBeUndefined()
})

test('a coin is followed for the next account though the list still names those of the one before', async () => {
  await store.dispatch(app.actionAddFollowToken(BTC_ID))
  choose('Other')
  await store.dispatch(app.actionAddFollowToken(BTC_ID))
  const other = wallet.getAccountByName('Other')!
  // Asks the wallet's account itself, since the store's list named the coin even before Other
  // followed it.
  expect(await other.getListFollowingTokens()).toEqual([BTC_ID])
  await other.removeFollowingToken({ tokenID: BTC_ID })
})

test('a read that fails for one account leaves the balance that is known of the next', async () => {
  store.dispatch(app.setListToken([{ id: BTC_ID, amount: 0, loading: false }]))
  jest.spyOn(app.accountServices, 'getBalance').mockRejectedValue(new Error('busy'))
  const reading = store.dispatch(app.getBalance(BTC_ID))
  choose('Other')
  // Stands for what Other already knows. Without the switch the failure would set the amount to 0,
  // as in the test above; here the 5 has to stay.
  store.dispatch(app.setListToken([{ id: BTC_ID, amount: 5, loading: false }]))
  await expect(reading).rejects.toThrow('busy')
  expect(followed()).toEqual([[BTC_ID, 5]])
})

test('after the session token was renewed, the account’s own requests carry the new one', async () => {
  const { getDefaultAccountWalletSelector } = require('./coinLists') as typeof import('./coinLists')
  // The selector runs again on each call, which is what hands the account the session token of
  // that moment.
  const askBridge = () =>
    (getDefaultAccountWalletSelector(store.getState()) as AccountWallet).handleGetShadeTokenHistoryById({
      history: { id: 1 },
    })
  await askBridge()
  devnet.controls.expireTokens()
  await expect(askBridge()).rejects.toThrow('expired')
  await store.dispatch(app.getInternalTokenList()) // renews it
  // No rejection any more: the bridge simply has no history for this id.
  expect(await askBridge()).toBeUndefined()
})

test('a failed follow tells so and leaves the list', async () => {
  jest.spyOn(app.accountServices, 'addFollowingTokens').mockRejectedValue(new Error('full'))
  await expect(store.dispatch(app.actionAddFollowToken(ETH_ID))).rejects.toThrow('full')
  expect(followed()).toEqual([])
})

test('a coin is followed right after its mint, though older lists are still kept', async () => {
  // Fills the cache before the mint, so the kept list can't name the new coin.
  await store.dispatch(app.getInternalTokenList())
  // The mint below takes a fee of 100, which this covers.
  give(QIV_ID, 1000)
  const { tokenService } = require('../api/tokenService') as typeof import('../api/tokenService')
  const mint = { wallet, account: { name: 'Anon' }, fee: 100, tokenName: 'Apple', tokenSymbol: 'APL', tokenAmount: 50 }
  const { tokenID } = (await tokenService.createSendShadeToken(mint)) as unknown as { tokenID: string }

  const { addTokenInfo } = require('../api/tokenApi') as typeof import('../api/tokenApi')
  const info = {
    tokenId: tokenID,
    symbol: 'APL',
    name: 'Apple',
    ownerName: 'Eve',
    ownerAddress: address(),
    showOwnerAddress: true,
  }
  expect(await addTokenInfo(info)).toMatchObject({ id: tokenID, ownerName: 'Eve', showOwnerAddress: true })

  await store.dispatch(app.actionAddFollowTokenAfterMint(tokenID))
  // Nobody waits for the follow itself.
  await app.until(() => followed().some(([id]) => id === tokenID))
  // The whole minted amount of 50 belongs to Anon.
  expect(await store.dispatch(app.getBalance(tokenID))).toBe(50)
})

test('a list that was asked for before a coin was added doesn’t take it away again', async () => {
  const { coinServiceClient } = require('../api/coinServiceClient') as typeof import('../api/coinServiceClient')
  const { addERC20Token } = require('../api/outsideTokenApi') as typeof import('../api/outsideTokenApi')
  const { followAddedToken } = require('./followAddedToken') as typeof import('./followAddedToken')
  // Keeps the list as it is before the coin is added, to be served later as the outdated answer.
  const Result = await coinServiceClient.get('coins/tokenlist')
  // Otherwise the next request could be met from the cache and never reach the delayed answer.
  app.clearAllCaches()
  // Despite its name, `fail` gives a good answer here: status 200 with the old list, held back so
  // that the coin can be added meanwhile.
  devnet.controls.fail({ path: 'coins/tokenlist', delay: 500, answer: { status: 200, body: { Result } } })
  const early = store.dispatch(app.getShadeTokenList())

  const aave = { symbol: 'AAVE', name: 'Aave Token', contractId: '0x1c4f7e92a06bd853e9f1d2c7b5a8036e4fd9170b' }
  const { tokenId } = await store.dispatch(followAddedToken(() => addERC20Token({ ...aave, decimals: 18 })))
  const isListed = (list: readonly { tokenId?: string }[]) => list.some(token => token.tokenId === tokenId)
  // Order matters: the early request is awaited first, and the store is read only after its answer
  // has come. That answer lacks the coin, the store keeps it.
  expect([isListed(await early), isListed(store.getState().token.shadeTokens)]).toEqual([false, true])
})

test('asks an account without QIV to visit the faucet', async () => {
  // The limit is 100: with 99 the user is sent to the faucet, with 100 no longer.
  expect(await store.dispatch(app.actionCheckNeedFaucetQIV('Get some', 99))).toBe(true)
  expect(store.getState().modal).toMatchObject({ visible: true, data: 'Get some' })
  expect(await store.dispatch(app.actionCheckNeedFaucetQIV('Get some', 100))).toBe(false)
  expect(await store.dispatch(app.actionCheckNeedFaucetQIV('Get some'))).toBe(true)
})
