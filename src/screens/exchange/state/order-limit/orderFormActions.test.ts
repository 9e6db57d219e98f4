/*
 * Drives the limit order form through a test app with a mocked exchange: setting it up, updating
 * its price on a return, and checking that price when an order is placed. Most cases hold the
 * answer of the pool list or replace it, act in between, and then look at the price field, the
 * slice and the toasts. The price written by itself and the times of presses live in module
 * variables of the actions, so they carry over from one test to the next; opening the form writes
 * the price afresh.
 */
import { TextInput } from 'react-native'
import type { PoolPair } from 'chain-sdk'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { ordersApp, settle } from '../../testing/ordersApp'
import { holdNext, poolOf } from '../../testing/poolsApp'
import { actionFetchListPools } from '../pools/poolsActions'
import { actionInit, actionSetPoolSelected, actionUpdatePrice, isPriceUnread } from './orderFormActions'
import { actionBookOrder } from './orderTransactions'

// The fake clock also drives `Date.now()`, from which the ages of a price, a press and a refusal
// are measured.
jest.useFakeTimers()
jest.mock('@/services/wallet/shadeDexV3')
const toast = watchToasts()

// `gone` is not in the list, so the first listed pool is taken. The tab decides the sides: buying
// makes the pool's first coin the `buytoken`, selling makes it the `selltoken`.
test.each([
  ['bbb-usd', 'buy', { poolId: 'bbb-usd', buytoken: 'bbb', selltoken: 'usd' }],
  ['gone', 'sell', { poolId: 'aaa-usd', selltoken: 'aaa', buytoken: 'usd' }],
] as const)('after a last visit to %s, the %s form opens on a listed pool', async (last, side, expected) => {
  const { exchange, openForm, slice, texts } = ordersApp()
  exchange.getDefaultPool.mockResolvedValue(last)
  await openForm(side)
  expect(slice()).toMatchObject({ ...expected, isFetching: false, isFetched: true })
  expect(texts()).toMatchObject({ rate: '1.5' })
})

// Only the first request fails. The list is then still empty, which is what makes the second
// set-up wait for it again.
test('without any pool the set-up ends, and the next one asks for the list again', async () => {
  const { app, exchange, openForm, slice } = ordersApp()
  exchange.getListPools.mockRejectedValueOnce(new Error('down'))
  await openForm('buy')
  expect(slice()).toMatchObject({ poolId: '', isFetching: false, isFetched: true })
  await app.dispatch(actionInit())
  expect(slice().poolId).toBe('aaa-usd')
})

// The lighter set-up joins the pending refresh instead of replacing it. When it ends, one set-up
// is still registered, so `isFetching` must stay true until the held answer brings 2.5.
test('a refresh keeps the form closed until the new price is in, though a lighter set-up ends meanwhile', async () => {
  const { app, exchange, openForm, slice, texts } = ordersApp()
  await openForm('sell')
  const answer = holdNext(exchange.getListPools)
  const refresh = app.dispatch(actionInit())
  await settle()
  await app.dispatch(actionInit(false))
  await settle()
  expect(slice().isFetching).toBe(true)
  answer([poolOf('aaa', 'usd', { price: 2.5 })])
  await refresh
  expect([slice().isFetching, texts()?.['rate']]).toEqual([false, '2.5'])
})

// The second refresh removes the first one from the set of pending set-ups. When the held answer
// arrives, the first finds itself missing there and must not write 1.5 over the typed 7.
test('a refresh that was overtaken leaves alone what the user has typed since', async () => {
  const { app, exchange, openForm, texts, write } = ordersApp()
  await openForm('sell')
  const answer = holdNext(exchange.getListPools)
  const slow = app.dispatch(actionInit())
  await settle()
  await app.dispatch(actionSetPoolSelected('aaa-usd'))
  await app.dispatch(actionInit())
  write({ rate: '7' })
  answer([poolOf('aaa', 'usd')])
  await slow
  expect(texts()?.['rate']).toBe('7')
})

// Loading the pools alone never touches the field, hence the first check for the old price. The
// update then writes 1.4 only if the field still holds its own price and no amount to trade is
// entered.
test.each<[string, Record<string, string>, string]>([
  ['its own price', {}, '1.4'],
  ['a price that was typed', { rate: '1.6' }, '1.6'],
  ['an order', { selltoken: '2' }, '1.5'],
])('who comes back to a form with %s finds the price that counts', async (_, typed, expected) => {
  const { app, exchange, openForm, texts, write } = ordersApp()
  await openForm('sell')
  write(typed)
  exchange.getListPools.mockResolvedValue([poolOf('aaa', 'usd', { price: 1.4 })])
  await app.dispatch(actionFetchListPools()) // as the chart does
  expect(texts()?.['rate']).toBe(typed['rate'] ?? '1.5')
  await app.dispatch(actionUpdatePrice())
  expect(texts()?.['rate']).toBe(expected)

  // Nobody asked for this read, so its failure must neither change the price nor raise a toast.
  exchange.getListPools.mockRejectedValueOnce(new Error('down'))
  await app.dispatch(actionUpdatePrice())
  expect([texts()?.['rate'], toast.mock.calls]).toEqual([expected, []])
})

