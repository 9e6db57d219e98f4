/*
 * Runs the node list's actions against a redux store with a persisted node slice, an in-memory
 * disk and a fake clock, with service calls replaced by mocks. The tests open a store over some
 * stored devices, dispatch actions and check the state, the stored list, the toasts or the calls
 * that went out. Replies that a test holds back let it change things in the middle of a load, a
 * refresh or a withdrawal. The disk outlives the store, so opening a second store within a test
 * acts as a restart of the app.
 */
import { applyMiddleware, combineReducers, legacy_createStore, type Store } from 'redux'
import { persistStore } from 'redux-persist'
import { thunk } from 'redux-thunk'
import { MaybeSentError } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { keyValueStore, memoryStore } from '@/platform/testing/keyValueStore'
import { chainRpcService } from '@/services/chainRpcService'
import { LocalStore } from '@/services/LocalStore'
import type { StoredDevice } from '@/services/node/Device'
import { PAYMENTS_IN_DOUBT_KEY } from '@/services/payOnce'
import { setToastHost } from '@/services/toast'
import { accountServices } from '@/services/wallet/accountServices'
import type { Dispatch, RootState } from '@/utils/store/state'
import { later } from '@/utils/testing/later'
import { NodeRpcService } from '../api/NodeRpcService'
import { NodeService } from '../api/NodeService'
import { apiGetNodesInfo } from '../api/nodesInfoApi'
import type { NodeInfo } from '../models/nodeInfo'
import { isWithdrawable } from '../models/withdrawable'
import { actionGetNodesInfoFromApi, actionReloadNodes, actionRemoveNode } from './nodeListActions'
import { addNode, changeNode, readNodes } from './nodeListStore'
import { actionUpdateShadeNodeItem, actionUpdateVNodeItem } from './nodeRefresh'
import { actionClearWithdrawTxs, nodeReducer, updateWithdrawTxs } from './nodeSlice'
import { actionCheckWithdrawTxs, actionWithdrawAllNodes, actionWithdrawNode } from './nodeWithdrawals'

// The automatic mock answers undefined until `beforeEach` gives it a reply.
jest.mock('../api/nodesInfoApi')

const accounts = ['a', 'b'].map(id => ({
  AccountName: id,
  PaymentAddress: `pay-${id}`,
  BLSPublicKey: `bls-${id}`,
  PublicKeyCheckEncode: id,
}))

/**
 * `key` picks the account, `id` the row. `virtual('twin', 'a')` is thus a second row with the
 * address `pay-a` and the key `bls-a`, the same as those of `virtual('a')`.
 */
const virtual = (id: string, key = id): StoredDevice => ({
  product_id: id,
  product_name: id,
  product_type: 'VIRTUAL',
  minerInfo: { publicKey: 'public', PaymentAddress: `pay-${key}` },
  keyInfo: { publicKeyMining: `bls-${key}` },
})
const earning = (key: string): NodeInfo => ({ BLS: `bls-${key}`, Rewards: [{ TokenID: QIV_ID, Amount: 500 }] })

// The clock is faked along with the timers, so advancing it also ages whatever was stored with a
// time.
jest.useFakeTimers()
/**
 * Gives work that nobody awaits, such as the load that a reload starts, the time to finish.
 */
const settle = () => jest.advanceTimersByTimeAsync(20)

let toasts: string[]

/**
 * Replaces the stored device list but leaves the other entries on the disk, so withdrawals noted
 * by an earlier store are read back.
 */
const open = async (...stored: StoredDevice[]) => {
  await LocalStore.saveListDevices(stored)
  const reducer = combineReducers({ node: nodeReducer, masterKey: () => ({ accounts }) })
  const store = legacy_createStore(reducer, applyMiddleware(thunk)) as unknown as Store<RootState>
  // Resolves once the persisted slice has been read, so that no action runs before the stored
  // withdrawals are known.
  await new Promise<void>(resolve => persistStore(store, null, resolve))
  const dispatch = store.dispatch as Dispatch
  await dispatch(actionReloadNodes())
  // The reload returns without waiting for the withdrawal check and the load that it starts.
  await settle()
  return { dispatch, state: () => store.getState().node }
}

beforeEach(() => {
  // Undoes the spies of the test before; the mocked module gets its own reset and default answer
  // below.
  jest.restoreAllMocks()
  jest.spyOn(console, 'debug').mockImplementation(() => {})
  memoryStore.reset()
  toasts = []
  setToastHost(({ kind, message }) => toasts.push(`${kind}: ${message}`))
  jest
    .mocked(apiGetNodesInfo)
    .mockReset()
    .mockResolvedValue([earning('a'), earning('b')])
})

