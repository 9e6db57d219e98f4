/*
 * Tests the limit order form on the Trade screen, from typing to whether a press sends an order,
 * and some screens around it. ordersApp gives the store, a mocked exchange and a `balances` object
 * that tests change to play what happens on the chain. openSell loads the pools and renders the
 * sell tab; the tests then type, press and count the calls of createAndSendOrderRequestTx. Timers
 * are fake, so pending work is brought to its end with `settle`.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import { QIV_ID } from '@/constants/tokenIds'
import { uncovered } from '@/platform/seenFirst'
import { moveAppTo } from '@/platform/testing/appState'
import { coinServiceClient } from '@/screens/coins/api/coinServiceClient'
import { setListRead, setListToken } from '@/screens/coins/state/tokenCreators'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { setToastHost } from '@/services/toast'
import { accountServices } from '@/services/wallet/accountServices'
import FaucetModal from '../components/faucet/FaucetModal'
import NFTTokenModal from '../components/tickets/NFTTokenModal'
import ReviewOrder from '../components/trade/ReviewOrder'
import OrderLimitDetailScreen from '../order-limit/OrderLimitDetailScreen'
import OrderLimitScreen from '../order-limit/OrderLimitScreen'
import { actionInit } from '../state/order-limit/orderFormActions'
import { actionFetchPools } from '../state/pools/poolsActions'
import { ordersApp, settle, ticketsOf } from '../testing/ordersApp'
import { holdNext, poolOf } from '../testing/poolsApp'
import TradeOrderHistoryScreen from './TradeOrderHistoryScreen'
import TradeScreen from './TradeScreen'

jest.useFakeTimers()
jest.mock('@/services/wallet/shadeDexV3')
// Hands back the screen itself, so that no lazy wrapper delays its content.
jest.mock('@/components/layout/withLazyRender', () => ({ withLazyRender: (Screen: unknown) => Screen }))

/**
 * Mocks and balances that matter while the screen opens must be set on `orders` before this call.
 * tabIndex 1 is the sell form; without it the screen opens on the buy form.
 */
const openSell = async (orders = ordersApp()) => {
  const { app } = orders
  await app.dispatch(actionFetchPools())
  renderRoutes(app, { Trade: TradeScreen }, { name: 'Trade', params: { tabIndex: 1 } })
  await act(settle)
  await act(settle)
  return orders
}
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)
const typed = (label: string) => screen.getByLabelText(label).props['value']
const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)))

/** Each key adds to what the field has kept of those before. */
const typeKeys = (label: string, text: string) => {
  // For "0,05" the field gets "0", "0,", "0,0" and "0,05". A form that rewrote any of these on the
  // way would spoil the final text.
  type(label, '')
  for (const key of text) type(label, typed(label) + key)
}

test('percent buttons fill the amount and clear it again; the fields keep what is typed, number or not', async () => {
  await openSell()
  await press('50% ')
  // 4 AAA for 6 USD is a limit price of 1.5. The second press on the same percentage takes the
  // amount back to 0.
  expect(typed('Amount')).toBe('4')
  screen.getByText('6 USD')
  await press('50% ')
  expect(typed('Amount')).toBe('0')

  typeKeys('Amount', '0,05')
  typeKeys('Limit price', '1.2.3')
  expect([typed('Amount'), typed('Limit price')]).toEqual(['0,05', '1.2.3'])
  screen.getByText('Must be a number. Decimal separator: point (see Settings)')
  screen.getByText('Must be a number')
})

