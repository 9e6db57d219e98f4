/*
 * Drives the thunk that loads trade history page by page, with a spy standing in for the account
 * service and a real store taking the result. The cases follow what the store hands back to the
 * next request (offset and old rows), and what happens when the account or the list changes
 * between a request and its answer.
 */
import type { SDXTradeHistories } from 'chain-sdk'
import { openAccount } from '@/screens/coins/testing/coinStore'
import { accountServices } from '@/services/wallet/accountServices'
import type { AppStore } from '@/store/configureStore'
import { createAppStore } from '@/store/testing/createAppStore'
import { later } from '@/utils/testing/later'
import { openTrade, tradeRow } from '../../testing/tradeStore'
import { actionGetShadeDexHistory } from './historyActions'
import { shadeDexHistoriesSelector } from './tradeSelectors'
import { actionClearShadeDexHistory } from './tradeSlice'

const ask = jest.spyOn(accountServices, 'getShadeDexHistories')
/**
 * The reported length is set apart from the single row, since the thunk judges the end of the list
 * by that length and not by the rows.
 */
const page = (apiHistoriesLength: number, id = 'a') => ({ histories: [tradeRow(id)], apiHistoriesLength })

test('pages follow each other until one is short; a failed one is asked for again', async () => {
  const { dispatch, trade } = openTrade(createAppStore())
  ask.mockResolvedValueOnce(page(100)).mockRejectedValueOnce(new Error('No')).mockResolvedValueOnce(page(37, 'b'))
  await dispatch(actionGetShadeDexHistory())
  await dispatch(actionGetShadeDexHistory())
  // The failed request left the page at 0, so the next one asks for page 1 again: offset 1 * 100.
  expect(trade()).toMatchObject({ historiesPage: 0, reachedHistories: false })
  await dispatch(actionGetShadeDexHistory())
  expect(ask.mock.lastCall).toMatchObject([{ offset: 100, limit: 100, oldHistories: [tradeRow('a')] }])
  // The length 37 is below the limit of 100, which ends the list. Only row b is stored because
  // joining old and new rows is left to the service.
  expect(trade()).toMatchObject({ shadeDexHistories: [tradeRow('b')], reachedHistories: true })
})

test("another account neither sees the first one's trades nor adds to them", async () => {
  const { store, dispatch, getState } = openTrade(createAppStore())
  ask.mockResolvedValue(page(100))
  await dispatch(actionGetShadeDexHistory())
  openAccount(store, 0, 'other')
  expect(shadeDexHistoriesSelector(getState())()).toEqual([])
  await dispatch(actionGetShadeDexHistory())
  expect(ask.mock.lastCall).toMatchObject([{ offset: 0, oldHistories: [] }])
})

test.each([
  ['a list since cleared', (store: AppStore) => store.dispatch(actionClearShadeDexHistory())],
  ['an account since left', (store: AppStore) => openAccount(store, 0, 'other')],
])('a page for %s is dropped', async (_, meanwhile) => {
  const { store, dispatch, trade } = openTrade(createAppStore())
  const late = later<SDXTradeHistories>()
  ask.mockReturnValue(late.promise)
  const load = dispatch(actionGetShadeDexHistory())
  // Runs while the request is still open; the answer is given only afterwards.
  meanwhile(store)
  late.give(page(1))
  await load
  expect(trade().shadeDexHistories).toEqual([])
})
