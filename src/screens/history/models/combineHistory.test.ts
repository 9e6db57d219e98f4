/*
 * Checks how stored transactions, received ones and bridge requests merge into one history without
 * showing an event twice. Small builders fill in defaults, and each table row overrides just the
 * fields that its case is about. Requests go through the real parser, so its derived flags are
 * tested as well.
 */
import type { StoredTx } from 'chain-sdk'
import type { ReceiveHistoryRow } from '@/screens/coins/models/historyEntry'
import { BridgeHistoryModel, type BridgeHistoryRow } from './BridgeHistoryModel'
import { combineHistory, mergeReceiveAndLocalHistory } from './combineHistory'

/**
 * The defaults matter to the sums below: amount 1000, native fee 7, and a time of 2000 for the
 * ordering test.
 */
const stored = (own: Partial<StoredTx>) =>
  ({ txID: 'X', time: 2000, status: 2, amountShadeToken: 1000, feeNativeToken: 7, ...own }) as StoredTx
const received = (own: Partial<ReceiveHistoryRow>) =>
  ({ id: 'R', txID: 'R', isHistoryReceived: true, ...own }) as ReceiveHistoryRow
const request = (own: BridgeHistoryRow) => BridgeHistoryModel.parsePrivateTokenFromApi({ ID: 1, ...own })

// Each type names its request in a different field, and a minted token without metadata shares the
// request's own ID. Type 92 isn't among the answers, so both entries stay and the count is 2.
test.each<[Partial<ReceiveHistoryRow>, number]>([
  [{ metaData: { Type: 45, TxRequest: 'X' } }, 1],
  [{ metaData: { Type: 94, RequestedTxID: 'X' } }, 1],
  [{ txID: 'X', isMintedToken: true }, 1],
  [{ metaData: { Type: 92, RequestedTxID: 'X' } }, 2],
])('a request gives way to its answer %j', (answer, count) => {
  const merged = mergeReceiveAndLocalHistory({ localHistory: [stored({})], receiveHistory: [received(answer)] })
  expect(merged).toHaveLength(count)
})

// With a fee of 100 in the token, 5000 becomes 4900. While the transaction is pending or the
// bridge has no amount, its own 1000 less 100 and the bridge's 50 gives 850. A fee of 9000 stops
// at 0. Burn type 240 leaves the amount alone and reports the fee separately.
test.each<[Partial<StoredTx>, number, object]>([
  [{ metaData: { Type: 240 }, feeShadeToken: 100 }, 5000, { amount: 5000, burnTokenFee: 100, burnPrivacyFee: 0 }],
  [{ metaData: { Type: 240 } }, 5000, { burnTokenFee: 0, burnPrivacyFee: 7 }],
  [{ feeShadeToken: 100 }, 5000, { amount: 4900 }],
  [{}, 5000, { amount: 5000 }],
  [{ feeShadeToken: 100, status: 0 }, 5000, { amount: 850 }],
  [{ feeShadeToken: 100 }, 0, { amount: 850 }],
  [{ feeShadeToken: 9000 }, 5000, { amount: 0 }],
])('the transaction %j is folded into its unshield of %d', (tx, QuorlanAmount, expected) => {
  const historiesFromApi = [request({ QuorlanTxToPayOutsideChainFee: 'X', QuorlanAmount, OutChainTokenFee: 50 })]
  expect(combineHistory({ histories: [stored(tx)], historiesFromApi })).toMatchObject([
    { id: 1, isUnshieldTx: true, ...expected },
  ])
})

test('what a shield brought shows once, the newest first and unreadable times last', () => {
  // The shielded entry names the request's transaction and is dropped. The timeless one has the
  // same type but names none, so it stays, and its unreadable time puts it last.
  const histories = [
    received({ id: 'timeless', time: 'soon', metaData: { Type: 81 } }),
    received({ id: 'shielded', metaData: { Type: 81, RequestedTxID: 'deposit' } }),
    stored({}),
  ]
  // A time of 1000 is older than the stored transaction's 2000, so the request comes second.
  const historiesFromApi = [request({ QuorlanTx: 'deposit', CreatedAt: new Date(1000).toISOString() })]
  expect(combineHistory({ histories, historiesFromApi }).map(({ id }) => id)).toEqual(['X', 1, 'timeless'])
})

// Starting from a centralized shield, status 3, another bridge or an unshield each turns both
// flags off.
test.each<[BridgeHistoryRow, boolean, boolean]>([
  [{ Status: 16 }, true, true],
  [{ Status: 0 }, true, false],
  [{ Status: 3 }, false, false],
  [{ Status: 16, Decentralized: 2 }, false, false],
  [{ Status: 16, AddressType: 2 }, false, false],
])('a request with %j can be cancelled: %s, resumed: %s', (own, cancelable, canRetryExpiredDeposit) => {
  expect(request({ AddressType: 1, Decentralized: 0, ...own })).toMatchObject({ cancelable, canRetryExpiredDeposit })
})
