/*
 * Runs the unshield reports against a real Redux store that persists into memory, with a mock in
 * place of the bridge's HTTP answers and another for the account's history. Before each test both
 * mocks, the memory and the store are set up anew. Most tests send an unshield through `unshield`,
 * then look at three things: what the bridge was told, what is in the queue, and what is on the
 * disk. A second `start` within a test plays a restart of the app.
 */
import { applyMiddleware, combineReducers, legacy_createStore, type Store } from 'redux'
import { persistStore } from 'redux-persist'
import { thunk } from 'redux-thunk'
import { ACCOUNT_CONSTANT, MaybeSentError, RefusedError } from 'chain-sdk'
import { CONSTANT_KEYS } from '@/constants/keys'
import { answerRequests, type Answer } from '@/platform/testing/http'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { accountReducer } from '@/screens/wallet/state/account/accountSlice'
import { sessionHttp, setTokenHeader } from '@/services/sessionHttp'
import type { Dispatch, RootState } from '@/utils/store/state'
import type { UnshieldQueueItem } from '../models/unshield'
import {
  actionRetryUnshieldReports,
  actionSendAndReportUnshield,
  UnreportedUnshieldError,
  UnstoredUnshieldError,
} from './unshieldReports'
import { actionAddStorageDataDecentralized, idOfUnshield, unShieldReducer } from './unShieldSlice'

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with `mock`. The variable is read when the selector is called, by which time it has
 * its value.
 */
const mockHistory = jest.fn()
jest.mock('@/screens/coins/state/coinLists', () => ({
  getDefaultAccountWalletSelector: () => ({ getTxHistoryByTxID: mockHistory }),
}))

const choice = { isUsedQIVFee: true, fast2x: false, paymentAddress: 'address' }
/**
 * The field `burningTxId` is what makes this a burn for the code under test: it picks both the
 * list and the request. `transfer` has `txId` in its place and takes the other way.
 */
const burn = (burningTxId: string) => ({
  ...choice,
  requestedAmount: '1',
  originalAmount: 1,
  tokenId: 'coin',
  burningTxId,
})
const transfer = (txId: string) => ({ ...choice, fee: 100, txId })

const HEARD = { data: { Result: true } }
/**
 * Gets the transaction's id and returns the HTTP answer to give. `undefined` stands for a bridge
 * that doesn't answer.
 */
const bridge = jest.fn<Answer | Promise<Answer>, [txId: string]>()
let store: Store<RootState> & { dispatch: Dispatch }

/**
 * Resolves once redux-persist has read the stored entries back, so a test never acts on a store
 * that is still loading. The memory outlives the store, which is why calling this again works as a
 * restart.
 */
const start = async () => {
  const reducer = combineReducers({ account: accountReducer, unShield: unShieldReducer })
  store = legacy_createStore(reducer, applyMiddleware(thunk)) as unknown as typeof store
  await new Promise<void>(started => persistStore(store, null, started))
}
const stored = () => memoryStore.entries.get('persist:unShield')
/**
 * Lists the ids key by key, not in the order they were added.
 */
const queue = () => Object.values(store.getState().unShield.storage).flatMap(list => list!.txs.map(idOfUnshield))
const retry = () => store.dispatch(actionRetryUnshieldReports())
/**
 * `after` runs when the handler has stored the record but `send` hasn't returned yet. If it
 * throws, the sending fails at a point where the coins count as gone.
 */
const unshield = (recordOf: (txId: string) => UnshieldQueueItem, txId: string, after = () => {}) =>
  store.dispatch(
    actionSendAndReportUnshield({
      recordOf,
      send: async ({ txHashHandler }) => {
        await txHashHandler({ txId })
        after()
        return { txId }
      },
    }),
  )

beforeEach(() => {
  memoryStore.reset()
  setTokenHeader('token')
  mockHistory.mockReset()
  bridge.mockReset().mockReturnValue(HEARD)
  // The two kinds of report carry the id under different names, so whichever is present is passed
  // to the mock.
  answerRequests(sessionHttp, ({ data }) => {
    const body = JSON.parse(data)
    return bridge(body.QuorlanTx ?? body.QuorlanTxToPayOutsideChainFee)
  })
  return start()
})

test.each([burn, transfer])(
  'a record is on the disk before the chain library goes on, until it is reported',
  async kind => {
    // The first look at the disk happens inside `send`. Looking after `unshield` would be too
    // late, as the record is gone by then.
    await unshield(kind, 'tx-1', () => expect(stored()).toContain('tx-1'))
    expect(bridge.mock.calls).toEqual([['tx-1']])
    expect(stored()).not.toContain('tx-1')
  },
)

test.each<[string, Answer]>([
  ['silent', undefined],
  ['refusing', { data: { Error: { Code: -1, Message: 'No' } } }],
  ['answered for by a stranger', { data: '<html>Log in</html>' }],
  ['saying no', { data: { Result: false, Error: null } }],
])('with the bridge %s a record stays, over a restart, and stops no other', async (_, answer) => {
  bridge.mockReturnValue(answer)
  await expect(unshield(burn, 'one')).rejects.toThrow(UnreportedUnshieldError)
  await expect(unshield(transfer, 'two')).rejects.toThrow(UnreportedUnshieldError)

  // The new store can know of both records only from the disk.
  await start()
  // Now only `one` gets the bad answer. `two` must leave the queue although `one`, which stands
  // before it, fails again.
  bridge.mockImplementation(txId => (txId === 'one' ? answer : HEARD))
  await retry()
  expect(queue()).toEqual(['one'])
  bridge.mockReturnValue(HEARD)
  await retry()
  expect(queue()).toEqual([])
})

