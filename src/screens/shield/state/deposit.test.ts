/*
 * Drives `actionFetchDeposit` through a real store and the real request building, with mocks at
 * the edges: the HTTP client's `post` and `get`, and the account's wallet. `beforeEach` sets up
 * answers with which both the bridge and the portal succeed, and a test then spoils or delays one
 * of them. Results are read from the `shield` state, so the loaders and the reducer are tested
 * together.
 */
import { QIV_ID } from '@/constants/tokenIds'
import * as coinLists from '@/screens/coins/state/coinLists'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { createCoinStore, openAccount, type CoinStore } from '@/screens/coins/testing/coinStore'
import { apiServiceClient } from '@/services/apiServiceClient'
import { actionFetchDeposit } from './actionFetchDeposit'
import { openShield } from './shieldOpening'
import { actionToggleGuide, shieldReducer } from './shieldSlice'

jest.mock('@/screens/coins/state/coinLists')

const post = jest.spyOn(apiServiceClient, 'post')
/**
 * The name must not be empty, since `actionFetchDeposit` refuses a wallet without one.
 */
const portal = {
  name: 'Anon',
  handleCheckIsPortalToken: jest.fn(),
  handleGetPortalMinShieldAmount: jest.fn(),
  handleGenerateShieldingAddress: jest.fn(),
  handleCheckPortalShieldingAddresssExisted: jest.fn(),
  handleAddPortalShieldingAddresss: jest.fn(),
}

let store: CoinStore
beforeEach(() => {
  store = createCoinStore({ shield: shieldReducer })
  openAccount(store, 0, 'me')
  jest.spyOn(apiServiceClient, 'get').mockResolvedValue([{ TokenID: 'coin', MinAmount: '0.1', MaxAmount: 9 }])
  jest.mocked(coinLists.getDefaultAccountWalletSelector).mockReturnValue(portal as never)
  // The reset also clears the recorded calls, which the test of the endpoints compares as a
  // complete list.
  post.mockReset().mockResolvedValue({ Address: 'outside' })
  // 'btc' is the one id that takes the portal's path; other coins go to the bridge.
  portal.handleCheckIsPortalToken.mockImplementation(async ({ tokenID }) => tokenID === 'btc')
  portal.handleGetPortalMinShieldAmount.mockResolvedValue(10_000)
  portal.handleGenerateShieldingAddress.mockResolvedValue('bc1')
  portal.handleCheckPortalShieldingAddresssExisted.mockResolvedValue(false)
  portal.handleAddPortalShieldingAddresss.mockResolvedValue(true)
})

const shield = () => store.getState().shield
/**
 * The given fields override a plain bridge coin, so a test names just what differs from it.
 */
const load = (coin: MaybeCoin = {}) =>
  store.dispatch(actionFetchDeposit({ tokenId: 'coin', isShadeToken: true, shadeDecimals: 8, ...coin }))
/**
 * A timer runs after the promise callbacks already queued, which gives a started load time to
 * reach its mocked request.
 */
const tick = () => new Promise(resolve => setTimeout(resolve))

/**
 * The body expected for the `bsc` path. The other paths add the fields in `full` and a currency
 * type.
 */
const short = { AddressType: 1, WalletAddress: 'me', PrivacyTokenAddress: 'coin' }
const full = { ...short, PaymentAddress: 'me', NewShieldDecentralized: 1 }
/**
 * The ERC20 child is second on purpose: code that simply took the first child would send '0xb' and
 * fail the QIV case.
 */
const children = [
  { currencyType: 8, contractId: '0xb' },
  { currencyType: 3, contractId: '0xe' },
] as never

test.each<[string, MaybeCoin, string, object]>([
  ['ETH', { currencyType: 1 }, 'eta/generate', { ...full, CurrencyType: 1, Erc20TokenAddress: '' }],
  [
    'an ERC20 token',
    { currencyType: 3, isErc20Token: true, contractId: '0xc' },
    'eta/generate',
    { ...full, CurrencyType: 3, Erc20TokenAddress: '0xc' },
  ],
  [
    'QIV',
    { tokenId: QIV_ID, listChildToken: children },
    'eta/generate',
    { ...full, PrivacyTokenAddress: QIV_ID, CurrencyType: 3, Erc20TokenAddress: '0xe' },
  ],
  ['a BEP20 token', { currencyType: 8, isBep20Token: true, contractId: '0xc' }, 'bsc/generate', short],
  ['BNB on BSC', { currencyType: 7 }, 'bsc/generate', short],
  ['any other coin', { currencyType: 11 }, 'ota/generate', { ...full, CurrencyType: 11 }],
])('the address for %s is asked where its chain is served', async (_case, coin, path, body) => {
  await load(coin)
  // `toStrictEqual` also fails on keys that are present but undefined, so the bodies must match
  // field for field.
  expect(post.mock.calls).toStrictEqual([[path, body]])
  expect(shield()).toMatchObject({ isFetched: true, data: { address: 'outside', isPortal: false } })
})

