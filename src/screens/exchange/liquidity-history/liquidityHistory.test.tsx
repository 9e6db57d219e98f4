/*
 * Drives the list of liquidity histories and its detail screens through presses, against the store
 * and mocked client that sharesApp builds. Most tests go through openDetail, which serves a single
 * contribution, opens its detail and hands back the mocked send call. Time is faked, so a wait has
 * to be advanced by hand before the screen is read. The tests settle when Refund and Retry are
 * offered, that no second request follows the first, and what shows afterwards.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { MaybeSentError, type ContributeHistory } from 'chain-sdk'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { loneHalf, sharesApp } from '../testing/sharesApp'
import ContributeHistoryDetail from './ContributeHistoryDetailScreen'
import LiquidityHistories from './LiquidityHistoriesScreen'
import RemoveLPDetail from './RemoveLPDetailScreen'
import WithdrawFeeLPDetail from './WithdrawFeeLPDetailScreen'

jest.mock('@/services/wallet/shadeDexV3')
const toast = watchToasts()
// Storage belongs to the module and not to one app, so what a test left there would reach the
// next.
beforeEach(() => {
  jest.useFakeTimers()
  memoryStore.reset()
})
afterEach(() => jest.useRealTimers())

const routes = { LiquidityHistories, ContributeHistoryDetail, RemoveLPDetail, WithdrawFeeLPDetail }
/**
 * Moves the fake clock inside act and lets promises settle on the way; pass(0) only flushes what
 * is already due.
 */
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))
const press = (title: string) => fireEvent.press(screen.getByText(title))
/**
 * Gives the titles that are on screen, with Refund before Retry whatever their order there.
 */
const buttons = () => ['Refund', 'Retry'].filter(title => screen.queryByText(title))

const openDetail = async (more?: Partial<ContributeHistory>) => {
  const { app, client } = sharesApp()
  client.getContributeHistories.mockResolvedValue([loneHalf(more)])
  renderRoutes(app, routes, { name: 'LiquidityHistories' })
  await pass(0)
  press('Waiting')
  // This is the mock itself, so a test can still change its answer after the detail has opened.
  return { client, send: client.createAndSendContributeRequestTx }
}

test('a history that failed to load does not pass for an empty one', async () => {
  const { app, client } = sharesApp()
  client.getContributeHistories.mockRejectedValue(new Error('Not now.'))
  renderRoutes(app, routes, { name: 'LiquidityHistories' })
  await pass(0)
  // getByText throws when nothing matches, so the bare call is the assertion.
  screen.getByText(/^Your history could not be loaded/)
})

test('halves are numbered through both lists, and a coin of which nothing came back has no rows', async () => {
  // Of 'aaa' 0 came back and of 'usd' 5, so the first half gets no refund rows, and the second
  // keeps its number: RefundTxID2, not RefundTxID1.
  await openDetail({ returnTokens: ['aaa', 'usd'], returnAmount: [0, 5], respondTxs: ['a', 'b'] })
  const labels = screen.getAllByText(/:$/).map(({ props }) => props['children'])
  expect(labels.join('')).toBe('PoolId:Status:Time:TxID1:Amount 1:TxID2:Amount 2:RefundTxID2:Refund 2:')
})

test('a step back from an entry shows what has become of it', async () => {
  const { client } = await openDetail()
  // The answer changes while the detail is open, so 'Completed' can only appear if the histories
  // are fetched again.
  client.getContributeHistories.mockResolvedValue([loneHalf({ statusStr: 'Completed' })])
  fireEvent.press(screen.getByLabelText('Back'))
  await pass(200)
  screen.getByText('Completed')
})

// Unchanged, the entry offers both buttons. Without its retry Refund remains, but without its
// refund Retry goes too, and a refund with an amp of 0 counts as none.
test.each([
  [{ retry: undefined }, ['Refund']],
  [{ refund: undefined }, []],
  [{ refund: { tokenId: 'aaa', amount: 1, amp: 0 } }, []],
])('%j offers %j', async (more, offered) => {
  await openDetail(more)
  expect(buttons()).toEqual(offered)
})

