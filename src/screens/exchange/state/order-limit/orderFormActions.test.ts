import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { ordersApp, settle } from '../../testing/ordersApp'
import { holdNext, poolOf } from '../../testing/poolsApp'
import { actionFetchListPools } from '../pools/poolsActions'
import { actionInit, actionSetPoolSelected, actionUpdatePrice, notePlacedOrder } from './orderFormActions'

jest.useFakeTimers()
jest.mock('@/services/wallet/shadeDexV3')
const toast = watchToasts()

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

test('without any pool the set-up ends, and the next one asks for the list again', async () => {
  const { app, exchange, openForm, slice } = ordersApp()
  exchange.getListPools.mockRejectedValueOnce(new Error('down'))
  await openForm('buy')
  expect(slice()).toMatchObject({ poolId: '', isFetching: false, isFetched: true })
  await app.dispatch(actionInit())
  expect(slice().poolId).toBe('aaa-usd')
})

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

  exchange.getListPools.mockRejectedValueOnce(new Error('down'))
  await app.dispatch(actionUpdatePrice())
  expect([texts()?.['rate'], toast.mock.calls]).toEqual([expected, []])
})

test('an order that was placed stands in the form no longer', async () => {
  const { app, exchange, openForm, texts, write } = ordersApp()
  await openForm('sell')
  write({ selltoken: '2' })
  app.dispatch(notePlacedOrder())
  exchange.getListPools.mockResolvedValue([poolOf('aaa', 'usd', { price: 1.4 })])
  await app.dispatch(actionUpdatePrice())
  expect(texts()).toMatchObject({ rate: '1.4', selltoken: '2' })
})

test('an amount that is typed before the pools have answered keeps no old price', async () => {
  const { app, exchange, openForm, texts, write } = ordersApp()
  await openForm('sell')
  const answer = holdNext(exchange.getListPools)
  const update = app.dispatch(actionUpdatePrice())
  write({ selltoken: '2' })
  answer([poolOf('aaa', 'usd', { price: 1.4 })])
  await update
  expect(texts()).toMatchObject({ rate: '1.4', selltoken: '2' })
})
