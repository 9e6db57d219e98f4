/*
 * Runs the Assets screen on a real store with the services beneath it mocked, and checks what a
 * user would see. Before each test the store gets an account and four coin records, while
 * `followed` and `balances` play the part of the chain. `open` draws the screen and pulls once,
 * and `amounts` reads the rows from top to bottom. Timers are fake, so loading goes on only when a
 * test lets time pass.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { BIG_COINS } from '@/constants/bigCoins'
import { QIV_ID } from '@/constants/tokenIds'
import { actionUpdateShowWalletBalance } from '@/screens/settings/state/settingSlice'
import { actionRetryUnshieldReports } from '@/screens/shield/state/unshieldReports'
import { setListAccount } from '@/screens/wallet/state/account/accountActions'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { apiServiceClient } from '@/services/apiServiceClient'
import { getFunctionConfigs } from '@/services/functionConfigs'
import { accountServices } from '@/services/wallet/accountServices'
import { createAppStore } from '@/store/testing/createAppStore'
import { coinServiceClient } from '../api/coinServiceClient'
import { getDefaultAccountWalletSelector } from '../state/coinLists'
import { getBalance } from '../state/tokenActions'
import { setListShadeToken } from '../state/tokenCreators'
import { openAccount, shadeTokens } from '../testing/coinStore'
import AssetsScreen from './AssetsScreen'

jest.mock('@/services/functionConfigs')
jest.mock('@/screens/shield/state/unshieldReports')
// The other selectors stay real; only the account's wallet is replaced, as the tests have no SDK
// wallet to offer.
jest.mock('../state/coinLists', () => ({
  ...jest.requireActual('../state/coinLists'),
  getDefaultAccountWalletSelector: jest.fn(),
}))

const { USDT, ETH } = BIG_COINS
const toast = watchToasts()
const retryReports = jest.fn(async () => {})
const isFollowedDefaultTokens = jest.fn()
/** What the chain holds for the account. */
let balances: Record<string, number>
/**
 * The mocks read this and `balances` when they are called, so a test can change them between two
 * pulls.
 */
let followed: string[]
let store: ReturnType<typeof createAppStore>

beforeEach(() => {
  // In the smallest units, with nine decimals: 12.5e9 is 12.5 USDT. With the prices below the
  // total is 2 × 0.5 + 12.5 × 1 + 3 × 100 = 313.5; `free` has no price and adds nothing.
  balances = { [QIV_ID]: 2e9, free: 7e9, [USDT]: 12.5e9, [ETH]: 3e9 }
  followed = ['free', USDT, ETH]
  store = createAppStore()
  openAccount(store)
  const coins = shadeTokens(
    { TokenID: USDT, Symbol: 'USDT', PriceUsd: 1 },
    { TokenID: ETH, Symbol: 'ETH', PriceUsd: 100 },
    { TokenID: 'free', Symbol: 'FREE' },
    { TokenID: QIV_ID, Symbol: 'QIV', PriceUsd: 0.5 },
  )
  store.dispatch(setListShadeToken(coins))

  // This mock is shared by all tests, so its calls have to be cleared for the count in the first
  // one to hold.
  retryReports.mockClear()
  isFollowedDefaultTokens.mockResolvedValue(true)
  const accountWallet = { name: 'Anon', isFollowedDefaultTokens }
  jest.mocked(getDefaultAccountWalletSelector).mockReturnValue(accountWallet as never)
  jest.mocked(actionRetryUnshieldReports).mockReturnValue(retryReports)
  jest.mocked(getFunctionConfigs).mockResolvedValue([])
  jest.spyOn(console, 'debug').mockImplementation(() => {})
  // Both services refuse by default, so the coin records come from the store alone unless a test
  // answers.
  jest.spyOn(coinServiceClient, 'get').mockRejectedValue(new Error('offline'))
  jest.spyOn(apiServiceClient, 'get').mockRejectedValue(new Error('offline'))
  // Each coin starts as unknown with amount 0, so a figure on the screen proves that its balance
  // was really read.
  jest
    .spyOn(accountServices, 'getFollowingTokens')
    .mockImplementation(async () => followed.map(id => ({ id, amount: 0, loading: false, isUnknown: true })))
  jest
    .spyOn(accountServices, 'getBalances')
    .mockImplementation(async ({ tokenIDs }) => new Map(tokenIDs.map(id => [id, balances[id]!])))
})

