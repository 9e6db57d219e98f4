/*
 * Checks the price text of a past trade and the way history rows are turned into what the user
 * reads. All cases share one store, and each history case replaces the rows of the one before.
 */
import { TX_STATUS } from 'chain-sdk'
import { QIV } from '@/constants/coins'
import { createAppStore } from '@/store/testing/createAppStore'
import { ShadeDexTradeHistoryModel } from '../../models/ShadeDexTradeHistoryModel'
import { openTrade, TEA, tradeRow } from '../../testing/tradeStore'
import { maxPriceSelector, shadeDexHistoriesSelector } from './tradeSelectors'
import { actionUpdateShadeDexHistories } from './tradeSlice'

const { dispatch, getState } = openTrade(createAppStore())

// The third case is 2,500.125 / 2 = 1,250.0625, cut to two decimals. A zero amount gives null, but
// an unreadable one gives an empty text.
test.each([
  ['10', '4', '2.5 QIV / TEA'],
  ['1', '4', '0.25 QIV / TEA'],
  ['2,500.125', '2', '1,250.06 QIV / TEA'],
  ['1', 0, null],
  ['1', 'many', ''],
])('%s sold for %s is the price %s', (sold, bought, price) => {
  expect(maxPriceSelector(getState())(QIV.id, TEA.id, sold, bought)).toBe(price)
})

// A status that is not known reads as pending, so it is not mistaken for an end.
test.each([
  ['xPoolTradeAccepted', 'successful'],
  ['refund', 'failed'],
  ['withQIVFeeRejected', 'failed'],
  [TX_STATUS.TXSTATUS_CANCELED, 'failed'],
  ['unheard of', 'pending'],
])('a trade that is %s reads %s', (status, shown) => {
  const histories = [tradeRow('tx', { status })]
  dispatch(actionUpdateShadeDexHistories({ histories, historiesPage: 0, reachedHistories: true }))
  expect(shadeDexHistoriesSelector(getState())()).toMatchObject([
    { id: 'tx', status: shown, description: '1,500 QIV to 4 TEA', tradingFee: '0.001' },
  ])
})

test('a record made of nothing has no fields', () => {
  expect(Object.keys(new ShadeDexTradeHistoryModel({}))).toEqual([])
})
