/*
 * Runs the history actions through a store with thunk and through `chunkedStorage`, with the
 * chain's answers faked. The tests put records under the wallet's key, load them back and compare
 * what the models make of them. Two tables trace which statuses survive a load and what a check
 * finds for transactions in various places. Storage and the static `currentWithdraw` outlive a
 * test, so both are reset before each one.
 */
import { applyMiddleware, combineReducers, legacy_createStore } from 'redux'
import { thunk } from 'redux-thunk'
import { chainRpcService } from '@/services/chainRpcService'
import { chunkedStorage } from '@/services/chunkedStorage'
import type { Dispatch } from '@/utils/store/state'
import type { DexHistory } from '../../models/DexHistory'
import { AddLiquidityHistory, RemoveLiquidityHistory } from '../../models/liquidityHistories'
import { DepositHistory, TradeHistory, WithdrawHistory } from '../../models/transferHistories'
import { dexHistoryActions, historyModelsByType } from './dexHistoryActions'
import { legacyDexReducer } from './dexSlice'

const { getHistories, getHistoryStatus, addHistory, deleteHistory } = dexHistoryActions

const KEY = 'alice-dex-histories'
const masterKey = { list: [{ getStorageName: () => 'alice' }] }

let dispatch: Dispatch
beforeEach(async () => {
  const reducer = combineReducers({ dex: legacyDexReducer, masterKey: () => masterKey })
  dispatch = legacy_createStore(reducer, undefined, applyMiddleware(thunk)).dispatch as Dispatch
  jest.spyOn(console, 'debug').mockImplementation()
  await chunkedStorage.removeItem(KEY)
  // A withdrawal left here by an earlier test would turn a later one with the same id, such as
  // `block`, into `processing`.
  WithdrawHistory.currentWithdraw = null
  // A transaction's id says where it stands.
  jest.spyOn(chainRpcService, 'getTransactionByHash').mockImplementation(async txId => {
    // An id other than the four named here, such as `nowhere`, is neither in a block nor in the
    // mempool and has no error, so a check finds nothing to go by.
    if (txId === 'silent') throw new Error('No answer.')
    const err = txId === 'lost' ? { Code: -1, Message: 'Unknown' } : null
    return { isInBlock: txId === 'block', isInMempool: txId === 'mempool', err }
  })
})
afterEach(() => jest.restoreAllMocks())

const USDT = { id: 'usdt', symbol: 'USDT', shadeDecimals: 6 }
const BTC = { id: 'btc', symbol: 'BTC', shadeDecimals: 9 }
const account = { name: 'name', AccountName: 'AccountName', PaymentAddress: '12S' }
const deposit = (txId: string) => new DepositHistory({ txId, lockTime: 5 }, USDT, 1_500_000, 100, 'QIV', account)
const contribution = () =>
  new AddLiquidityHistory(
    { txId: 'block' },
    'pair',
    { TokenID: 'usdt', TokenSymbol: 'USDT', TokenAmount: 2_000_000, ShadeDecimals: 6 },
    { TokenID: 'btc', TokenSymbol: 'BTC', TokenAmount: 50 },
    100,
    100,
    account,
  )

test('records of every kind come back from the store as they went in, beside one of an unknown kind', async () => {
  const foreign = { txId: 'x', type: 'airdrop', status: 'pending' }
  await chunkedStorage.setItem(KEY, JSON.stringify([foreign]))
  // The list must be loaded first, for the slice writes nothing until it has a storage name.
  await dispatch(getHistories())
  const removed = { TokenAmount: 7, TokenSymbol: 'BTC' }
  const records = [
    new TradeHistory({ txId: 'a' }, USDT, BTC, 2_500_000, 1000, 100, 'USDT', 0, 900),
    deposit('b'),
    new WithdrawHistory({ txId: 'c' }, USDT, 500_000, 100, 'QIV', account),
    contribution(),
    new RemoveLiquidityHistory({ txId: 'd' }, 1, removed, removed, 100, account),
  ]
  // `gone` is added twice, and the single delete below removes both, since it matches by `txId`.
  for (const record of [...records, deposit('gone'), deposit('gone')]) await dispatch(addHistory(record))
  await dispatch(deleteHistory(deposit('gone')))

  const [first, ...rest] = await dispatch(getHistories())
  expect(first).toEqual(foreign)
  expect(rest.map(({ shortDescription }) => shortDescription)).toEqual([
    '2.5 USDT to 0.000001 BTC',
    '1.5 USDT from name',
    '0.5 USDT to AccountName',
    '2 USDT 50 BTC',
    '7 BTC 7 BTC',
  ])
  expect(rest.slice(0, 2)).toMatchObject([{ networkFee: '0.0001' }, { networkFee: '0.0000001' }])
  expect(WithdrawHistory.currentWithdraw).toBe(records[2])
})

