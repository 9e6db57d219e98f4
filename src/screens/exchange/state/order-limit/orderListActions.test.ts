/*
 * Runs the list and detail thunks against a store with a mocked exchange client, and checks what
 * the selectors then show. `openList` prepares the form and the active tab, and its `load` stands
 * for a load that somebody asked for. Races are played out by holding one answer back with
 * `holdNext`, changing the state meanwhile and then letting the answer through. The cases cover
 * merging, late answers, quiet failures and changes of pool or account.
 */
import { ACCOUNT_CONSTANT } from 'chain-sdk'
import { actionChangeTab } from '@/components/tabs/tabsSlice'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { orderOf, ordersApp, settle, ticketsOf } from '../../testing/ordersApp'
import { holdNext } from '../../testing/poolsApp'
import { ROOT_TAB_SUB_INFO } from '../trade/tradeTabs'
import { actionSetPoolSelected } from './orderFormActions'
import { actionFetchedOrderDetail } from './orderLimitSlice'
import type { OrderListName } from './orderLimitState'
import { actionFetchDataOrderDetail, actionFetchOrdersHistory, actionUpdateOrders } from './orderListActions'
import { historySelector, orderDetailSelector } from './orderListSelectors'

jest.useFakeTimers()
jest.mock('@/services/wallet/shadeDexV3')
const toast = watchToasts()
const { TX_STATUS, TX_TYPE } = ACCOUNT_CONSTANT

/**
 * Makes the list's tab the active one, because `actionFetchOrdersHistory` returns without loading
 * for any other tab.
 */
const openList = async (field: OrderListName) => {
  const orders = ordersApp()
  const { app } = orders
  await orders.openForm('buy')
  app.dispatch(actionChangeTab({ rootTabID: ROOT_TAB_SUB_INFO, tabID: field }))
  const rows = () => historySelector(app.getState())(field).history
  return {
    ...orders,
    rows,
    load: () => app.dispatch(actionFetchOrdersHistory(field)),
    ids: () => rows().map(row => row.requestTx),
  }
}

test('open orders of device and service stand once each, newest first, seen from the pool’s first coin', async () => {
  // Orders from the device carry milliseconds and those from the service seconds, so 2000 here and
  // 2 below are the same moment.
  const { exchange, load, ids, rows } = await openList('openOrders')
  const stored = (id: string, requestime: number) => orderOf(id, { fromStorage: true, requestime })
  exchange.getOrderLimitHistoryFromStorage.mockResolvedValue([stored('both', 9000), stored('stored', 2000)])
  exchange.getOpenOrderLimitHistoryFromApi.mockResolvedValue([
    orderOf('same time', { requestime: 2 }),
    orderOf('unlisted pool', { poolId: 'gone' }),
    orderOf('both', {
      requestime: 3,
      sellTokenId: 'usd',
      buyTokenId: 'aaa',
      amount: 3e6,
      minAccept: 2e9,
      matched: 1e6,
    }),
  ])
  await load()
  // The service's record of 'both' replaces the stored one, so its time is 3 * 1000 = 3000 and not
  // 9000. The other two tie at 2000 and keep their order, stored before listed. The order of the
  // unlisted pool has no row.
  expect(ids()).toEqual(['both', 'stored', 'same time'])
  // Both rows are priced in the pool's second coin, whichever side is sold. For 'both', 3 USD
  // against 2 AAA gives 3 / 2 = 1.5, and 1e6 matched of 3e6 gives 33.33%.
  const seen = { priceStr: '1.5', amountStr: '2', rateStr: '1 AAA = 1.5 USD' }
  expect(rows()[0]).toMatchObject({ ...seen, type: 'buy', sellStr: '3 USD', percentStr1: '33.33%', time: 3000 })
  expect(rows()[2]).toMatchObject({ ...seen, type: 'sell', sellStr: '2 AAA', percentStr1: '0%' })
})

// Guards the order of the two reads in `openOrders`: device first, service second. The other way
// round, the service would have answered before the block and the device after it, and the order
// would be in neither.
test('an order that reaches its block while the list is read is in it', async () => {
  const { exchange, load, ids } = await openList('openOrders')
  let isInBlock = false
  exchange.getOpenOrderLimitHistoryFromApi.mockImplementation(async () => (isInBlock ? [orderOf('new')] : []))
  const answer = holdNext(exchange.getOrderLimitHistoryFromStorage)
  const loaded = load()
  // Lets the load run until it waits for the device's answer, so that the order reaches its block
  // between the two reads.
  await settle()
  isInBlock = true
  answer([]) // the device tells only of what the service doesn't know
  await loaded
  expect(ids()).toEqual(['new'])
})