describe('loading', () => {
  // No account in the store has the address `pay-gone`. The link goes by address, not by name: the
  // account comes back as "Back" and is found.
  test('a device whose keychain was deleted has no account, until that is imported again', async () => {
    const account = { AccountName: 'Gone', PaymentAddress: 'pay-gone' }
    const { state } = await open({ product_id: 'id', minerInfo: { account } })
    expect(state().listDevice).toMatchObject([{ AccountName: undefined, Name: '-' }])
    expect(await readNodes([{ ...account, AccountName: 'Back' }])).toMatchObject([{ AccountName: 'Back' }])
  })

  // Removing a node asks for a load of its own, which must give way to the one still waiting for
  // its reply. That one then ends without writing the removed node back.
  test('a node removed during a load stays removed, and a second load is dropped', async () => {
    const { dispatch, state } = await open(virtual('a'), virtual('b'))
    const reply = later<NodeInfo[]>()
    // Opening has already made a call, which must not count towards the one expected below.
    jest.mocked(apiGetNodesInfo).mockClear().mockReturnValue(reply.promise)
    const loading = dispatch(actionGetNodesInfoFromApi(true))
    await dispatch(actionRemoveNode(state().listDevice[0]!))
    reply.give([])
    await loading
    expect(apiGetNodesInfo).toHaveBeenCalledTimes(1)
    expect([state().listDevice, await readNodes()]).toMatchObject([[{ ProductId: 'b' }], [{ ProductId: 'b' }]])
  })

  // Three entries under two keys make 500 + 500 = 1000; adding up the entries would give 1500.
  test('a node that is listed twice counts once in the total', async () => {
    jest.mocked(apiGetNodesInfo).mockResolvedValue([earning('a'), earning('a'), earning('b')])
    const { state } = await open(virtual('a'), virtual('twin', 'a'), virtual('b'))
    expect(state().nodeRewards).toMatchObject([{ id: QIV_ID, balance: 1000 }])
  })

  test('a node is unread until the service was asked by its key, even if it isn’t named; known rewards stay', async () => {
    const isUnread = () => state().listDevice.map(node => node.IsUnread)
    // Without a key for `b` the reload starts no load, so the test starts it itself.
    const { dispatch, state } = await open(virtual('a'), { ...virtual('b'), keyInfo: {} })
    await dispatch(actionGetNodesInfoFromApi())
    expect(isUnread()).toEqual([false, true])

    const reply = later<NodeInfo[]>()
    jest.mocked(apiGetNodesInfo).mockReturnValue(reply.promise)
    jest.spyOn(NodeRpcService, 'getPublicKeyMining').mockResolvedValue('bls-b')
    const loading = dispatch(actionGetNodesInfoFromApi())
    // The load has to collect the keys it asks about before `b` gets one; otherwise `bls-b` would
    // count as asked.
    await settle()
    await dispatch(actionUpdateVNodeItem(state().listDevice[1]!))
    reply.give([])
    await loading
    expect(isUnread()).toEqual([false, true])
    await dispatch(actionGetNodesInfoFromApi())
    // The empty answer names neither node. `a` keeps its known 500, while `b`, now asked about by
    // its key, gets 0 and so counts as read.
    expect(state().listDevice.map(node => node.Rewards)).toEqual([{ [QIV_ID]: 500 }, { [QIV_ID]: 0 }])

    // With a new key the node is unread again, for the service was not yet asked about that one.
    jest.mocked(NodeRpcService.getPublicKeyMining).mockResolvedValue('bls-other')
    await dispatch(actionUpdateVNodeItem(state().listDevice[1]!))
    expect(isUnread()).toEqual([false, true])
  })

  // The refresh starts from a record that is outdated by the time its key arrives. Both later
  // writes must survive it, and it must not mark its node as loaded in the list that the reload
  // has shown.
  test('a slow refresh neither loses a node added meanwhile nor undoes what a reload has read', async () => {
    const { dispatch, state } = await open(virtual('a'))
    const key = later<string>()
    jest.spyOn(NodeRpcService, 'getPublicKeyMining').mockReturnValue(key.promise)
    const refreshing = dispatch(actionUpdateVNodeItem(state().listDevice[0]!))
    await addNode(virtual('b'))
    await changeNode({ ProductId: 'a' }, node => (node.SelfStakeTx = 'stake'))
    await dispatch(actionReloadNodes())
    key.give('bls-a')
    await refreshing
    expect(await readNodes()).toMatchObject([{ SelfStakeTx: 'stake' }, { ProductId: 'b' }])
    expect(state().loadedNodes).toEqual({})
  })

  // Each row gives the report's age in minutes, then the expected `IsOnline` and host. From 3, a
  // report 3 minutes old raises the count to 5 and brings the LAN address; one 6 minutes old
  // lowers it to 2 and the old address stays.
  test.each([
    ['a fresh report', 3, 5, '10.0.0.2'],
    ['an old report', 6, 2, '10.0.0.1'],
  ])('a device set up over the local network, with %s', async (_name, minutes, IsOnline, Host) => {
    const minerInfo = { validatorKey: 'id', isOnline: 3, ipAddress: '10.0.0.1', PaymentAddress: 'pay-a' }
    const { dispatch, state } = await open({ product_id: 'id', minerInfo })
    state().listDevice[0]!.ValidatorKey = 'id'
    const updatedAt = new Date(Date.now() - minutes * 60_000).toISOString()
    jest.spyOn(NodeService, 'fetchAndSavingInfoNodeStake').mockResolvedValue({})
    jest
      .spyOn(NodeService, 'getLog')
      .mockResolvedValue({ Data: { updatedAt, description: '{"ip":{"lan":"10.0.0.2"}}' } })
    jest.spyOn(NodeService, 'checkVersion').mockResolvedValue('1')
    jest.spyOn(NodeService, 'getLatestVersion').mockResolvedValue('2')
    const update = jest.spyOn(NodeService, 'updateFirmware').mockResolvedValue(null)
    await dispatch(actionUpdateShadeNodeItem('id'))
    expect(await readNodes()).toMatchObject([{ IsOnline, Host, Firmware: '1', PublicKeyMining: 'bls-a' }])
    // The device runs "1" and the latest is "2", so the update is asked for, while the stored
    // record still shows "1".
    expect(update).toHaveBeenCalledWith(state().listDevice[0], '2')
    expect(state().loadedNodes).toEqual({ id: true })
  })
})