test('limits and expiry come with the address; closing forgets all but the guide', async () => {
  // Month 2 is March. The date is built in local time and shown in local time again, so the
  // expected text doesn't depend on the machine's time zone.
  post.mockResolvedValue({ Address: 'outside', ExpiredAt: new Date(2030, 2, 5, 14, 30).toISOString() })
  const close = store.dispatch(openShield())
  store.dispatch(actionToggleGuide())
  await load()
  expect(shield().data).toMatchObject({ min: 0.1, max: 9, expiredAt: '05 Mar 02:30 PM' })
  close()
  expect(shield()).toMatchObject({ isFetched: false, data: { address: '' }, storage: { guide: true } })
})

// Covers both guards in `expiryText`: a missing time and one that can't be parsed. The address is
// still stored.
test.each([undefined, 'soon'])('the expiry %s is no time to show', async ExpiredAt => {
  post.mockResolvedValue({ Address: 'outside', ExpiredAt })
  await load()
  expect(shield().data).toMatchObject({ address: 'outside', expiredAt: '' })
})

test('a portal address is registered before it is shown', async () => {
  await load({ tokenId: 'btc' })
  expect(portal.handleAddPortalShieldingAddresss).toHaveBeenCalledWith({ qlnAddress: 'me', shieldingAddress: 'bc1' })
  // The minimum of 10,000 base units at 8 decimals is 10,000 / 100,000,000, shown as '0.0001'.
  expect(shield().data).toMatchObject({ address: 'bc1', min: '0.0001', isPortal: true })
})

const btc = { tokenId: 'btc' }
const incompatible = new Error('Shielding address is not compatible with this account.')

// The last column is the expected `isPortalCompatible`: it turns false for the wallet's "not
// compatible" error and stays true for the other failures. The 'silent' case fails before a loader
// is chosen, so there `actionFetchDeposit` itself has to store the failure.
test.each<[string, MaybeCoin, () => unknown, boolean]>([
  ['Can not gen new deposit address', {}, () => post.mockResolvedValue(null), true],
  ['Missing tokenContractID', { tokenId: QIV_ID, listChildToken: [] }, () => {}, true],
  ['no deposit address', { isShadeToken: false }, () => {}, true],
  ['silent', {}, () => portal.handleCheckIsPortalToken.mockRejectedValue(new Error('silent')), true],
  ['Can not add portal', btc, () => portal.handleAddPortalShieldingAddresss.mockResolvedValue(false), true],
  ['named no minimum', btc, () => portal.handleGetPortalMinShieldAmount.mockResolvedValue(undefined), true],
  ['not compatible', btc, () => portal.handleGenerateShieldingAddress.mockRejectedValue(incompatible), false],
])('the failure "%s" ends the wait without an address', async (message, coin, spoil, isPortalCompatible) => {
  spoil()
  await expect(load(coin)).rejects.toThrow(message)
  expect(shield()).toMatchObject({ isFetching: false, isFetchFailed: true, isPortalCompatible, data: { address: '' } })
})

// Each row names the one answer that is held back: an address, a failure, or the check that
// chooses between portal and bridge.
test.each<[string, MaybeCoin, jest.SpyInstance, unknown]>([
  ["the bridge's address", {}, post, { Address: 'late' }],
  ["the bridge's failure", {}, post, null],
  ["the portal's address", btc, portal.handleGenerateShieldingAddress, 'late'],
  ["the portal's word on the coin", btc, portal.handleCheckIsPortalToken, true],
])('%s for a screen that was left changes nothing on the next', async (_case, coin, slow, late) => {
  // The empty function is replaced at once, as a promise runs its executor synchronously; calling
  // `answer` later settles the held request.
  let answer = (_late: unknown) => {}
  // Just the first call is held back. The second load gets the normal answer, 'outside'.
  slow.mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
  const closeFirst = store.dispatch(openShield())
  // The late answer may make this load reject, and the catch keeps that from failing the test.
  const first = load(coin).catch(() => {})
  // Lets the first load use up the held answer before the second one starts.
  await tick()

  // The next screen opens while the last one is still sliding out.
  store.dispatch(openShield())
  await load({ tokenId: 'other' })
  // Closing the first screen after the second has opened must not wipe the second one's address.
  closeFirst()
  answer(late)
  await first
  expect(shield()).toMatchObject({ isFetchFailed: false, data: { address: 'outside' } })
})
