/*
 * Drives the whole chart screen with a mocked exchange client and a fake web view. A test opens
 * the screen with open(), speaks as the page through pageSays(), and reads back what the app
 * posted to it with posted(). Client answers are held or rejected one by one, so a test decides in
 * which order they arrive and can show that late ones are dropped.
 */
import { act, fireEvent, screen, within } from '@testing-library/react-native'
import { fakeWebView } from '@/platform/testing/WebView'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { actionSetPoolId } from '../state/order-limit/orderLimitSlice'
import { actionFetchPools } from '../state/pools/poolsActions'
import { holdNext, poolOf, poolsApp } from '../testing/poolsApp'
import ChartScreen from './ChartScreen'

jest.mock('@/services/wallet/shadeDexV3')
const toast = watchToasts()
afterEach(() => jest.useRealTimers())

/**
 * The step's own promise is not awaited: act gets undefined and just flushes what is ready, so an
 * answer that is held back can't block the test.
 */
const run = (step: () => unknown) => act(async () => void step())
const pageSays = (data: string) => run(() => fakeWebView.props!.onMessage!({ nativeEvent: { data, url: '' } }))
const READY = '{"initted":true}'
const press = (title: string) => run(() => fireEvent.press(screen.getByText(title)))
/**
 * Expects every recorded call to be a chart message; whatever is left after the prefix must parse
 * as JSON, or the test throws.
 */
const posted = () => fakeWebView.calls.map(call => JSON.parse(call.replace('postMessage configsChart|', '')))
const point = (low: number, high = low) => ({ timestamp: 60, open: low, close: high, low, high })
/**
 * By default the whole amount remains, as in an order that nobody has filled yet.
 */
const order = (token1Amount: number, token2Amount: number, token1Remain = token1Amount) => ({
  token1Amount,
  token2Amount,
  token1Remain,
})
/**
 * Keeps the texts that begin with a digit, in screen order, which leaves out headings and
 * messages.
 */
const side = (name: string) =>
  within(screen.getByTestId(`order-book-${name}`))
    .queryAllByText(/^\d/)
    .map(({ props }) => props['children'])

const open = async (params?: object, book: object = {}) => {
  // The fake is shared by all tests, so calls recorded by an earlier one are dropped first.
  fakeWebView.calls.length = 0
  const { app, client } = poolsApp([poolOf('aaa', 'usd'), poolOf('bbb', 'usd'), poolOf('ccc', 'usd')])
  client.getPendingOrder.mockResolvedValue(book)
  await app.dispatch(actionFetchPools())
  renderRoutes(app, { Chart: ChartScreen }, { name: 'Chart', params })
  await run(() => {})
  return { client, choose: (poolId: string) => run(() => app.dispatch(actionSetPoolId(poolId))) }
}

test.each([
  [12.5, 13.019, 12.75, 2],
  [0.5, 0.7, 0.6, 4],
  [0.000001, 0.000003, 0.000002, 6],
])('prices from %d to %d are drawn at %d, with %d digits', async (low, high, value, precision) => {
  const { client } = await open({ poolId: 'aaa-usd' })
  client.getPriceHistory.mockResolvedValue([point(low, high)])
  // Of these four just the last counts as ready: "null" parses but holds no object, and the text
  // "true" is not the boolean. A single price request proves it.
  for (const message of ['nonsense', 'null', '{"initted":"true"}', READY]) await pageSays(message)

  expect(client.getPriceHistory.mock.calls).toEqual([[{ poolid: 'aaa-usd', period: 'P1D', intervals: 'P60D' }]])
  expect(posted()).toMatchObject([
    { candles: [{ time: 60, value, low }], chartConfigs: { areaStickOptions: { priceFormat: { precision } } } },
  ])
})

test('the page draws the period that the row marks, whenever it gets ready and the answers come', async () => {
  const { client } = await open({ poolId: 'aaa-usd' })
  // Held in the order of the requests. The press on 1H comes before the page is ready, so it sends
  // nothing itself; the first request goes out at READY, already for PT1H. The second press on W
  // changes nothing and adds no request.
  const [hours, minutes, weeks] = [1, 2, 3].map(() => holdNext(client.getPriceHistory))
  await press('1H')
  await pageSays(READY)
  await press('15M')
  await press('W')
  await press('W')
  await run(() => weeks!([point(3)]))
  await run(() => hours!([point(1)]))
  await run(() => minutes!(Promise.reject(new Error('late'))))
  await press('4H') // has no candles

  expect(client.getPriceHistory.mock.calls.map(([{ period }]) => period)).toEqual(['PT1H', 'PT15M', 'P1W', 'PT4H'])
  expect(posted()).toMatchObject([{ candles: [{ value: 3 }] }])
  expect(toast).not.toHaveBeenCalled()
})