describe('withdrawing', () => {
  // A bare spy would call the real method, so the tests chain an answer to it.
  const sending = () => jest.spyOn(accountServices, 'createAndSendWithdrawRewardTx')

  // Three rows share two accounts, hence two sends. The first fails and leaves no id, the second
  // is noted under `pay-b`, and the single toast reports the success.
  test('one failure does not stop the others, and an account pays one fee', async () => {
    const { dispatch, state } = await open(virtual('a'), virtual('b'), virtual('twin', 'b'))
    const send = sending()
      .mockRejectedValueOnce(new Error('No coins.'))
      .mockResolvedValue({ txId: 'tx' } as never)
    await dispatch(actionWithdrawAllNodes())
    expect(send).toHaveBeenCalledTimes(2)
    expect(state()).toMatchObject({ withdrawing: true, withdrawTxs: { 'pay-b': 'tx' } })
    expect(toasts).toEqual([expect.stringMatching(/^info: Withdrawal initiated/)])
  })

  test('nothing is withdrawn while the withdrawals under way are unknown, since they could not be read', async () => {
    // Taken before the spy replaces it, so that reads of the other keys still work.
    const { getItem } = keyValueStore
    jest
      .spyOn(keyValueStore, 'getItem')
      .mockImplementation(key => (key === 'persist:node' ? Promise.reject(new Error('busy')) : getItem(key)))
    const { dispatch } = await open(virtual('a'))
    const send = sending()
    await dispatch(actionWithdrawAllNodes())
    expect([send.mock.calls, toasts]).toEqual([[], [expect.stringContaining('Nothing was sent')]])
  })

  test('a withdrawal that may have been sent is not sent again', async () => {
    const { dispatch, state } = await open(virtual('a'))
    const send = sending().mockRejectedValue(new MaybeSentError('tx'))
    await dispatch(actionWithdrawAllNodes())
    expect(state()).toMatchObject({ withdrawing: true, withdrawTxs: { 'pay-a': 'tx' } })
    // As when the kill came before its id was stored.
    dispatch(actionClearWithdrawTxs())
    // With `withdrawTxs` emptied, only a record kept outside it can hold back a second send.
    await dispatch(actionWithdrawAllNodes())
    expect(send).toHaveBeenCalledTimes(1)
    expect(toasts[0]).toMatch(/may have been sent/)
  })

  test('a withdrawal that waits for its block is not sent again after a restart', async () => {
    jest.spyOn(chainRpcService, 'getTransactionByHash').mockResolvedValue({ isInMempool: true } as never)
    const send = sending().mockResolvedValue({ txId: 'tx' } as never)
    await (await open(virtual('a'))).dispatch(actionWithdrawAllNodes())
    // The new store reads the id from the disk, and its check finds the transaction still in the
    // mempool, so the entry stays.
    const { dispatch, state } = await open(virtual('a'))
    await dispatch(actionWithdrawAllNodes())
    expect([send.mock.calls.length, state().withdrawTxs]).toEqual([1, { 'pay-a': 'tx' }])
  })

  test('a withdrawal that can never be looked up bars the next one for an hour, not for ever', async () => {
    jest.spyOn(chainRpcService, 'getTransactionByHash').mockRejectedValue(new Error('No usable answer'))
    const send = sending().mockResolvedValue({ txId: 'tx' } as never)
    const sentAfter = async (minutes: number) => {
      jest.advanceTimersByTime(minutes * 60_000)
      await (await open(virtual('a'))).dispatch(actionWithdrawAllNodes())
      return send.mock.calls.length
    }
    // The elements run in order, at 0, 50 and 70 minutes on the clock. The first sends, the second
    // is still barred, and the third, past the hour, sends again.
    expect([await sentAfter(0), await sentAfter(50), await sentAfter(20)]).toEqual([1, 1, 2])
  })

  test('a withdrawal is on the disk before it stops counting as in doubt', async () => {
    const { dispatch } = await open(virtual('a'))
    sending().mockResolvedValue({ txId: 'sent-tx' } as never)
    const write = jest.spyOn(memoryStore.entries, 'set')
    await dispatch(actionWithdrawAllNodes())
    // Any write that contains the transaction id is named "id", whatever its key; other writes of
    // the node slice are filtered out below.
    const writes = write.mock.calls.map(([key, text]) => (text.includes('sent-tx') ? 'id' : key))
    // The doubt is noted first and lifted last, so a kill at any point after the first write
    // leaves the doubt or the id on the disk.
    expect(writes.filter(name => name !== 'persist:node')).toEqual([PAYMENTS_IN_DOUBT_KEY, 'id', PAYMENTS_IN_DOUBT_KEY])
  })

  test('rewards that are leaving or wait for their block are neither offered nor withdrawn again', async () => {
    const { dispatch, state } = await open(virtual('a'), virtual('twin', 'a'))
    const answer = later<never>()
    const send = sending().mockReturnValue(answer.promise)
    // Called while the send is unanswered and again once its id is known. It also tries the twin
    // row, which shares the account and so must be barred too.
    const askAgain = async () => {
      expect(isWithdrawable(state().listDevice, state())).toBe(false)
      await dispatch(actionWithdrawAllNodes())
      await dispatch(actionWithdrawNode(state().listDevice[1]!))
    }
    expect(isWithdrawable(state().listDevice, state())).toBe(true)
    const first = dispatch(actionWithdrawNode(state().listDevice[0]!))
    await askAgain()
    answer.give({ txId: 'tx' } as never)
    await first
    await askAgain()
    expect(send).toHaveBeenCalledTimes(1)
    expect(toasts).toEqual([expect.stringMatching(/^info: Withdrawal initiated/)])
  })

  test('the check keeps what is pending, what it can’t look up and what was sent meanwhile', async () => {
    const { dispatch, state } = await open()
    jest.spyOn(chainRpcService, 'getTransactionByHash').mockImplementation(async txId => {
      if (txId === 'unreachable') throw new Error('offline')
      return { isInBlock: txId === 'mined', isInMempool: false, err: txId === 'failed' ? {} : null } as never
    })
    dispatch(updateWithdrawTxs({ a: 'mined', b: 'failed', c: 'pending', d: 'unreachable' }))
    const checking = dispatch(actionCheckWithdrawTxs())
    // Added after the check has begun: writing back the list it started with would lose `e`.
    dispatch(updateWithdrawTxs({ ...state().withdrawTxs, e: 'new' }))
    await checking
    // `a` was mined and `b` failed, so both are settled and dropped; `d` stays because a failed
    // lookup proves nothing.
    expect(Object.keys(state().withdrawTxs)).toEqual(['c', 'd', 'e'])
  })
})
