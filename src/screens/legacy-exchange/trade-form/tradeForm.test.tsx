/*
 * Drives the whole form through a real store and real reducers, with the pool data, the balances
 * and the histories replaced by fixed answers. Each test opens the form, lets its effects and
 * promises settle, then acts as a user would and reads the two amount fields. The expected amounts
 * follow from the pool sizes below, the fee and the slippage, so a change to any of them changes
 * the numbers.
 */
import { useRoute } from '@react-navigation/native'
import { act, fireEvent, screen, within } from '@testing-library/react-native'
import KeyboardAwareScrollView from '@/components/core/KeyboardAwareScrollView'
import { QIV } from '@/constants/coins'
import { createCoinStore, openAccount } from '@/screens/coins/testing/coinStore'
import { masterKeyReducer } from '@/screens/wallet/state/master-key/masterKeySlice'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { accountServices } from '@/services/wallet/accountServices'
import { applyDecimalSeparator } from '@/utils/numbers/separators'
import TradeForm from '.'
import { buildPairData, getPairsData } from '../state/trade/pairData'
import { legacyTradeReducer } from '../state/trade/tradeSlice'

// Just the request is replaced. buildPairData stays real, so the form works on pairs built the way
// the program builds them.
jest.mock('../state/trade/pairData', () => ({
  ...jest.requireActual<object>('../state/trade/pairData'),
  getPairsData: jest.fn(),
}))
// An account without a name makes the pairs loader pass null as its accountWallet.
jest.mock('@/screens/coins/state/coinLists', () => ({
  ...jest.requireActual<object>('@/screens/coins/state/coinLists'),
  getDefaultAccountWalletSelector: () => ({}),
}))

/**
 * With 2 decimals, 100 units make 1 GOLD; COAL has none, so a unit is a whole coin.
 */
const GOLD = { id: 'gold', name: 'Gold', symbol: 'GOLD', shadeDecimals: 2 }
const COAL = { id: 'coal', name: 'Coal', symbol: 'COAL', shadeDecimals: 0 }
/**
 * Both pools hold 100 QIV, written as 100e9 units, against the other coin. No pool joins GOLD and
 * COAL directly.
 */
const pool = (Token2IDStr: string, Token2PoolValue: number) => ({
  Token1IDStr: QIV.id,
  Token1PoolValue: 100e9,
  Token2IDStr,
  Token2PoolValue,
})
const pairData = () =>
  buildPairData({ SDXPoolPairs: [pool('gold', 5000_00), pool('coal', 2000)] }, [QIV, GOLD, COAL], [])
/**
 * In smallest units: 1,234.5 QIV and half a GOLD. A coin that isn't listed has a balance of 0.
 */
const BALANCES: Record<string, number> = { [QIV.id]: 1234.5e9, gold: 50 }

/**
 * Takes the place of the confirm screen and records the route parameters it was opened with.
 */
const previewed = jest.fn()
const Preview = () => {
  previewed(useRoute().params)
  return null
}

jest.useFakeTimers()
/**
 * The async variant also lets promises resolve between timers, which the loading effects need
 * before anything can be asserted.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(30))
const box = (side: 'sold' | 'bought') => within(screen.getByTestId(`trade-${side}`))
const field = (side: 'sold' | 'bought') => box(side).getByPlaceholderText('0')
/**
 * The sold amount first, then the bought one, as the fields show them.
 */
const amounts = () => [field('sold').props.value, field('bought').props.value]
const previewButton = () => screen.getByRole('button', { name: 'Preview your order' })
const setSlippage = (text: string) => fireEvent.changeText(screen.getByLabelText('Slippage tolerance'), text)

const open = async (params?: object) => {
  const store = createCoinStore({ trade: legacyTradeReducer, masterKey: masterKeyReducer })
  openAccount(store)
  await renderRoutes(store, { Form: TradeForm, TradeConfirm: Preview, TradeHistory: null }, { name: 'Form', params })
  await settle()
  return store
}