// The user acts after the request has gone out but before it is answered. Both conditions
// therefore have to be tested after the wait; a check made beforehand would let 1.4 in.
test.each<[string, (form: ReturnType<typeof ordersApp>) => void]>([
  ['has typed an amount', ({ write }) => write({ selltoken: '2' })],
  ['is in a field', () => jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValueOnce({} as never)],
])('the price stays for who %s by the time the pools answer', async (_, act) => {
  const form = ordersApp()
  await form.openForm('sell')
  const answer = holdNext(form.exchange.getListPools)
  const update = form.app.dispatch(actionUpdatePrice())
  act(form)
  answer([poolOf('aaa', 'usd', { price: 1.4 })])
  await update
  expect(form.texts()?.['rate']).toBe('1.5')
})

const CHANGED = 'The price has changed. Please check your order and press again.'

// The price may move by 1% of the shown one, here 0.015. A step of 0.02 either way refuses the
// order and writes the new price, while 0.01 lets it go at 1.5. A typed price is sent without
// comparing it, and an empty list stops the order because no price can be read.
test.each<[string, Partial<PoolPair>[], Record<string, string>, { sent: number; rate: string; told: string[] }]>([
  ['has moved up', [{ price: 1.52 }], {}, { sent: 0, rate: '1.52', told: [CHANGED] }],
  ['has moved down', [{ price: 1.48 }], {}, { sent: 0, rate: '1.48', told: [CHANGED] }],
  ['has hardly moved', [{ price: 1.49 }], {}, { sent: 1, rate: '1.5', told: [] }],
  ['has moved away from a typed price', [{ price: 1.4 }], { rate: '1.6' }, { sent: 1, rate: '1.6', told: [] }],
  ['has gone', [], {}, { sent: 0, rate: '1.5', told: ['The price can’t be read. Please try again later.'] }],
])('an order when the market %s', async (_, pools, typed, { sent, rate, told }) => {
  const { app, exchange, openForm, texts, write } = ordersApp()
  await openForm('sell')
  write({ selltoken: '2', ...typed })
  exchange.getListPools.mockResolvedValue(pools.map(pool => poolOf('aaa', 'usd', pool)))
  await app.dispatch(actionBookOrder())
  expect(exchange.createAndSendOrderRequestTx).toHaveBeenCalledTimes(sent)
  expect([texts()?.['rate'], toast.mock.calls.flat()]).toEqual([rate, told])
})

// A refusal counts as a press. Later presses stay unread while each follows the last within a
// second and the refusal is under three seconds old: 600, 1500 and 2400 ms qualify, but the fourth
// press at 3600 ms does not. A pause of exactly 1000 ms already counts as having read.
test.each([
  ['who reads first', [1000], [false]],
  ['who taps on', [600, 900, 900], [true, true, true]],
  ['who still taps when the message has gone', [900, 900, 900, 900], [true, true, true, false]],
])('after an order was refused for its price, the new one is unread to %s', async (_, pauses, expected) => {
  const { app, exchange, openForm, write } = ordersApp()
  await openForm('sell')
  write({ selltoken: '2' })
  exchange.getListPools.mockResolvedValue([poolOf('aaa', 'usd', { price: 1.4 })])
  await app.dispatch(actionBookOrder())
  globalThis.pressesAtOnce = false
  const unread = pauses.map(pause => {
    jest.advanceTimersByTime(pause)
    return isPriceUnread()
  })
  // Put back before the expectation, which would throw on failure and leave the flag changed for
  // later tests.
  globalThis.pressesAtOnce = true
  expect(unread).toEqual(expected)
})

// The order is still refused, since the market left the price that stood there at the press.
// Ownership of the field is checked again after the wait, so 7 is not overwritten.
test('a price that is typed while the pools are read for an order keeps its place', async () => {
  const { app, exchange, openForm, texts, write } = ordersApp()
  await openForm('sell')
  write({ selltoken: '2' })
  const answer = holdNext(exchange.getListPools)
  const press = app.dispatch(actionBookOrder())
  await settle()
  write({ rate: '7' })
  answer([poolOf('aaa', 'usd', { price: 1.4 })])
  await press
  expect([texts()?.['rate'], toast.mock.calls]).toEqual(['7', [[CHANGED]]])
})