test('the press stops at a faulty field, a missing fee, a missing ticket, an old price and under its own dialog', async () => {
  const orders = ordersApp()
  const { app, exchange, balances, write } = orders
  // The ticket exists but has an amount of 0, so it can't be used for an order yet.
  exchange.getNFTTokenData.mockResolvedValue(ticketsOf('ticket', 0))
  await openSell(orders)
  /** What the modal shows, which is closed. */
  const shownModal = async () => {
    await act(settle)
    // The modal's data is a React element, so its `type` is the component on show.
    const { type } = app.getState().modal.data as { type?: unknown }
    act(() => void app.dispatch(actionToggleModal()))
    return type
  }
  await press('Place sell order')
  screen.getByText('Required')

  type('Amount', '1')
  await press('Place sell order')
  expect(await shownModal()).toBe(FaucetModal)

  // The form learns nothing of what the faucet pays.
  balances[QIV_ID] = 100
  // The form is unchanged. The press itself finds the 100 QIV, gets past the fee and stops at the
  // ticket.
  await press('Place sell order')
  expect(await shownModal()).toBe(NFTTokenModal)

  // Holding back the pools keeps the price in calculation, which the button shows as
  // "Calculating...".
  const answer = holdNext(exchange.getListPools)
  await act(async () => void app.dispatch(actionInit()))
  // With an amount in the form, an empty field can't be the reason that the next press sends
  // nothing.
  act(() => write({ selltoken: '1' }))
  await press('Calculating...')
  await act(settle)
  expect(exchange.createAndSendOrderRequestTx).not.toHaveBeenCalled()

  await act(async () => answer([poolOf('aaa', 'usd')]))
  // The ticket has come back since the form was set up.
  exchange.getNFTTokenData.mockResolvedValue(ticketsOf('ticket'))
  await press('Place sell order')
  await act(settle)
  // The form stays filled under the dialog, whose button may lie in the same place.
  const tap = () => {
    fireEvent.press(screen.getByText('Place sell order'), { nativeEvent: { pageX: 200, pageY: 700 } })
    return act(settle)
  }
  // The press before has sent the one order. Neither tap may send another: the first comes while
  // the dialog is open, the second right after it has closed. The flag is global, so it is set
  // back for what follows.
  globalThis.pressesAtOnce = false
  await tap()
  act(() => void app.dispatch(actionToggleModal()))
  uncovered()
  await tap()
  globalThis.pressesAtOnce = true
  expect(exchange.createAndSendOrderRequestTx).toHaveBeenCalledTimes(1)

  // Nobody has confirmed this one by accident.
  type('Amount', '2')
  // A changed amount and an ordinary press go through, so the ignored taps haven't locked the
  // form.
  await press('Place sell order')
  await act(settle)
  expect(exchange.createAndSendOrderRequestTx).toHaveBeenCalledTimes(2)
})

type Orders = ReturnType<typeof ordersApp>
const typeOther = () => type('Amount', '2')
const changeKeychain = ({ signIn }: Orders) => act(() => void signIn('Other'))

test.each([
  ['a ticket', 'another amount is typed', typeOther],
  ['QIV', 'another amount is typed', typeOther],
  ['QIV', 'the keychain changes', changeKeychain],
])('a press that still looks for %s when %s sends nothing', async (lacking, _, change) => {
  const orders = ordersApp()
  const { app, exchange, balances, getBalances } = orders
  // Decides which lookup the press will wait for. With 100 QIV and a used ticket it gets as far as
  // the tickets; with a free ticket but no QIV it waits for the balances.
  const lacksTicket = lacking === 'a ticket'
  if (lacksTicket) balances[QIV_ID] = 100
  exchange.getNFTTokenData.mockResolvedValue(ticketsOf('ticket', lacksTicket ? 0 : 1))
  await openSell(orders)
  type('Amount', '1')
  // Set only after openSell, or the loads of the opening screen would use up the held call.
  const answer = holdNext(lacksTicket ? exchange.getNFTTokenData : getBalances)
  await press('Place sell order')
  change(orders)
  // The late answer is a good one, a free ticket or enough QIV, so only the change made in between
  // can stop the order.
  await act(async () => answer(lacksTicket ? ticketsOf('ticket') : new Map([[QIV_ID, 100]])))
  await act(settle)
  expect(exchange.createAndSendOrderRequestTx).not.toHaveBeenCalled()
  // A press that is out of date must not open a dialog for the missing ticket or QIV either.
  expect(app.getState().modal.visible).toBe(false)
})

test.each([
  ['came after the form was opened', false],
  ['the account doesn’t follow yet', true],
])('a press sells coins that %s, and the field tells of too few', async (_, isNew) => {
  const orders = ordersApp()
  const { app, exchange, balances } = orders
  // The fee is covered from the start, so the coin to sell is the only thing lacking.
  Object.assign(balances, { [QIV_ID]: 100, aaa: 0 })
  await openSell(orders)
  type('Amount', '1')
  await press('Place sell order')
  await act(settle)
  screen.getByText('Your AAA balance is insufficient.')

  balances['aaa'] = 8e9
  if (isNew) {
    act(() => void app.dispatch(setListToken([])))
    const follow = jest.spyOn(accountServices, 'addFollowingTokens').mockResolvedValue()
    // The coin appears in the list only after addFollowingTokens has been called. Its amount of 0
    // there can't cover the order, so the press has to go by the balance it reads.
    const list = async () => (follow.mock.calls.length ? [{ id: 'aaa', amount: 0, loading: false }] : [])
    jest.spyOn(accountServices, 'getFollowingTokens').mockImplementation(list)
  }
  await press('Place sell order')
  await act(settle)
  expect(exchange.createAndSendOrderRequestTx).toHaveBeenCalledTimes(1)
})

