/*
 * Drives the coin list, the address screen and the fee help together through one store, with the
 * service clients and the account's wallet mocked. `open` renders the routes, while `press` taps a
 * text and lets timers and promises run. Time is fake, so the second that passes before a coin is
 * selected has to be crossed with `pass`. Unless a test says otherwise, `post` answers with the
 * address `outside` and a `TokenFee` of 2.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import RefreshControl from '@/components/core/RefreshControl'
import { BIG_COINS } from '@/constants/bigCoins'
import { QIV_ID } from '@/constants/tokenIds'
import { coinServiceClient } from '@/screens/coins/api/coinServiceClient'
import * as coinLists from '@/screens/coins/state/coinLists'
import { setSelectedPrivacy } from '@/screens/coins/state/selectedPrivacySlice'
import { setListShadeToken } from '@/screens/coins/state/tokenCreators'
import { openAccount, shadeTokens } from '@/screens/coins/testing/coinStore'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { apiServiceClient } from '@/services/apiServiceClient'
import { getFunctionConfigs } from '@/services/functionConfigs'
import { accountServices } from '@/services/wallet/accountServices'
import { createAppStore } from '@/store/testing/createAppStore'
import ShieldScreen from '../coin-list/ShieldScreen'
import ShieldDecentralizeDescriptionScreen from '../help/ShieldDecentralizeDescriptionScreen'
import ShieldGenQRCodeScreen from './ShieldGenQRCodeScreen'

jest.mock('@/services/functionConfigs')
jest.mock('@/screens/coins/state/coinLists', () => ({
  ...jest.requireActual('@/screens/coins/state/coinLists'),
  getDefaultAccountWalletSelector: jest.fn(),
}))

const { BTC, ETH } = BIG_COINS
const toast = watchToasts()
const post = jest.spyOn(apiServiceClient, 'post')
const isPortal = jest.fn()
/**
 * `zil` occurs twice to test for duplicates, and ETH stands before BTC so that the list's own
 * order shows.
 */
const coins = shadeTokens(
  { TokenID: ETH, Symbol: 'ETH', Type: 0, CurrencyType: 1, ShadeDecimals: 5 },
  { TokenID: 'zil', Symbol: 'ZIL', Type: 0, CurrencyType: 10 },
  { TokenID: BTC, Symbol: 'BTC', Type: 0, CurrencyType: 2 },
  { TokenID: 'zil', Symbol: 'COPY' },
  { TokenID: QIV_ID, Symbol: 'QIV', ListChildToken: [{ CurrencyType: 3, ContractID: '0xq' }] },
)

let store: ReturnType<typeof createAppStore>
beforeEach(() => {
  jest.useFakeTimers()
  store = createAppStore()
  openAccount(store)
  store.dispatch(setListShadeToken(coins))
  jest.mocked(getFunctionConfigs).mockResolvedValue([])
  // `mockResolvedValue` returns the mock itself, so this both sets the answer and installs
  // `isPortal` as the wallet's method.
  const accountWallet = { name: 'Anon', handleCheckIsPortalToken: isPortal.mockResolvedValue(false) }
  jest.mocked(coinLists.getDefaultAccountWalletSelector).mockReturnValue(accountWallet as never)
  jest.spyOn(apiServiceClient, 'get').mockResolvedValue([])
  // `mockReset` also drops one-time replies that an earlier test left unused, and restarts the
  // call count.
  post.mockReset().mockResolvedValue({ Address: 'outside', Decentralized: 2, EstimateFee: '0.0307169', TokenFee: 2 })
})
afterEach(() => jest.useRealTimers())

/**
 * Even 0 ms is of use: the async variant lets pending promises settle, inside `act` so that React
 * renders the result.
 */
const pass = (time = 0) => act(() => jest.advanceTimersByTimeAsync(time))
const open = async (name = 'Shield') => {
  const screens = {
    Shield: ShieldScreen,
    ShieldGenQRCode: ShieldGenQRCodeScreen,
    ShieldDecentralizeDescription: ShieldDecentralizeDescriptionScreen,
  }
  renderRoutes(store, screens, { name })
  await pass()
}
const press = async (text: string) => {
  fireEvent.press(screen.getByText(text))
  await pass(20)
}
const selected = () => store.getState().selectedPrivacy.tokenID

test('the list has each coin once, the popular ones first; the first is selected unless one of them is', async () => {
  await open()
  const names = screen.getAllByText(/^[A-Z]+ coin$/).map(({ children }) => children.join(''))
  expect(names).toEqual(['BTC coin', 'ETH coin', 'ZIL coin', 'QIV coin'])
  expect(selected()).toBe(BTC)

  // `zil` is listed but not first, so it stays only if the list respects an existing selection.
  store.dispatch(setSelectedPrivacy('zil'))
  await open()
  expect(selected()).toBe('zil')
})

test('new prices for the list under another screen leave the selected coin alone', async () => {
  await open()
  await press('ZIL coin')
  act(() => {
    // `minted` is not in the list, so a hidden list that still corrected the selection would
    // replace it.
    store.dispatch(setSelectedPrivacy('minted'))
    store.dispatch(setListShadeToken(coins.slice(0, 3)))
  })
  expect(selected()).toBe('minted')
})