// With a limit of 10, nine failures still clear `unsuccessful` and ten keep it. A missing count
// also keeps a retry status, and `No answer.` is cleared because an error's message is no final
// status.
test.each([
  ['unsuccessful', 9, undefined],
  ['unsuccessful', 10, 'unsuccessful'],
  ['tap to try again', undefined, 'tap to try again'],
  ['refunded', 0, 'refunded'],
  ['pending', 0, undefined],
  ['No answer.', 0, undefined],
])('stored as "%s" after %s failed checks, it loads as %s', async (status, errorTried, expected) => {
  await chunkedStorage.setItem(KEY, JSON.stringify([{ type: 'trade', lockTime: 8, status, errorTried }]))
  expect(await dispatch(getHistories())).toMatchObject([
    { status: expected, errorTried: errorTried ?? 0, updatedAt: 8 },
  ])
})

test('nothing is written before a list was read, nor over one that could not be', async () => {
  await chunkedStorage.setItem(KEY, '[{"type":"trade"}]')
  const written = jest.spyOn(chunkedStorage, 'setItem')
  await dispatch(addHistory(deposit('a')))
  await dispatch(getHistories())
  // This failed read must take away the name that the load before it gave, or adding `b` would
  // write.
  jest.spyOn(chunkedStorage, 'getItem').mockRejectedValueOnce(new Error('The disk is busy.'))
  expect(await dispatch(getHistories())).toEqual([])
  await dispatch(addHistory(deposit('b')))
  expect(written).not.toHaveBeenCalled()
})

// The fields say where a record's transactions stand, by the ids faked above. A `cancelTx` is
// looked at in place of the first transaction, so a lost contribution whose cancel is in a block
// counts as `canceled`.
test.each<[string, object, string | undefined]>([
  ['trade', { txId: 'mempool' }, 'pending'],
  ['trade', { txId: 'block' }, 'refunded'],
  ['trade', { txId: 'silent' }, 'No answer.'],
  ['deposit', { txId: 'block' }, 'successful'],
  ['deposit', { txId: 'nowhere' }, undefined],
  ['withdraw', { txId: 'mempool' }, 'tap to try again'],
  ['withdraw', { txId: 'lost' }, 'unsuccessful'],
  ['withdraw', { txId: 'block', txId2: 'lost' }, 'tap to try again'],
  ['withdraw', { txId: 'block', txId2: 'block' }, 'successful'],
  ['add liquidity', { txId: 'lost', cancelTx: 'block' }, 'canceled'],
  ['add liquidity', { txId: 'block', cancelTx: 'lost' }, 'tap to try again'],
  ['add liquidity', { txId: 'block' }, 'tap to try again'],
  ['add liquidity', { txId: 'block', txId2: 'mempool' }, 'pending'],
  ['remove liquidity', { txId: 'block' }, 'unsuccessful'],
])('%s %j is %s', async (type, fields, status) => {
  // State 2 is `refunded` for a trade but `unsuccessful` for a removal, so one number serves both
  // rows.
  jest.spyOn(chainRpcService, 'getSDXTradeStatus').mockResolvedValue({ state: 2 })
  jest.spyOn(chainRpcService, 'getSDXWithdrawalStatus').mockResolvedValue({ state: 2 })
  // Starting from 3 shows that the count rises to 4 for `unsuccessful` and stays put for the other
  // results.
  const history: DexHistory = historyModelsByType[type]!.load({ type, errorTried: 3, ...fields })
  await dispatch(getHistoryStatus(history))
  expect([history.status, history.errorTried]).toEqual([status, status === 'unsuccessful' ? 4 : 3])
})

test('the withdrawal that this run began is still being processed', async () => {
  // Its first transaction is in a block and there is no second, which would give `tap to try
  // again` if the constructor hadn't set `currentWithdraw`.
  const history = new WithdrawHistory({ txId: 'block' }, USDT, 1, 100, 'QIV', account)
  expect((await dispatch(getHistoryStatus(history))).status).toBe('processing')
})

test('what came back of a contribution is stored with the right coin', async () => {
  // The chain lists BTC first and the record USDT first. The 20 returned belong to BTC, so 50 - 20
  // leaves 30, and USDT keeps its 2_000_000. Status 4 says that a part came back.
  const state = { Status: 4, TokenID1Str: 'btc', TokenID2Str: 'usdt', Returned1Amount: 20, Returned2Amount: 0 }
  jest.spyOn(chainRpcService, 'getSDXContributionStatus').mockResolvedValue(state)
  const history = contribution()
  await dispatch(getHistories())
  await dispatch(addHistory(history))
  // Without a second transaction the check would end before it asks for the contribution.
  history.updateTx2({ txId: 'block' })
  await dispatch(getHistoryStatus(history))
  expect(await dispatch(getHistories())).toMatchObject([
    { status: 'successful', token1: { ContributedAmount: 2_000_000 }, token2: { ContributedAmount: 30 } },
  ])
})