let getBalance: jest.SpyInstance
let getHistories: jest.SpyInstance
// Clearing the mocks drops recorded calls but keeps implementations, so the answers are set anew
// here.
beforeEach(() => {
  jest.clearAllMocks()
  // The separator is shared by all tests and one of them switches it to a comma, so it is put back
  // each time.
  applyDecimalSeparator('.')
  jest.mocked(getPairsData).mockImplementation(async () => pairData())
  getBalance = jest
    .spyOn(accountServices, 'getBalance')
    .mockImplementation(async ({ tokenID }) => BALANCES[tokenID!] ?? 0)
  getHistories = jest.spyOn(accountServices, 'getShadeDexHistories')
  getHistories.mockResolvedValue({ histories: [], apiHistoriesLength: 0 })
})

test('suggests one coin, and previews what it shows', async () => {
  await open()
  // The fee leaves 0.9999999 QIV to trade. The pool gives 500,000 × 0.9999999 / 100.9999999, or
  // 4,950 units, and 1% slippage lowers that to 4,900 units, which is 49 GOLD.
  expect(amounts()).toEqual(['1', '49'])
  // In turn the balance, the maximum price (0.9999999 / 49), the fee and the pool sizes.
  for (const text of ['1,234.5 QIV', '0.020408161 QIV / GOLD', '0.0000001 QIV', '100 QIV + 5,000 GOLD'])
    expect(screen.getByText(text)).toBeTruthy()
  expect(screen.queryByText('Size impact')).toBeNull()

  await fireEvent.press(screen.getByLabelText('Maximum amount'))
  // The field shows the full balance although the fee comes out of it; the traded inputValue is
  // 100 units lower, as the preview confirms.
  expect(amounts()).toEqual(['1234.5', '4,579.06'])
  await fireEvent.press(previewButton())
  await settle()
  expect(previewed.mock.lastCall[0]).toMatchObject({
    inputToken: { id: QIV.id },
    outputToken: { id: 'gold' },
    inputValue: 1234.5e9 - 100,
    minimumAmount: 4579_06,
    fee: 100,
  })
})

// Nothing typed, more than the balance, and 101 units. The last is above the fee of 100, but the 1
// unit that remains is too little to buy a single unit of GOLD.
test.each(['', '1235', '0.000000101'])('"%s" can not be previewed', async text => {
  await open()
  // Shows that the button was on before, so that it is the typed text that turns it off.
  expect(previewButton()).toBeEnabled()
  await fireEvent.changeText(field('sold'), text)
  expect(previewButton()).toBeDisabled()
})

test('exchanged coins wait for their balance and start at the lowest priority', async () => {
  await open()
  await fireEvent.press(screen.getByText('Pro'))
  await fireEvent.press(screen.getByLabelText('FASTEST'))
  expect(screen.getByText('0.1000001 QIV')).toBeTruthy()
  // The higher fee is taken from the sold QIV first: 0.8999999 QIV brings 4,459 units, and 4,414
  // after 1% slippage.
  expect(amounts()).toEqual(['1', '44.14'])

  // Holds back the GOLD balance until the test calls answer, which leaves time to look at the form
  // while it waits.
  let answer = (_balance: number) => {}
  getBalance.mockImplementation(async ({ tokenID }) =>
    tokenID === 'gold' ? new Promise(done => (answer = done)) : 1e9,
  )
  await fireEvent.press(screen.getByLabelText('Swap'))
  // The second press must do nothing, because the balance is unknown after the first. If it
  // worked, QIV would be the sold coin again.
  await fireEvent.press(screen.getByLabelText('Swap'))
  expect(box('sold').getByText('GOLD')).toBeTruthy()
  expect(field('sold').props.editable).toBe(false)
  expect(previewButton()).toBeDisabled()

  answer(50)
  await settle()
  // The 50 units held are 0.5 GOLD, less than the usual 1, so all of them are offered. They bring
  // 9,999,000 units of QIV, and 9,899,010 after slippage.
  expect(amounts()).toEqual(['0.5', '0.00989901'])
  expect(screen.getByLabelText('MEDIUM')).toBeChecked()
  expect(previewButton()).toBeEnabled()
})

