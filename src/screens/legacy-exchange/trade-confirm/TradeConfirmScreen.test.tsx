/*
 * Drives the order preview through a real store and navigation, with only the wallet's sending and
 * following calls replaced. The cases cover one successful order, failures, a trade whose fate is
 * unknown, a change of account, malformed route parameters and the optional rows. Timers are
 * faked, so each press is followed by a short advance that lets promises and animations finish.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { MaybeSentError, type TxResult } from 'chain-sdk'
import { QIV } from '@/constants/coins'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { openAccount } from '@/screens/coins/testing/coinStore'
import { MASTER_KEY_TYPES } from '@/screens/wallet/state/master-key/masterKeyTypes'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { accountServices } from '@/services/wallet/accountServices'
import { createAppStore } from '@/store/testing/createAppStore'
import { later } from '@/utils/testing/later'
import { actionUpdatePriority } from '../state/trade/tradeSlice'
import { openTrade, TEA, TEA_POOL } from '../testing/tradeStore'
import TradeConfirmScreen from './TradeConfirmScreen'

const send = jest.spyOn(accountServices, 'createAndSendTradeRequestTx')
const follow = jest.spyOn(accountServices, 'addFollowingTokens')
const SENT = { txId: 'tx' } as TxResult

/**
 * The parts add up to one coin at the FAST priority: 998,999,900 + 100 network fee + 1,000,000
 * trading fee = 1,000,000,000 base units, or 1 QIV.
 */
const ORDER = {
  inputToken: QIV,
  inputText: '1.0000000009',
  inputValue: 998_999_900,
  outputToken: TEA,
  minimumAmount: 4940,
  pair: [TEA_POOL],
  fee: 100,
}

/**
 * The form lies beneath the preview, so there is a screen to go back to. Each call makes a new
 * store.
 */
const open = (params: object | undefined, priority = 'FAST') => {
  const { store } = openTrade(createAppStore())
  store.dispatch(actionUpdatePriority({ priority }))
  renderRoutes(
    store,
    { Form: null, TradeConfirm: TradeConfirmScreen },
    { name: 'Form' },
    { name: 'TradeConfirm', params },
  )
  return store
}

const settle = () => act(() => jest.advanceTimersByTimeAsync(200))
const press = async (title: string) => {
  // Hidden elements are included so that a button covered by a dialog can still be pressed.
  fireEvent.press(screen.getByText(title, { includeHiddenElements: true }))
  await settle()
}
const shows = (text: string | RegExp) => !!screen.queryByText(text)

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'debug').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  // Stored values would otherwise pass from one test to the next.
  memoryStore.reset()
  send.mockReset().mockResolvedValue(SENT)
  // Following a coin fails by default, so these tests also show that such a failure does not
  // disturb the trade's own result.
  follow.mockReset().mockRejectedValue(new Error('No wallet'))
})
afterEach(() => jest.useRealTimers())

test('what is shown is sent, once, and "Keep trading" leads back to the form', async () => {
  const onTradeSuccess = jest.fn()
  const answer = later<TxResult>()
  send.mockReturnValue(answer.promise)
  const store = open({ ...ORDER, onTradeSuccess })
  const texts = ['0.00494 TEA', '1 QIV', '0.9989999 QIV', 'Priority fee', '0.001 QIV', '0.0000001 QIV']
  // Filtering first makes a failure name the text that is missing.
  expect(texts.filter(shows)).toEqual(texts)

  await press('Confirm')
  await press('Confirm')
  // All accounts start and finish loading while the answer is still due; the progress message has
  // to survive that.
  for (const payload of [true, false])
    act(() => void store.dispatch({ type: MASTER_KEY_TYPES.LOADING_ALL_ACCOUNTS, payload }))
  expect(shows('Completing this action...')).toBe(true)
  answer.give(SENT)
  await settle()
  await press('Confirm')
  const coins = { tokenIDToSell: QIV.id, tokenIDToBuy: TEA.id }
  // `toMatchObject` also compares the array's length, so this proves a single call after three
  // presses.
  expect(send.mock.calls).toMatchObject([
    [{ ...coins, sellAmount: 998_999_900, minAcceptableAmount: 4940, fee: 100, tradingFee: 1e6 }],
  ])
  expect(shows('You placed an order to buy 0.00494 TEA for 1 QIV.')).toBe(true)

  await press('Keep trading')
  expect(onTradeSuccess).toHaveBeenCalledTimes(1)
  expect(shows('Order preview')).toBe(false)
})

