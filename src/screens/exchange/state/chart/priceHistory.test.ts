/*
 * Checks the stored price history from request to labels: first an answer that arrives after the
 * period was changed, then a full read that is cut and formatted.
 */
import { holdNext, poolOf, poolsApp } from '../../testing/poolsApp'
import { actionFetchPools } from '../pools/poolsActions'
import { actionChangePeriod, actionSetSelectedPool } from './chartSlice'
import { actionFetchPriceHistory, priceHistorySelector } from './priceHistory'

jest.mock('@/services/wallet/shadeDexV3')

/**
 * Local time, as the labels are, so the expected 12:00 holds in any time zone. Month 2 is March.
 */
const NOON = new Date(2020, 2, 5, 12).getTime() / 1000
const points = Array.from({ length: 250 }, (_, hour) => ({ timestamp: NOON + hour * 3600, open: 1, close: 2 }))

test('the first hundred points are kept and labelled; an answer for a period that was left only ends the wait', async () => {
  const { app, client } = poolsApp([poolOf('aaa', 'usd')])
  await app.dispatch(actionFetchPools())
  app.dispatch(actionSetSelectedPool('aaa-usd'))
  const answer = holdNext(client.getPriceHistory)
  const late = app.dispatch(actionFetchPriceHistory())
  // The request went out for the initial period, so its answer no longer matches and its points
  // are dropped.
  app.dispatch(actionChangePeriod('1h'))
  answer(points)
  await late
  expect(priceHistorySelector(app.getState())).toMatchObject({ history: [], fetching: false })

  client.getPriceHistory.mockResolvedValue(points)
  await app.dispatch(actionFetchPriceHistory())
  const { history } = priceHistorySelector(app.getState())
  expect(history).toHaveLength(100)
  expect(history[0]).toMatchObject({ yFormat: '1.5', xFormat: '12:00', _xFormat: '05/03 12:00' })
  // A hundred points give a step of 100 / 4 = 25.
  expect(history.flatMap(({ xVisible }, index) => (xVisible ? index : []))).toEqual([0, 25, 50, 75])
})
