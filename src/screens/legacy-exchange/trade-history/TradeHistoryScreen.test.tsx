import { act, fireEvent, screen } from '@testing-library/react-native'
import type { SDXTradeHistories, SDXTradeRow } from 'chain-sdk'
import { fakeLinks } from '@/platform/testing/links'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { accountServices } from '@/services/wallet/accountServices'
import { createAppStore } from '@/store/testing/createAppStore'
import { later } from '@/utils/testing/later'
import { actionUpdateShadeDexHistories } from '../state/trade/tradeSlice'
import { openTrade, tradeRow } from '../testing/tradeStore'
import TradeHistoryDetailScreen from './TradeHistoryDetailScreen'
import TradeHistoryScreen from './TradeHistoryScreen'

jest.mock('../state/trade/pairData')

const ask = jest.spyOn(accountServices, 'getShadeDexHistories')
const routes = { TradeHistory: TradeHistoryScreen, TradeHistoryDetail: TradeHistoryDetailScreen }

const settle = () => act(() => jest.advanceTimersByTimeAsync(200))
const after = async (event: () => unknown) => {
  act(() => void event())
  await settle()
}

const open = async (...histories: SDXTradeRow[]) => {
  const { store } = openTrade(createAppStore())
  store.dispatch(actionUpdateShadeDexHistories({ histories, historiesPage: 0, reachedHistories: false }))
  renderRoutes(store, routes, { name: 'TradeHistory' })
  await settle()
}

const list = () => screen.getByTestId('trade-history')
const pull = () => list().props.refreshControl.props.onRefresh()
const reachEnd = () => list().props.onEndReached()
const scroll = () =>
  fireEvent.scroll(list(), {
    nativeEvent: { contentOffset: { y: 1 }, contentSize: { height: 9000 }, layoutMeasurement: { height: 800 } },
  })
const offsets = () => ask.mock.calls.map(([{ offset }]) => offset)

beforeEach(() => {
  jest.useFakeTimers()
  ask.mockReset()
})
afterEach(() => jest.useRealTimers())

test('further pages load only after a scroll, one at a time, until one is short', async () => {
  const answer = later<SDXTradeHistories>()
  ask.mockReturnValue(answer.promise)
  await open(tradeRow('a'))
  await after(reachEnd)
  expect(offsets()).toEqual([])

  await after(() => [scroll(), reachEnd(), reachEnd(), pull()])
  await after(() => answer.give({ histories: [tradeRow('a'), tradeRow('b')], apiHistoriesLength: 1 }))
  await after(reachEnd)
  expect(offsets()).toEqual([100])
  expect(screen.getAllByTestId('trade-history-entry')).toHaveLength(2)
})

test('a list that a failed reload left empty can be pulled again, until it is known that there is none', async () => {
  ask.mockRejectedValueOnce(new Error('No')).mockResolvedValueOnce({ histories: [], apiHistoriesLength: 0 })
  ask.mockResolvedValue({ histories: [tradeRow('b')], apiHistoriesLength: 1 })
  await open(tradeRow('a'))
  await after(pull)
  expect(screen.queryByText('#a')).toBeNull()
  screen.getByText(/Pull down to load/)
  await after(pull)
  screen.getByText('There are no orders yet.')
  await after(pull)
  expect(offsets()).toEqual([0, 0, 0])
  screen.getByText('#b')
})

test.each([
  [{ responseTx: ['r1', 'r2'] }, 'ResponseTx1: ResponseTx2: Price:', 'r2'],
  [{ responseTx: 'r1' as never, status: 'refund' }, 'ResponseTx: Max price:', 'r1'],
  [{ buyAmount: 0, status: 'pending' }, '', 'a'],
])('the detail of %j', async (row, labels, lastTx) => {
  await open(tradeRow('a', row))
  await after(() => fireEvent.press(screen.getByText('#a')))
  const shown = screen.queryAllByText(/^(Response|Price|Max)/).map(({ props }) => props.children)
  expect(shown.join(' ')).toBe(labels)
  await after(() => fireEvent.press(screen.getAllByLabelText('Open link').at(-1)!))
  expect(fakeLinks.opened.at(-1)).toMatch(new RegExp(`/tx/${lastTx}$`))
})