test('a kind of shielding that is switched off says why; the other kind opens', async () => {
  jest
    .mocked(getFunctionConfigs)
    .mockResolvedValue([{ name: 'shield-decentralized', disabled: true, message: 'Later' }])
  await open()
  await press('ETH coin')
  expect(toast.mock.calls).toEqual([['Later']])
  await press('ZIL coin')
  screen.getByText('Shield ZIL')
})

test('ETH asks for nothing before the choice, and shows its own symbol and decimals from the start', async () => {
  await open()
  await press('ETH coin')
  expect(post).not.toHaveBeenCalled()
  await press('Generate a shielding address')
  await press('Next')
  // The three presses took 60 ms in all, so the selection due after 1000 ms is still to come, and
  // the page has to rely on the coin from its parameter.
  expect(selected()).toBe(BTC)
  screen.getByText('Send only ETH to this shielding address.')
  screen.getByText('Network: Ethereum')
  // 0.0307169 cut to ETH's 5 decimals; rounding would give 0.03072.
  screen.getByText('0.03071 ETH')
  await pass(1000)
  expect(selected()).toBe(ETH)
})

test('an address that is left at once leaves the selected coin alone, but its coin is followed', async () => {
  const follow = jest.spyOn(accountServices, 'addFollowingTokens').mockResolvedValue()
  await open()
  await press('ZIL coin')
  fireEvent.press(screen.getByLabelText('Back'))
  // Long enough for the selection timer, which runs on after leaving and then finds the screen
  // unfocused.
  await pass(1000)
  expect(selected()).toBe(BTC)
  expect(follow.mock.calls.map(([coins]) => coins)).toEqual([[{ tokenID: 'zil' }]])
})

test('QIV asks once for its fee on BSC, keeps its address, and survives a failure', async () => {
  await open()
  await press('QIV coin')
  // Set after the address has loaded, so the two one-time replies go to the first two presses on
  // BSC.
  post.mockRejectedValueOnce(new Error('Down')).mockResolvedValueOnce({ Address: 'other', TokenFee: 0.5 })
  await press('BSC')
  expect(toast).toHaveBeenCalledWith(expect.stringContaining('Down'))
  screen.getByText('2 QIV')

  for (const [network, fee] of Object.entries({ BSC: '0.5 QIV', ETH: '2 QIV' })) {
    await press(network)
    screen.getByText(fee)
  }
  await press('BSC')
  screen.getByText('0.5 QIV')
  screen.getByText('outside')
  // One for the address, then one failed and one successful for BSC; the last switch to BSC uses
  // the stored fee.
  expect(post).toHaveBeenCalledTimes(3)

  fireEvent.press(screen.getByLabelText('About the fee'))
  await pass(20)
  screen.getByText(/Paid to the Binance Smart Chain miners/)
})

test('after a failure "Try again" gives way at once, however slow the portal, and brings the address', async () => {
  post.mockRejectedValueOnce(new Error('Down'))
  await open()
  await press('ZIL coin')
  // `setTimeout` hands `false` to `resolve`, so the portal says no, but only after five seconds.
  isPortal.mockImplementationOnce(() => new Promise(resolve => setTimeout(resolve, 5000, false)))
  await press('Try again')
  // Just 20 ms have passed and the portal is still silent, so it is the `isAsking` flag of
  // `withShield` that removes the button.
  expect(screen.queryByText('Try again')).toBeNull()
  await pass(5000)
  screen.getByText('outside')
})

test('an open address gives way to that of the coin or account that a push message brings', async () => {
  await open()
  await press('ZIL coin')
  screen.getByText('outside')

  post.mockResolvedValue({ Address: 'for BTC' })
  // The list lies hidden under the address screen; pressing it there gives the open screen another
  // coin, as a push message would.
  fireEvent.press(screen.getByText('BTC coin', { includeHiddenElements: true }))
  await pass(20)
  screen.getByText('Shield BTC')
  screen.getByText('for BTC')

  post.mockResolvedValue({ Address: 'for the second account' })
  // The coin stays the same, but the payment address is part of the key in `withShield`, so the
  // screen starts anew.
  act(() => openAccount(store, 0, 'second'))
  await pass(20)
  screen.getByText('for the second account')
})

test('opened without a coin it fails, with a way back to the list', async () => {
  // Without the parameter the coin is empty; it offers no choice, so the fetch starts at once.
  await open('ShieldGenQRCode')
  await pass(1000)
  screen.getByText('Try again')
  fireEvent.press(screen.getByLabelText('Back'))
  await pass(200)
  screen.getByText('Search coins')
})

test('without coins the list says so, and a pull brings them', async () => {
  const get = jest.spyOn(coinServiceClient, 'get').mockRejectedValue(new Error('offline'))
  store.dispatch(setListShadeToken([]))
  await open()
  screen.getByText(/could not be loaded/)
  get.mockResolvedValue([{ TokenID: BTC, Name: 'Bitcoin', Symbol: 'BTC', ShadeSymbol: 'pBTC', Verified: true }])
  act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh!())
  await pass()
  screen.getByText('Bitcoin')
})