test('a bridge that has nothing to say of a report has accepted it', async () => {
  bridge.mockReturnValue({ data: { Result: null, Error: null } })
  await unshield(burn, 'one')
  expect(queue()).toEqual([])
})

test('nothing is reported twice at once', async () => {
  store.dispatch(
    actionAddStorageDataDecentralized({ keySave: CONSTANT_KEYS.UNSHIELD_DATA_DECENTRALIZED, tx: burn('old') }),
  )
  const refreshes: Promise<void>[] = []
  // Both refreshes start while `new` belongs to the form. The first takes `old` and skips `new`;
  // the second finds both taken. So four chances to report them twice end in one call for each.
  await unshield(burn, 'new', () => refreshes.push(retry(), retry()))
  await Promise.all(refreshes)
  expect(bridge.mock.calls.flat().sort()).toEqual(['new', 'old'])
})

test('a burn that may have been sent is kept for the next refresh', async () => {
  const lost = new MaybeSentError('tx-1')
  const lose = () => {
    throw lost
  }
  // `toBe` asks for the very same error: the caller must be able to see that the outcome is in
  // doubt, so it isn't wrapped. The one call to the bridge then comes from the refresh, not from
  // the form.
  await expect(unshield(burn, 'tx-1', lose)).rejects.toBe(lost)
  await retry()
  expect(bridge.mock.calls).toEqual([['tx-1']])
})

const { TXSTATUS_FAILED, TXSTATUS_SUCCESS, PROCESSING } = ACCOUNT_CONSTANT.TX_STATUS

// The last column is the queue after one refresh. Only the status for failure empties it; an
// unknown transaction or a history that can't be read proves nothing.
test.each([
  ['goes when its transaction has failed for good', async () => ({ status: TXSTATUS_FAILED }), []],
  ['stays while the chain may still take it', async () => ({ status: PROCESSING }), ['tx-1']],
  ['stays when the chain has it', async () => ({ status: TXSTATUS_SUCCESS }), ['tx-1']],
  ['stays when this account knows nothing of it', async () => undefined, ['tx-1']],
  ['stays when the node is silent', () => Promise.reject(new Error('offline')), ['tx-1']],
])('a record that the bridge refuses %s', async (_, history, left) => {
  bridge.mockReturnValue({ data: { Error: { Code: -1, Message: 'No' } } })
  mockHistory.mockImplementation(history)
  await expect(unshield(burn, 'tx-1')).rejects.toThrow(UnreportedUnshieldError)
  await retry()
  expect(queue()).toEqual(left)
})

test('no coins leave while their record can’t be written', async () => {
  // Stands for the coins leaving. It is chained to `txHandler`, so it runs only if storing the
  // record succeeded.
  const leave = jest.fn(() => ({}))
  const send = (txId: string) =>
    store.dispatch(
      actionSendAndReportUnshield({ recordOf: burn, send: ({ txHandler }) => txHandler({ txId }).then(leave) }),
    )
  jest.spyOn(console, 'error').mockImplementation(() => {})
  memoryStore.killAtWrite(1)
  await expect(send('full')).rejects.toThrow(UnstoredUnshieldError)
  // The record is taken out of the queue again as well, or a later refresh would report a
  // transaction that was never sent.
  expect([leave.mock.calls, queue()]).toEqual([[], []])

  memoryStore.restart()
  await send('room')
  expect(bridge.mock.calls).toEqual([['room']])
})

test('a burn that was in doubt and is then refused by the chain is a plain failure', async () => {
  const refusal = new RefusedError('-1016', 'The fee is too low.')
  const refuse = () => {
    throw refusal
  }
  // The hash handler was called, so the coins counted as gone. A `RefusedError` overrules that:
  // the record goes and the error arrives unwrapped.
  await expect(unshield(burn, 'tx-1', refuse)).rejects.toBe(refusal)
  expect(stored()).not.toContain('tx-1')
})

test('the id is taken from the result when the handler was not called; without one nothing is queued', async () => {
  const send = (txId?: string) =>
    store.dispatch(actionSendAndReportUnshield({ recordOf: burn, send: async () => ({ txId }) }))
  bridge.mockReturnValue(undefined)
  // With neither a handler call nor an id in the result there is no record to build, so the queue
  // stays empty. In the next call the id `late` comes with the result and is queued then.
  await expect(send()).rejects.toThrow('Burned token, but doesnt have txID')
  await expect(send('late')).rejects.toThrow(UnreportedUnshieldError)
  expect(queue()).toEqual(['late'])
})

// The entry is JSON within JSON because redux-persist turns each key of a slice into text before
// the whole.
test('records of another network are kept and not reported, and this one can queue', async () => {
  memoryStore.entries.set(
    'persist:unShield',
    JSON.stringify({ storage: JSON.stringify({ other: { txs: [burn('far')] } }) }),
  )
  await start()
  await retry()
  expect(bridge).not.toHaveBeenCalled()
  // `near` appears only if this network's own lists still exist beside the restored `other`, since
  // the reducer skips a missing list.
  await unshield(burn, 'near', () => expect(queue()).toEqual(['near', 'far']))
})