jest.useFakeTimers()
/**
 * The async variant also lets promises run between the timers, which a chain of mocked requests
 * needs.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(20))
const pull = async () => {
  // Calls the handler of the refresh control directly, in place of a pull gesture.
  act(() => void screen.getByTestId('coin-list').props.refreshControl.props.onRefresh())
  await settle()
}
/**
 * Opening the tab starts a load of its own, so the pull here is the second one.
 */
const open = async () => {
  renderRoutes(store, { Assets: AssetsScreen, WalletDetail: null, Shield: null }, { name: 'Assets' })
  await pull()
}
/**
 * Matches one word, a space and capitals, as in "3 ETH" or "— ETH". That is the lower figure of a
 * row; the worth, the names and the total don't fit the pattern.
 */
const amounts = () => screen.getAllByText(/^\S+ [A-Z]+$/).map(({ children }) => children.join(''))

test('a pull loads the balances, QIV first and the others by value, and retries the unshield reports', async () => {
  await open()
  expect(amounts()).toEqual(['2 QIV', '3 ETH', '12.5 USDT', '7 FREE'])
  expect(screen.getByTestId('shielded-balance')).toHaveTextContent('$313.5')
  // The first time when the tab was opened.
  expect(retryReports).toHaveBeenCalledTimes(2)
  expect(toast).not.toHaveBeenCalled()

  fireEvent.press(screen.getByText('3 ETH'))
  await screen.findByText('WalletDetail')
  expect(store.getState().selectedPrivacy.tokenID).toBe(ETH)
})

test('a tap meant for the coin that stood there before opens none', async () => {
  // The flag is global and outlives the test, so the last line sets it back for those that follow.
  globalThis.pressesAtOnce = false
  await open()
  // At $1 each, 900 USDT now beat the $300 of ETH, and the row moves up to where ETH was.
  balances[USDT] = 900e9
  await pull()
  fireEvent.press(screen.getByText('900 USDT'))
  expect(screen.queryByText('WalletDetail')).toBeNull()
  // Half a second after the move, a tap on the same row counts again.
  await act(() => jest.advanceTimersByTimeAsync(500))
  fireEvent.press(screen.getByText('900 USDT'))
  await screen.findByText('WalletDetail')
  globalThis.pressesAtOnce = true
})

test('balances that can’t be read are not shown as 0, with one toast for all, until they are read', async () => {
  openAccount(store, null)
  jest.mocked(accountServices.getBalances).mockRejectedValueOnce(new Error('offline'))
  await open()
  // Without values all coins rank equal, so they stand in the order in which they are followed.
  expect(amounts()).toEqual(['— QIV', '— FREE', '— USDT', '— ETH'])
  expect(screen.getByTestId('shielded-balance')).toHaveTextContent('—')
  expect(toast).toHaveBeenCalledTimes(1)

  // Reads one coin alone. ETH gets its figure and moves up, but the notice has to stay while the
  // others are unread.
  jest.spyOn(accountServices, 'getBalance').mockResolvedValueOnce(3e9)
  await act(() => store.dispatch(getBalance(ETH)))
  expect(amounts()).toEqual(['— QIV', '3 ETH', '— FREE', '— USDT'])
  screen.getByText(/Not up to date/)

  await pull()
  expect(screen.getByTestId('shielded-balance')).toHaveTextContent('$313.5')
  expect(screen.queryByText(/Not up to date/)).toBeNull()
})

test('with a list missing there is a total, unless an unlisted coin is held or the dollar coin’s record lacks', async () => {
  // `unlisted` has no record in the store, so its worth can't be told. Holding none of it does no
  // harm: 2 × 0.5 + 3 × 100 = 301.
  followed = [ETH, 'unlisted']
  balances['unlisted'] = 0
  await open()
  const total = screen.getByTestId('shielded-balance')
  expect(total).toHaveTextContent('$301')
  // Any amount above zero of a coin without a record makes the sum incomplete.
  balances['unlisted'] = 5
  await pull()
  expect(total).toHaveTextContent('—')

  followed = [ETH]
  await pull()
  expect(total).toHaveTextContent('$301')
  // The new list names ETH alone. The coins followed are the same as before, yet the total can no
  // longer be told.
  act(() => void store.dispatch(setListShadeToken(shadeTokens({ TokenID: ETH, Symbol: 'ETH', PriceUsd: 100 }))))
  expect(total).toHaveTextContent('—')
  expect(screen.queryByText('0')).toBeNull()
})