test('the minimum follows the slippage, also back from one that is out of range, and a reset undoes it', async () => {
  await open()
  await fireEvent.press(screen.getByText('Pro'))
  await setSlippage('15')
  // 4,950 units less 15% are 4,207 once rounded down.
  expect(amounts()).toEqual(['1', '42.07'])
  await setSlippage('150')
  expect(screen.getByText('Enter a number from 0 to 99.99.')).toBeTruthy()
  expect(previewButton()).toBeDisabled()
  // Back to a valid value first, so that the next fault has a known minimum to leave alone.
  await setSlippage('15')
  await setSlippage('1,5')
  expect(screen.getByText('Must be a number. Decimal separator: point (see Settings)')).toBeTruthy()
  // Unreadable slippage leaves the last good minimum in place.
  expect(amounts()).toEqual(['1', '42.07'])

  // The priority is moved as well, so that the reset has more than the slippage to undo.
  await fireEvent.press(screen.getByLabelText('FAST'))
  await fireEvent.press(screen.getByLabelText('Reset'))
  expect(amounts()).toEqual(['1', '49'])
  expect(screen.getByLabelText('Slippage tolerance').props.value).toBe('1')
})

test.each([
  ['.', '2.061228673'],
  [',', '2,061228673'],
] as const)('presets the amount for a wanted output, with "%s" before the decimals', async (separator, text) => {
  applyDecimalSeparator(separator)
  // To be sure of 99.98 GOLD after 1% slippage, 100.98 must leave the pool. That takes 100 ×
  // 100.98 / (5,000 − 100.98), or 2.061228573 QIV, and the fee of 0.0000001 comes on top.
  await open({ inputTokenId: QIV.id, outputTokenId: 'gold', outputValue: 99_98 })
  expect(field('sold').props.value).toBe(text)
  // The preset must not overwrite what the user types afterwards.
  await fireEvent.changeText(field('sold'), '3')
  expect(field('sold').props.value).toBe('3')
})

test('presets the coins that it knows, through two pools', async () => {
  // The unknown coin is passed over and QIV is bought instead, while the known GOLD is kept as the
  // sold coin.
  await open({ inputTokenId: 'gold', outputTokenId: 'unknown', fromWalletDetail: true })
  expect(getPairsData).toHaveBeenCalledTimes(2)
  expect(screen.getByText('5,000 GOLD + 100 QIV')).toBeTruthy()
  await screen.unmount()
  // GOLD reaches COAL by way of QIV, so both pools are listed.
  await open({ inputTokenId: 'gold', outputTokenId: 'coal' })
  expect(screen.getByText('5,000 GOLD + 100 QIV')).toBeTruthy()
  expect(screen.getByText('100 QIV + 2,000 COAL')).toBeTruthy()
})

test('a pull asks again for pools that did not come, and leaving forgets them', async () => {
  // Only the first request comes back empty; later ones get the usual pairs.
  jest.mocked(getPairsData).mockResolvedValueOnce(undefined)
  const store = await open()
  expect(screen.queryByText('Preview your order')).toBeNull()
  // Calls the handler of the refresh control directly in place of a pull gesture.
  await act(() => screen.getByTestId('pools-loading').props.refreshControl.props.onRefresh())
  await settle()
  expect(previewButton()).toBeEnabled()
  await screen.unmount()
  expect(store.getState().trade.pairs).toEqual([])
})

test('the history bar is that of the account in use, even if another one answers late', async () => {
  const page = { histories: [{ requestTx: 'tx', sellTokenId: QIV.id, buyTokenId: 'gold' }], apiHistoriesLength: 1 }
  let answer = (_page: object) => {}
  // The request of the first account hangs, while the next account gets the empty page from the
  // setup.
  getHistories.mockReturnValueOnce(new Promise(done => (answer = done)))
  const store = await open()
  await act(() => openAccount(store, 0, 'second'))
  // The first account's history arrives when the second is already in use, and must not bring up
  // the bar.
  answer(page)
  await settle()
  expect(screen.queryByText('Order history')).toBeNull()

  getHistories.mockResolvedValue(page)
  await act(() => openAccount(store, 0, 'third'))
  await settle()
  await fireEvent.press(screen.getByText('Order history'))
  expect(await screen.findByText('TradeHistory')).toBeTruthy()
})

test('a pull asks again for a history that did not come', async () => {
  // The failure must leave the form usable, so that the pull below can ask again.
  getHistories.mockRejectedValueOnce(new Error('No answer'))
  await open()
  getHistories.mockResolvedValue({ histories: [{ requestTx: 'tx', sellTokenId: QIV.id }], apiHistoriesLength: 1 })
  await act(() => screen.UNSAFE_getByType(KeyboardAwareScrollView).props.refreshControl.props.onRefresh())
  await settle()
  expect(screen.getByText('Order history')).toBeTruthy()
})
