/*
 * Runs the history loads against a store with the account service mocked, and reads the outcome
 * back through the selectors that the history tab uses. Each test queues the service's answers,
 * dispatches loads, then compares the listed ids and status texts. Between them the tests cover
 * paging, refreshing, a change of account during a load, and the different way in which
 * contributions are merged.
 */
import { TX_STATUS, type SDXRemoveHistory, type SDXStatus } from 'chain-sdk'
import { openAccount } from '@/screens/coins/testing/coinStore'
import { accountServices } from '@/services/wallet/accountServices'
import { createLiquidityStore } from '../../testing/liquidityStore'
import { actionFetchContributeHistories, actionFetchWithdrawHistories } from './historyActions'
import { getHistoryById, hasHistories, historiesSelector } from './historySelectors'
import { actionChangeHistoryTab, actionClearHistories } from './liquiditySlice'

jest.mock('@/services/wallet/accountServices', () => ({
  accountServices: { getContributeHistories: jest.fn(), getWithdrawLiquidityHistories: jest.fn() },
}))
const { getContributeHistories, getWithdrawLiquidityHistories: getRemovals } = jest.mocked(accountServices)

let store: ReturnType<typeof createLiquidityStore>
/**
 * Puts id and status text into one string, so that a single comparison checks order and outcome
 * together.
 */
const listed = () =>
  historiesSelector(store.getState())().map(({ id }) => `${id} ${getHistoryById(store.getState())(id)?.statusText}`)

const removal = (id: string, lockTime: number, status: SDXStatus) =>
  ({ id, requestTx: id, lockTime, status }) as SDXRemoveHistory

/**
 * Queues the answer before dispatching, because the load calls the service at once. The promise is
 * returned unawaited, which lets a test change the account while the load is still open.
 */
const loadRemovals = (apiHistories: SDXRemoveHistory[], spendingStorage: SDXRemoveHistory[], isRefresh = false) => {
  getRemovals.mockResolvedValueOnce({ apiHistories, spendingStorage })
  return store.dispatch(actionFetchWithdrawHistories({ isRefresh }))
}

// Recorded calls are cleared so that the offsets asserted below belong to one test, and the new
// store starts without pages.
beforeEach(() => {
  jest.clearAllMocks()
  store = createLiquidityStore()
  store.dispatch(actionChangeHistoryTab({ tabName: 'Remove' }))
})

test('pages add up newest first, and a refresh brings outcomes and drops nothing', async () => {
  const { TXSTATUS_PENDING: PENDING, TXSTATUS_FAILED: FAILED } = TX_STATUS
  await loadRemovals([removal('b', 2, 'pending')], [removal('c', 3, PENDING), removal('d', 4, PENDING)])
  await loadRemovals([removal('a', 1, 'rejected')], [])
  expect(listed()).toEqual(['d Pending', 'c Pending', 'b Pending', 'a Fail'])
  // The refresh lists c as accepted while storage still holds it as pending: the listed copy wins.
  // Nothing in the answer mentions a, yet it stays.
  await loadRemovals([removal('c', 3, 'accepted'), removal('b', 2, 'accepted')], [removal('d', 4, FAILED)], true)
  expect(listed()).toEqual(['d Fail', 'c Successful', 'b Successful', 'a Fail'])
  await loadRemovals([], [])
  // A refresh sets the paging back to page 0, so the load after it asks for offset 100 again and
  // not for 200.
  expect(getRemovals.mock.calls.map(([request]) => request.offset)).toEqual([0, 100, 0, 100])
})

test('another account sees nothing of the list or of a late page, and starts at the first page', async () => {
  await loadRemovals([removal('a', 1, 'accepted')], [])
  // Left open on purpose: the request is made for the first account, and its answer arrives after
  // the switch.
  const late = loadRemovals([removal('b', 2, 'accepted')], [])
  openAccount(store, 0, 'another')
  await late
  expect(listed()).toEqual([])
  await loadRemovals([removal('c', 3, 'accepted')], [])
  expect(listed()).toEqual(['c Successful'])
  expect(getRemovals).toHaveBeenLastCalledWith(expect.objectContaining({ offset: 0 }))
})

test('contributions are replaced by each answer, built on the pages before, and cleared apart from the others', async () => {
  // The index serves as lock time, so b (1) is newer than a (0).
  const [a, b] = ['a', 'b'].map((id, lockTime) => ({ id, pairId: id, lockTime, contributes: [] }))
  await loadRemovals([removal('r', 1, 'accepted')], [])
  // The second answer repeats a, as the service returns the whole list built so far. By then b is
  // both stored and listed, and must show once.
  getContributeHistories
    .mockResolvedValueOnce({ contributeHistories: [a!], storageContributes: [b!], newOriginalContributes: [a!] })
    .mockResolvedValueOnce({ contributeHistories: [a!, b!], storageContributes: [], newOriginalContributes: [b!] })
  await store.dispatch(actionFetchContributeHistories())
  await store.dispatch(actionFetchContributeHistories())
  expect(getContributeHistories).toHaveBeenLastCalledWith(expect.objectContaining({ oldApiHistories: [a] }))

  store.dispatch(actionClearHistories({ clearTab: 'removePool' }))
  // The Remove tab is empty now, while hasHistories looks at contributions whichever tab is open.
  expect([listed(), hasHistories(store.getState())]).toEqual([[], true])
  store.dispatch(actionChangeHistoryTab({ tabName: 'Contribute' }))
  expect(listed()).toEqual(['b Fail', 'a Fail'])
})