test('a failure is shown and logged, "Confirm" stays off, and the coin is followed all the same', async () => {
  send.mockRejectedValue(new Error('The pool is closed.'))
  const store = open(ORDER)
  await press('Confirm')
  await press('Confirm')
  expect(send).toHaveBeenCalledTimes(1)
  expect([shows('The pool is closed.'), shows('Completing this action...')]).toEqual([true, false])
  expect(store.getState().performance.data[0]?.desc).toContain('Trade has error: The pool is closed.')
  // Only TEA reaches the wallet, although the trade asks to follow both of its coins.
  expect(follow.mock.calls.map(([coins]) => coins)).toEqual([[{ tokenID: TEA.id }]])
})

test('a trade that may have been sent is looked for in the history, and not sent by a new preview, at any priority or price', async () => {
  send.mockRejectedValue(new MaybeSentError('tx'))
  const reloadHistory = jest.fn()
  open({ ...ORDER, onTradeSuccess: reloadHistory })
  await press('Confirm')
  screen.unmount()
  expect(reloadHistory).toHaveBeenCalledTimes(1)
  // The first order paid 998,999,900 + 1,000,000 = 999,999,900. The next one pays the same at
  // MEDIUM, where the fee is 0, with another minimum. The last pays 1,101,000,000 but keeps the
  // minimum of 4940. Either match is enough to hold the trade back, even from a new store.
  for (const again of [
    () => open({ ...ORDER, inputValue: 999_999_900, minimumAmount: 7 }, 'MEDIUM'),
    () => open({ ...ORDER, inputValue: 1_100_000_000 }),
  ]) {
    again()
    await press('Confirm')
    expect([send.mock.calls.length, shows(/may have been sent/)]).toEqual([1, true])
    screen.unmount()
  }
})

test('an account chosen meanwhile does not pay', async () => {
  const store = open(ORDER)
  // The account changes after the preview has opened, so the order was drawn up for another payer.
  act(() => openAccount(store, 0, 'other'))
  await press('Confirm')
  expect([send.mock.calls.length, shows(/another account/)]).toEqual([0, true])
})

// The second case has the right type but the wrong size: 5 QIV in place of 100 base units. The
// button is still there, since `getByText` throws when it finds nothing.
test.each([
  { fee: '5000000000' },
  { fee: 5e9 },
  { inputValue: '1' },
  { minimumAmount: '1', pair: 'text', quote: 'text' },
])('%j laid over an order leaves nothing to confirm', async foreign => {
  open({ ...ORDER, ...foreign })
  await press('Confirm')
  expect(send).not.toHaveBeenCalled()
})

// The second case passes a coin's id where its record belongs.
test.each([undefined, { ...ORDER, outputToken: TEA.id }])('without both coins there is only the header', params => {
  open(params)
  expect([shows('Order preview'), shows('Confirm')]).toEqual([true, false])
})

// MEDIUM costs nothing, so its priority row is absent. In the second case 600,000 base units are
// 0.6 of the pool's 5 TEA, and the note appears.
test.each([
  [{}, 'MEDIUM', ['Pool size']],
  [{ minimumAmount: 600_000 }, 'FAST', ['Pool size', 'Priority fee', 'Do note']],
  [{ isErc20: true, quote: { network: 'Kyber' } }, 'MEDIUM', ['Powered by Kyber']],
])('the rows of %j at %s', (params, priority, rows) => {
  open({ ...ORDER, ...params }, priority)
  const optional = ['Pool size', 'Priority fee', 'Do note', 'Powered by Kyber']
  // Checks absent rows as well as present ones; the expected rows must follow the order of
  // `optional`.
  expect(optional.filter(row => shows(new RegExp(row)))).toEqual(rows)
})