test.each([
  ['Refund', 'aaa', '1'],
  ['Retry', 'usd', '1000000000000000000000'],
])('%s is sent once, and leads back to fresh histories', async (title, tokenID, contributedAmount) => {
  const { client, send } = await openDetail({ retry: { tokenId: 'usd', amount: 1e21, amp: 20000 } })
  // Three presses without a pause, for 'Refund' that is Refund, Refund, Retry; just the first may
  // send.
  for (const pressed of [title, 'Refund', 'Retry']) press(pressed)
  await pass(100)
  expect(buttons()).toEqual([])
  // The dialog comes 500 ms after the request has gone through, and the way back 500 ms after OK.
  // 100 + 500 passes the first wait, the 600 below the second.
  await pass(500)
  press('OK')
  expect(buttons()).toEqual([])
  await pass(600)

  // String(1e21) would give '1e+21', so the expected text of the Retry case also checks that a
  // large amount goes out in plain digits.
  expect(send.mock.calls).toEqual([
    [
      {
        transfer: { fee: 100, tokenID },
        extra: { poolPairID: 'aaa-usd', pairHash: 'hash', contributedAmount, nftID: 'free', amplifier: 20000 },
      },
    ],
  ])
  expect(screen.queryByText('Detail')).toBeNull()
  expect(client.getContributeHistories.mock.calls.length).toBeGreaterThan(1)
})

// After a plain error both buttons return. MaybeSentError leaves open whether the request went
// out, so neither does.
test.each([
  ['refused can be tried again', new Error('Not now.'), ['Refund', 'Retry']],
  ['of unknown end can’t', new MaybeSentError('id'), []],
])('a retry that is %s', async (_, failure, offered) => {
  const { send } = await openDetail()
  send.mockRejectedValue(failure)
  press('Retry')
  await pass(1000)
  expect(toast.mock.calls).toEqual([[expect.stringContaining(failure.message)]])
  expect(buttons()).toEqual(offered)
  expect(screen.queryByText('OK')).toBeNull()
})

test('a half of a coin that no list has named yet is not sent: nobody could read its amount', async () => {
  const { send } = await openDetail({ retry: { tokenId: 'new', amount: 5, amp: 20000 } })
  press('Retry')
  await pass(1000)
  expect(toast.mock.calls).toEqual([[expect.stringContaining('not loaded yet')]])
  expect(send).not.toHaveBeenCalled()
})

test('while a withdrawal has paid nothing, its status opens it like the rest of its row', async () => {
  const { app, client } = sharesApp()
  const paid = { respondTxs: [], withdrawTokens: {} }
  const waiting = { requestTx: 'id', requestTime: 1, poolId: 'aaa-usd', nftId: 'free', statusStr: 'Waiting', ...paid }
  client.getWithdrawFeeLPHistories.mockResolvedValue([waiting])
  renderRoutes(app, routes, { name: 'LiquidityHistories' })
  await pass(0)
  press('Rewards')
  await pass(0)
  press('Waiting')
  screen.getByText('Detail')
})

// Leaving out the first route, the list, keeps the three detail screens. Their param is a text
// where an entry is expected.
test.each(Object.keys(routes).slice(1))('%s stands a push message with a text for its entry', name => {
  renderRoutes(sharesApp().app, routes, { name, params: { history: 'text' } })
  expect(screen.getByText(/^Choose an entry/)).toBeTruthy()
})

test('a refund of unknown end holds back a retry at the next visit', async () => {
  const first = await openDetail()
  first.send.mockRejectedValue(new MaybeSentError('id'))
  press('Refund')
  await pass(1000)
  screen.unmount()

  // This builds a second app with its own client, so what holds the retry back must have outlived
  // the first one.
  const { send } = await openDetail()
  press('Retry')
  await pass(1000)
  expect(send).not.toHaveBeenCalled()
})