test('a coin list on its way is no failure; one that doesn’t come is, and is told once', async () => {
  let fail = (_: Error) => {}
  // The first request for the list hangs until `fail` is called, which allows a look at the screen
  // while it is still on its way.
  jest.mocked(coinServiceClient.get).mockReturnValueOnce(new Promise((_, reject) => (fail = reject)))
  store.dispatch(setListShadeToken([]))
  await open()
  expect([toast.mock.calls.length, screen.queryByText(/Not up to date/)]).toEqual([0, null])
  fail(new Error('offline'))
  await settle()
  screen.getByText(/Not up to date/)
  expect(toast).toHaveBeenCalledTimes(1)
})

test('an account whose coins can’t even be listed is not passed off as empty', async () => {
  const { list } = store.getState().account
  // Drops `value` from each stored account, so no earlier list of coins can fill in when the check
  // below rejects.
  store.dispatch(setListAccount(list.map(({ value: _value, ...account }) => account)))
  isFollowedDefaultTokens.mockRejectedValue(new Error('The store can’t be read.'))
  await open()
  // The QIV row isn't taken from the followed coins, so it is there even when these can't be
  // listed.
  expect(amounts()).toEqual(['— QIV'])
  screen.getByText(/Not up to date/)
})

test('hidden balances show no figure anywhere', async () => {
  store.dispatch(actionUpdateShowWalletBalance())
  await open()
  // Hiding changes the figures only: the order is still by value.
  expect(amounts()).toEqual(['••• QIV', '••• ETH', '••• USDT', '••• FREE'])
  expect(screen.queryByText(/[\d$]/)).toBeNull()
})

test('the bin unfollows a coin, and a second tap not the next one; when it fails, the coin stays', async () => {
  await open()
  const remove = jest.spyOn(accountServices, 'removeFollowingToken').mockRejectedValueOnce(new Error('full'))
  fireEvent.press(screen.getByLabelText('Remove ETH'))
  await settle()
  expect(toast).not.toHaveBeenCalled()

  // The mocked removal shortens `followed` itself, so that a later read of the list no longer has
  // ETH.
  remove.mockImplementationOnce(async () => void (followed = ['free', USDT]) as never)
  fireEvent.press(screen.getByLabelText('Remove ETH'))
  await settle()
  // USDT has just moved up into the place of ETH, so this press is taken for a second tap on the
  // old bin. The count stays at two: the failed removal and the one of ETH.
  fireEvent.press(screen.getByLabelText('Remove USDT'))
  await settle()
  expect(remove).toHaveBeenCalledTimes(2)
  expect(amounts()).toEqual(['2 QIV', '12.5 USDT', '7 FREE'])
  expect(toast.mock.calls).toEqual([['Add coin again to restore balance.']])
  expect(screen.queryByLabelText('Remove QIV')).toBeNull()
})

test.each([true, false])('"Shield a coin" with the feature on: %s', async isOn => {
  jest.mocked(getFunctionConfigs).mockResolvedValue([{ name: 'shield', disabled: !isOn, message: 'Later' }])
  await open()
  fireEvent.press(screen.getByText('Shield a coin'))
  await settle()
  // A string has to match the whole text, so the label "Shield a coin" isn't mistaken for the
  // opened route.
  expect(!!screen.queryByText('Shield')).toBe(isOn)
  expect(store.getState().shield.storage.guide).toBe(isOn)
  expect(toast.mock.calls).toEqual(isOn ? [] : [['Later']])
})

test('a slow refresh doesn’t bring back the list of coins from before it', async () => {
  followed = []
  let answer = (_isFollowed: boolean) => {}
  // Only the first check hangs. It is answered after the later pull has finished, so the older
  // load ends last and must not undo the newer one.
  isFollowedDefaultTokens.mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
  await open()
  followed = [ETH]
  await pull()
  answer(true)
  await settle()
  expect(amounts()).toEqual(['2 QIV', '3 ETH'])
})