test('a return updates a list that holds orders; where that fails, all stays as it was, without a message', async () => {
  const { app, exchange, load, rows } = await openList('openOrders')
  const comeBack = async () => {
    app.dispatch(actionUpdateOrders('openOrders'))
    await settle()
    return rows()[0]
  }
  exchange.getOrderLimitHistoryFromStorage.mockResolvedValueOnce([
    orderOf('a', { fromStorage: true, status: 'processing', statusCode: TX_STATUS.PROCESSING }),
  ])
  await load()
  expect(rows()[0]).toMatchObject({ statusStr: 'Processing', visibleBtnCancel: false })
  exchange.getOpenOrderLimitHistoryFromApi.mockResolvedValue([orderOf('a')])
  exchange.getWithdrawOrderTxs.mockResolvedValueOnce([
    { requestTx: 'a', withdrawTxId: 'w', txType: TX_TYPE.CANCEL_ORDER_LIMIT, status: TX_STATUS.TXSTATUS_PENDING },
  ])
  // The service still lists the order as open, so this status comes from the cancel that the
  // device has sent.
  const canceling = { statusStr: 'Canceling', visibleBtnCancel: false }
  expect(await comeBack()).toMatchObject(canceling)

  // The rejections stay in force from one round to the next, so the last round runs with all three
  // calls failing.
  for (const call of ['getWithdrawOrderTxs', 'getOpenOrderLimitHistoryFromApi', 'getNFTTokenData'] as const) {
    exchange[call].mockRejectedValue(new Error('down'))
    expect(await comeBack()).toMatchObject(canceling)
  }
  expect(toast).not.toHaveBeenCalled()
  // The same failures now meet a load that was asked for, and that one does show a message.
  await load()
  expect(toast).toHaveBeenCalled()
})

test('Cancel works again at the next load once the order’s ticket is back', async () => {
  const { exchange, load, rows } = await openList('openOrders')
  exchange.getOpenOrderLimitHistoryFromApi.mockResolvedValue([orderOf('a')])
  // Only the first read finds the ticket still away. The second load must ask again although
  // `ticketsRead` is set, because a ticket whose amount isn't 1 makes `ticketIds` pass over the
  // store.
  exchange.getNFTTokenData.mockResolvedValueOnce(ticketsOf('ticket', 0))
  await load()
  expect(rows()[0]?.visibleBtnAction).toBe(false)
  await load()
  expect(rows()[0]?.visibleBtnAction).toBe(true)
})

// The history belongs to one pool, unlike the open orders, so a load for it stops being wanted
// once the pool id changes.
test('the history stays for the same pool; for another it is emptied, and a late answer is dropped', async () => {
  const { app, exchange, load, ids, slice } = await openList('ordersHistory')
  exchange.getOrderLimitHistoryFromApi.mockResolvedValue([orderOf('a')])
  await load()
  await app.dispatch(actionSetPoolSelected('aaa-usd'))
  expect(ids()).toEqual(['a'])

  const answer = holdNext(exchange.getOrderLimitHistoryFromApi)
  const late = load()
  await settle()
  await app.dispatch(actionSetPoolSelected('bbb-usd'))
  answer([orderOf('a')])
  await late
  // The dropped answer must still end the load: it is the newest of its kind, so `isFetching` is
  // cleared though its rows are not stored.
  expect([ids(), slice().ordersHistory.isFetching]).toEqual([[], false])
})

test('another account never sees the orders of the one before, not even while its own tickets cannot be read', async () => {
  const { exchange, load, ids, signIn } = await openList('openOrders')
  // The service answers by ticket, so asking with the first account's ticket would bring back its
  // order under the second account.
  exchange.getOpenOrderLimitHistoryFromApi.mockImplementation(async ({ listNFTToken }) =>
    listNFTToken?.includes('ticket') ? [orderOf('a')] : [],
  )
  await load()
  expect(ids()).toEqual(['a'])

  signIn('Second')
  exchange.getNFTTokenData.mockRejectedValue(new Error('down'))
  const first = load()
  // Checked before the load is awaited: the rows of another account are emptied at once, not when
  // the answer arrives.
  expect(ids()).toEqual([])
  await first
  // The second load would show the order if the failed first one had marked the old tickets in the
  // store as this account's own.
  await load()
  expect(ids()).toEqual([])
})

test('details are asked of the order’s own pool; a failure keeps them, and a late answer stays off the next order', async () => {
  const { app, exchange } = await openList('openOrders')
  const shown = () => orderDetailSelector(app.getState())
  const order = orderOf('a', { poolId: 'bbb-usd', sellTokenId: 'bbb', requestime: 5000 })
  app.dispatch(actionFetchedOrderDetail(order))
  exchange.getOrderLimitDetail.mockRejectedValueOnce(new Error('down'))
  await app.dispatch(actionFetchDataOrderDetail())
  expect(exchange.getOrderLimitDetail.mock.calls[0]).toMatchObject([{ poolid: 'bbb-usd', token1ID: 'bbb' }])
  // The time is still 5000. After a failure the shown order is stored again as it was, without a
  // second conversion from seconds to milliseconds.
  expect(shown()).toMatchObject({ fetching: false, order: { requestTx: 'a', time: 5000, sellStr: '2 BBB' } })

  const answer = holdNext(exchange.getOrderLimitDetail)
  const late = app.dispatch(actionFetchDataOrderDetail())
  // Another order is opened while 'a' is still being read. The thunk compares `requestTx` before
  // it stores, so the answer for 'a' must not replace 'b'.
  app.dispatch(actionFetchedOrderDetail(orderOf('b')))
  answer(order)
  await late
  expect(shown()).toMatchObject({ fetching: false, order: { requestTx: 'b' } })
})
