/*
 * Checks the history selectors from the outside: raw records go into a real store as a finished
 * load, and the tests compare what the selectors make of them. The helper `loaded` opens a coin
 * first, so that amounts and texts are made in its units, then reads the merged list once. Later
 * dispatches on the same store show what recomputes the entries and what leaves them alone. The
 * tables at the end give a record's raw numbers beside the texts expected on screen.
 */
import { TX_STATUS, TX_TYPE, type TxsHistory } from 'chain-sdk'
import { CONSTANT_KEYS } from '@/constants/keys'
import { ETH_ID, QIV_ID } from '@/constants/tokenIds'
import { setListToken } from '@/screens/coins/state/tokenCreators'
import {
  actionAddStorageDataCentralized,
  actionAddStorageDataDecentralized,
  actionRemoveStorageDataCentralized,
  actionRemoveStorageDataDecentralized,
} from '@/screens/shield/state/unShieldSlice'
import { vaultContracts } from '@/settings'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import { createHistoryStore, portal, received, sent, shield } from '../testing/historyStore'
import { historyDetailFactoriesSelector } from './detailRows'
import { historyTxsSelector, mainCryptoHistoriesSelector } from './historySelectors'
import { actionFetched, actionSetSelectedTx } from './historySlice'
import { keyOfEntry } from './viewItems'

/**
 * The returned `histories` are a snapshot. A test that changes the store afterwards must ask the
 * selector again to see the effect.
 */
const loaded = (lists: Partial<TxsHistory>, tokenId = ETH_ID) => {
  const store = createHistoryStore()
  store.dispatch(setSelectedPrivacy(tokenId))
  store.dispatch(actionFetched(lists))
  return { store, histories: historyTxsSelector(store.getState()).histories }
}

test('the lists become one, newest first, which a new balance leaves alone', () => {
  const { store, histories } = loaded({
    txsReceiver: [received(), received({ txId: 'new', time: 3000 })],
    txsTransactor: [sent()],
    txsShadeToken: [shield({ time: 2000 })],
  })
  // Sent and received entries with the same transaction ID keep different keys, `1-a1` and `2-a1`,
  // because the kind comes first.
  expect(histories.map(keyOfEntry)).toEqual(['2-new', '3-7', '1-a1', '2-a1'])
  store.dispatch(setListToken([{ id: ETH_ID, amount: 5, loading: false }]))
  // `toBe` compares identity: a changed amount is no part of the units, so the memoized array
  // itself must come back and a list on screen has no reason to render again.
  expect(historyTxsSelector(store.getState()).histories).toBe(histories)
})

test('a memo is read only for the entry that is opened', () => {
  const open = jest.fn(() => 'Rent')
  // The getter is enumerable, so a plain spread of the record while the list is built would run it
  // and fail the test.
  const sealed = (txId: string) => Object.defineProperty(received({ txId }), 'memo', { enumerable: true, get: open })
  const { store, histories } = loaded({ txsReceiver: [sealed('1'), sealed('2')] })
  expect(open).not.toHaveBeenCalled()
  store.dispatch(actionSetSelectedTx(histories[1]!))
  // Opening the entry copies it with a spread, which runs the getter once. The state then holds a
  // plain text, so reading it here adds no second call.
  expect([store.getState().history.detail.tx?.memo, open.mock.calls.length]).toEqual(['Rent', 1])
})

test('an unshield is no success before the bridge was told of it', () => {
  const success = { status: TX_STATUS.TXSTATUS_SUCCESS, statusStr: 'Success' }
  // Three sent transactions that are through for the chain. The first two get a stored unshield
  // report below; the last has none and has to stay a success throughout.
  const txsTransactor = [sent({ txId: 'burnt', ...success }), sent({ txId: 'moved', ...success }), sent(success)]
  const { store } = loaded({ txsTransactor })
  const { UNSHIELD_DATA_DECENTRALIZED: burns, UNSHIELD_DATA_CENTRALIZED: transfers } = CONSTANT_KEYS
  const statuses = () => historyTxsSelector(store.getState()).histories.map(({ statusStr }) => statusStr)

  // The two stores name the transaction differently, `burningTxId` here and `txId` for the
  // centralized one, and both have to be found.
  store.dispatch(actionAddStorageDataDecentralized({ keySave: burns, tx: { burningTxId: 'burnt' } as never }))
  store.dispatch(actionAddStorageDataCentralized({ keySave: transfers, tx: { txId: 'moved' } as never }))
  expect(statuses()).toEqual(['Processing', 'Processing', 'Success'])
  store.dispatch(actionRemoveStorageDataDecentralized({ keySave: burns, burningTxId: 'burnt' }))
  store.dispatch(actionRemoveStorageDataCentralized({ keySave: transfers, txId: 'moved' }))
  expect(statuses()).toEqual(['Success', 'Success', 'Success'])
})

