/*
 * Checks how loads and refreshes of the history behave when they overlap, fail or come back after
 * the screen has moved on. The wallet calls are replaced by one stub that records each request
 * with its `answer` and `fail`, so a test settles them in whatever order it needs. The results are
 * read through the selectors that serve the screens.
 */
import { noteCoinsMoved, TX_STATUS, type TxsHistoryRequest } from 'chain-sdk'
import { BTC_ID, ETH_ID } from '@/constants/tokenIds'
import { finishLists, openAccount, type CoinStore } from '@/screens/coins/testing/coinStore'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import { createHistoryStore, sent, shield } from '../testing/historyStore'
import { actionFetch, actionFetchTx } from './historyActions'
import { historyTxsSelector, mappingTxShadeTokenSelector, mappingTxTransactorSelector } from './historySelectors'
import { actionFree, actionSetSelectedTx } from './historySlice'

let store: CoinStore
/**
 * Requests in the order they were made: `asked[0]` belongs to the first load that reached the
 * wallet, not to the first dispatch.
 */
let asked: { request: TxsHistoryRequest; answer: (value?: unknown) => void; fail: (error: Error) => void }[]

// The actions remember the newest load outside the store, so that outlives a test. A fresh slice
// isn't fetching, though, and the first load of each test still goes out.
beforeEach(() => {
  asked = []
  const ask = (request: TxsHistoryRequest) => new Promise((answer, fail) => asked.push({ request, answer, fail }))
  store = createHistoryStore({ getTxsHistory: ask, getTxHistoryByTxID: ask, handleGetShadeTokenHistoryById: ask })
})

const list = () => historyTxsSelector(store.getState())
const ids = () => list().histories.map(({ txId }) => txId)
const lists = (...txIds: string[]) => ({ txsTransactor: txIds.map(txId => sent({ txId })) })
const load = () => store.dispatch(actionFetch())

test('one load runs at a time, and a failed one keeps the lists', async () => {
  // A load runs as far as the wallet call before it first waits, so the count can be checked
  // straight after both dispatches. The second finds the first still running and returns.
  const loads = [load(), load()]
  expect([asked.length, list().loading]).toEqual([1, true])
  asked[0]!.answer(lists('first'))
  await Promise.all(loads)

  const reload = load()
  // With rows already there, a load shows as refreshing and not as loading.
  expect(list()).toMatchObject({ refreshing: true, loading: false })
  asked[1]!.fail(new Error('offline'))
  // The failure ends the wait in the slice and still reaches the caller.
  await expect(reload).rejects.toThrow('offline')
  expect([ids(), list().isFetching, list().isFetched]).toEqual([['first'], false, false])
})

test.each([
  ['a payment', noteCoinsMoved, {}],
  ['another change', () => {}, { isChanged: true }],
])('a load that began before %s doesn’t keep it out of the list', async (_what, change, options) => {
  // The older load is answered last, with a list that lacks "new". By then it is no longer the
  // newest load, so its answer is dropped.
  const late = load()
  change()
  const wanted = store.dispatch(actionFetch(options))
  asked[1]!.answer(lists('new', 'old'))
  await wanted
  asked[0]!.answer(lists('old'))
  await late
  expect([ids(), list().isFetching]).toEqual([['new', 'old'], false])
})

test('a quiet load leaves the screen as it is, unless the list is pulled meanwhile', async () => {
  const first = load()
  // A quiet load that joins a visible one must not hide its spinner.
  void store.dispatch(actionFetch({ isQuiet: true }))
  expect(list().loading).toBe(true)
  asked[0]!.answer({})
  await first

  void store.dispatch(actionFetch({ isQuiet: true }))
  expect(list()).toMatchObject({ isEmpty: true, refreshing: false })
  // Pulling the list sends no third request: it joins the quiet load and only makes it visible.
  void load()
  expect([list().refreshing, asked.length]).toEqual([true, 2])
})

test('a coin whose record is late may be a shielded one, so the bridge is asked too', () => {
  // No request is answered here. Each switch of coin changes the subject of the load, which frees
  // the slice and lets the next request out.
  for (const id of [ETH_ID, 'unread']) {
    store.dispatch(setSelectedPrivacy(id))
    void load()
  }
  // Once the lists are read, "minted" has a record that says it isn't shielded, so the last
  // request asks for the chain alone.
  finishLists(store)
  store.dispatch(setSelectedPrivacy('minted'))
  void load()
  expect(asked.map(({ request }) => request.isShadeToken)).toEqual([true, true, false])
})

// Three ways for a running load to lose its place; each must shut out both its early rows and its
// final answer.
describe.each([
  ['another coin', () => store.dispatch(setSelectedPrivacy(BTC_ID))],
  ['another account', () => openAccount(store, 0, 'other address')],
  ['the slice was freed', () => store.dispatch(actionFree())],
])('%s', (_what, change) => {
  test('drops the late answer and ends the wait', async () => {
    const late = load()
    change()
    // `onNewest` delivers the first rows ahead of the full answer, so it has to be refused
    // separately.
    asked[0]!.request.onNewest!(lists('late') as never)
    asked[0]!.answer(lists('late'))
    await late
    expect([ids(), list().isFetching]).toEqual([[], false])
  })

  test('loads at once, without the rows and the answer of the load before', async () => {
    const late = load()
    asked[0]!.request.onNewest!(lists('newest') as never)
    // The early rows are stored while the load goes on, hence refreshing with one entry.
    expect([ids(), list().refreshing]).toEqual([['newest'], true])
    change()
    const wanted = load()
    asked[0]!.answer(lists('late'))
    await late
    // The late answer neither fills the list nor ends the wait of the load that replaced it.
    expect([ids(), list().loading]).toEqual([[], true])
    asked[1]!.answer(lists('wanted'))
    await wanted
    expect(ids()).toEqual(['wanted'])
  })
})

test('a refreshed payment takes the new status and keeps what the answer lacks', async () => {
  store.dispatch(actionSetSelectedTx(mappingTxTransactorSelector(store.getState())(sent())))
  // The second refresh finds one under way and returns the entry as it is, so one request goes
  // out.
  const refreshes = [store.dispatch(actionFetchTx()), store.dispatch(actionFetchTx())]
  expect(asked.map(({ request }) => request)).toEqual([{ txId: 'a1', tokenID: ETH_ID, version: 2 }])
  asked[0]!.answer({ status: TX_STATUS.TXSTATUS_SUCCESS })
  await Promise.all(refreshes)
  // The answer brought a status but no text for it, so "Pending" stays beside the new code, and
  // the amount is kept too.
  const tx = { status: TX_STATUS.TXSTATUS_SUCCESS, statusStr: 'Pending', amountStr: '1.5' }
  expect(list().detail).toMatchObject({ fetching: false, tx })
})

test('the answer for an entry that was left never takes the place of the one shown', async () => {
  const entryOf = mappingTxShadeTokenSelector(store.getState())
  store.dispatch(actionSetSelectedTx(entryOf(shield({ id: 1 }))))
  const refresh = store.dispatch(actionFetchTx())
  // Another entry is selected while the first is being refreshed. When the answer comes, the keys
  // differ, so entry 2 is stored back unchanged and the fetching mark is cleared.
  store.dispatch(actionSetSelectedTx(entryOf(shield({ id: 2 }))))
  asked[0]!.answer(shield({ id: 1 }))
  await refresh
  expect(list().detail).toMatchObject({ fetching: false, tx: { id: 2 } })
})