test('without a pool the screen says so and asks for nothing', async () => {
  const { client } = await open()
  await pageSays(READY)
  expect(toast.mock.calls).toEqual([[expect.stringContaining('There is no pool to show')]])
  expect(client.getPendingOrder).not.toHaveBeenCalled()
})

test("a chart of another pool than the order form's has that pool's name, and hands the book back", async () => {
  const { app } = poolsApp([poolOf('aaa', 'usd'), poolOf('bbb', 'usd')])
  await app.dispatch(actionFetchPools())
  app.dispatch(actionSetPoolId('aaa-usd'))
  renderRoutes(app, { Chart: ChartScreen }, { name: 'Chart', params: { poolId: 'bbb-usd' } })
  await run(() => {})
  screen.getByText('BBB / USD')
  screen.unmount()
  expect(app.getState().shadeDexV3.chart.poolid).toBe('aaa-usd')
})

test('the book has every order as a level, the best price first, and never those of another pool', async () => {
  const { client, choose } = await open(
    { poolId: 'aaa-usd' },
    { buy: [order(1e9, 1e6), order(2e9, 3e6, 5e8), order(4e9, 4e6)], sell: [order(1e9, 9e6), order(0, 1, 1e9)] },
  )
  // Buy rows read amount, then price; sell rows the other way round. The second buy has 5e8 of 2e9
  // left, shown as 0.5, at a price of 3 / 2 = 1.5. The two orders at price 1 stay separate rows.
  // In the sells, a token1Amount of 0 gives price 0.
  expect(side('buy')).toEqual(['0.5', '1.5', '1', '1', '4', '1'])
  expect(side('sell')).toEqual(['0', '1', '9', '1'])
  await choose('aaa-usd')
  expect(side('sell')).toHaveLength(4)

  // The answer for ccc-usd comes first and the one for bbb-usd last; the price stays 3 and doesn't
  // turn to 2.
  const [second, third] = [1, 2].map(() => holdNext(client.getPendingOrder))
  await choose('bbb-usd')
  expect(side('buy')).toEqual([])
  await choose('ccc-usd')
  await run(() => third!({ buy: [order(1e9, 3e6)] }))
  await run(() => second!({ buy: [order(1e9, 2e6)] }))
  expect(side('buy')).toEqual(['1', '3'])
})

test('a book that was not loaded never passes for one without orders, and another try brings it', async () => {
  const { client, choose } = await open({ poolId: 'aaa-usd' }, { buy: [order(1e9, 1e6)] })
  // Fails one request only; the retry gets the book that open() set as the standing answer.
  client.getPendingOrder.mockRejectedValueOnce(new Error('down'))
  await choose('bbb-usd')
  screen.getByText('The order book could not be loaded.')
  await press('Try again')
  expect(side('buy')).toEqual(['1', '1'])
  expect(screen.queryByText('Try again')).toBeNull()
})

test('a page that never reports ends in another try, and so do prices that fail', async () => {
  jest.useFakeTimers()
  const { client } = await open({ poolId: 'aaa-usd' })
  // Long enough for either of the chart's two waits, for loading or for reporting.
  await act(() => jest.advanceTimersByTimeAsync(20_000))
  await press('Try again')
  expect(screen.queryByText('Try again')).toBeNull()

  client.getPriceHistory.mockRejectedValueOnce(new Error('down')).mockResolvedValue([point(3)])
  await pageSays(READY)
  await press('Try again')
  // A retry mounts a new page, which has to report again before prices are read. The 20 seconds
  // that follow show that no timer is left running once it has.
  await pageSays(READY)
  await act(() => jest.advanceTimersByTimeAsync(20_000))
  expect(posted()).toHaveLength(1)
  expect(screen.queryByText('Try again')).toBeNull()
})