test('QIV that could not be read is neither called missing nor taken for granted, and the next press asks again', async () => {
  const { exchange, balances, getBalances } = await openSell()
  const toast = jest.fn()
  setToastHost(toast)
  balances[QIV_ID] = 100
  type('Amount', '1')
  // Fails once only; the second press gets the real balance of 100 and sends.
  getBalances.mockRejectedValueOnce(new Error('down'))
  await press('Place sell order')
  await act(settle)
  // Comparing all calls proves that there was just this one toast.
  expect(toast.mock.calls).toEqual([
    [expect.objectContaining({ message: expect.stringMatching(/^Your balance is not loaded yet/) })],
  ])
  expect(exchange.createAndSendOrderRequestTx).not.toHaveBeenCalled()
  await press('Place sell order')
  await act(settle)
  expect(exchange.createAndSendOrderRequestTx).toHaveBeenCalledTimes(1)
})

test('who comes back to the app finds the price of now; a book that can’t be read then has no message', async () => {
  const { exchange } = await openSell()
  const toast = jest.fn()
  setToastHost(toast)
  // The new price is set after the screen has opened with the old one, so only a reload on the
  // return to the app can bring 1.4 into the field.
  exchange.getListPools.mockResolvedValue([poolOf('aaa', 'usd', { price: 1.4 })])
  exchange.getPendingOrder.mockRejectedValue(new Error('down'))
  await act(async () => moveAppTo('active'))
  await act(settle)
  expect(typed('Limit price')).toBe('1.4')
  expect(toast).not.toHaveBeenCalled()
})

test('failing loads of the pools leave the screen in place, and a closed screen leaves a list for the next', async () => {
  const { app, exchange } = await openSell()
  type('Amount', '2')
  exchange.getListPools.mockRejectedValueOnce(new Error('down'))
  await act(() => app.dispatch(actionFetchPools()))
  // One load has failed and this one hangs; the typed amount must outlast both.
  const answer = holdNext(exchange.getListPools)
  await act(async () => void app.dispatch(actionFetchPools()))
  expect(typed('Amount')).toBe('2')
  await act(async () => answer([]))

  screen.unmount()
  await settle()
  // Closing the screen clears the order form's pool, while the list of pools still counts as
  // fetched.
  expect(app.getState().shadeDexV3).toMatchObject({ orderLimit: { poolId: '' }, pools: { isFetched: true } })
})

test.each([
  ['ReviewOrder', ReviewOrder],
  ['OrderLimit', OrderLimitScreen],
  ['OrderLimitDetail', OrderLimitDetailScreen],
  ['TradeOrderHistory', TradeOrderHistoryScreen],
])('%s, opened by a push before any Trade screen, has a way back', async (name, Screen) => {
  // No Trade screen has chosen a tab or a pool here, so each screen needs its header even with
  // nothing to show.
  renderRoutes(ordersApp().app, { Home: null, [name]: Screen }, { name: 'Home' }, { name })
  await act(settle)
  await act(settle)
  screen.getByLabelText('Back')
})

test('the screen does not wait for a list of pools that the start never asked for', async () => {
  // Unlike openSell, nothing dispatches actionFetchPools here.
  renderRoutes(ordersApp().app, { Trade: TradeScreen }, { name: 'Trade' })
  await screen.findByText('Place buy order')
})

test('a price that can’t be written without its coin’s details is no missing entry, and may have a fraction', async () => {
  jest.spyOn(coinServiceClient, 'get').mockRejectedValue(new Error('offline'))
  // The store doesn't know the coin "unread", and asking for its details fails as well.
  const orders = ordersApp([poolOf('aaa', 'unread')])
  orders.app.dispatch(setListRead('shadeTokens', 'failed'))
  await openSell(orders)
  screen.getByText('The details of these coins could not be loaded.')
  expect(screen.queryByText('Required')).toBeNull()
  type('Limit price', '0.5')
  // Unknown decimals must not count as zero decimals, or 0.5 would be refused for not being an
  // integer.
  expect(screen.queryByText('Must be a integer number')).toBeNull()
})