// One of the four goes. Text that is no JSON makes the parser throw, and `null` parses but has no
// `Type` to read; both end in the catch and stay in the list.
test('QIV’s list leaves out the network’s answers, and keeps what it can’t read', () => {
  const txsReceiver = ['{"Type":271}', '{"Type":1}', 'no JSON', 'null'].map(metaData => received({ metaData }))
  const { store } = loaded({ txsReceiver }, QIV_ID)
  expect(mainCryptoHistoriesSelector(store.getState())).toHaveLength(3)
})

// Each row gives the fields that differ from the default shield, the opened coin and the expected
// part of the entry. With ETH's nine decimals inside the chain, 3000 becomes 0.000003. The vault
// address is given in upper case to show that letter case doesn't matter when it is recognized.
test.each([
  [{ status: 17, currencyType: 8 }, ETH_ID, { shouldRenderQrShieldingAddress: true, network: '' }],
  [{ status: 17, currencyType: 3 }, QIV_ID, { shouldRenderQrShieldingAddress: false, network: 'ERC20 Ethereum' }],
  [{ expiredAt: undefined, time: 0, quorlanAmount: '0' }, ETH_ID, { expiredAtStr: '', timeStr: '', amountStr: '' }],
  [{ quorlanAmount: '3000' }, ETH_ID, { amountStr: '0.000003' }],
  [{ expiredAt: 5000, decentralized: 2 }, ETH_ID, { expiredAtStr: '' }],
  [{ isShielding: true, address: '0xAb' }, ETH_ID, { shouldRenderQrShieldingAddress: true, address: '0xAb' }],
  [
    { isShielding: true, address: vaultContracts.test2Bsc.toUpperCase() },
    ETH_ID,
    { shouldRenderQrShieldingAddress: false, address: '' },
  ],
])('a shield with %j', (own, tokenId, expected) => {
  expect(loaded({ txsShadeToken: [shield(own)] }, tokenId).histories[0]).toMatchObject(expected)
})

/**
 * The amounts have two scales: 490000000 with nine decimals is 0.49 ETH, while the received 0.5
 * and the fee 0.01 are counted with eighteen. They agree, as 0.5 less 0.01 is 0.49.
 */
const deposit = { quorlanAmount: 490_000_000, receivedAmount: '500000000000000000', tokenFee: '10000000000000000' }
/**
 * 1e9 is 1 ETH and 1e8 is 0.1 QIV. The outside fee of 0 must give no row, which the pattern proves
 * by having the status follow the inchain fee directly.
 */
const unshield = { txType: TX_TYPE.UNSHIELD, isShieldTx: false, quorlanAmount: 1e9, inchainFee: 1e8, outchainFee: 0 }

// The anchors and the commas between rows make the patterns check order and absence as well as
// texts. A memo of `0` still counts as a memo, and a shield's expiry gets no row between time and
// coin here.
test.each<[Partial<TxsHistory>, RegExp]>([
  [{ txsReceiver: [received({ memo: '0' })] }, /^TxID #a1,Receive 1.5 ETH,Status Pending,Time .+,Type Receive,Memo 0$/],
  [
    { txsTransactor: [sent({ receiverAddress: 'bob' })] },
    /Send 1.5 ETH,Fee 0.0000001 QIV,.+,To address bob,Type Send$/,
  ],
  [
    { txsShadeToken: [shield({ ...deposit, expiredAt: 5000 })] },
    /^ID #7,Shield 0.49 ETH,Received funds 0.5 ETH,Shielding fee 0.01 ETH,Status Pending,Time [^,]+,Coin ETH$/,
  ],
  [{ txsShadeToken: [shield(unshield)] }, /^ID #7,Unshield 1 ETH,Inchain fee 0.1 QIV,Status Pending,/],
  [{ txsPortal: [portal({ reqTxID: 'made' })] }, /^Shield 1.5 ETH,.+,Inchain TxID \S+\/tx\/made,Coin ETH$/],
  [
    { txsPortal: [portal({ txType: TX_TYPE.UNSHIELDPORTAL, externalFee: 2e7 })] },
    /^Unshield 1.5 ETH,Outchain fee 0.02 ETH,.+,Inchain TxID \S+\/tx\/a1,Coin ETH$/,
  ],
])('each kind of entry has its own rows and units (%#)', (lists, expected) => {
  const { store, histories } = loaded(lists)
  store.dispatch(actionSetSelectedTx(histories[0]!))
  // Disabled rows stay in the selector's result, so they are taken out before the comparison.
  const rows = historyDetailFactoriesSelector(store.getState()).filter(({ disabled }) => !disabled)
  expect(rows.map(({ label, value }) => `${label} ${value}`).join()).toMatch(expected)
})
