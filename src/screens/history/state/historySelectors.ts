/*
 * Turns the four lists of raw records in the history state into the entries that the screens show.
 * The opened coin's units feed a mapping function for each kind of record, the mapped lists are
 * merged and sorted, and the last selectors add the load flags or filter the result for QIV.
 * Memoization runs through all of these steps, so an entry keeps its identity while its record and
 * the units stay the same.
 */
import { createStructuredSelector } from 'reselect'
import type { SentTx } from 'chain-sdk'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { decimalDigitsSelector } from '@/screens/settings/state/settingSlice'
import { unreportedUnshieldsSelector } from '@/screens/shield/state/unShieldSlice'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { TX_STATUS } from '../models/txStatus'
import { historySelector } from './historySlice'
import type { HistoryViewItem } from './historyTypes'
import { bridgeItem, portalItem, receivedItem, sentItem, type Units } from './viewItems'

/**
 * Picks single fields instead of the whole coin, so that a new balance gives the same units object
 * and nothing below is computed again.
 */
const unitsSelector = createStructuredSelector(
  {
    tokenId: (state: RootState) => selectedPrivacy(state).tokenId,
    symbol: (state: RootState) => selectedPrivacy(state).symbol,
    decimals: (state: RootState) => selectedPrivacy(state).decimals,
    shadeDecimals: (state: RootState) => selectedPrivacy(state).shadeDecimals,
    decimalDigits: decimalDigitsSelector,
  },
  createSelector,
)

/**
 * Every call makes a selector with a cache of its own. New units start an empty cache, since the
 * old texts no longer fit; otherwise a record that is still in the state gets its earlier entry
 * back. The weak keys let the entries of replaced records be collected.
 */
const mapping = <Tx extends object>(toItem: (units: Units, tx: Tx) => HistoryViewItem) =>
  createSelector([unitsSelector], units => {
    const items = new WeakMap<Tx, HistoryViewItem>()
    return (tx: Tx) => {
      if (!items.has(tx)) items.set(tx, toItem(units, tx))
      return items.get(tx)!
    }
  })

/** To the chain an unshield is through with its block, though its coins are still on their way out. */
const notPaidOut = (tx: SentTx): SentTx =>
  tx.status === TX_STATUS.TXSTATUS_SUCCESS ? { ...tx, status: TX_STATUS.PROCESSING, statusStr: 'Processing' } : tx

/** Each gives the function from a record of the chain library to its entry for the opened coin, made once. */
export const mappingTxTransactorSelector = createSelector(
  [mapping(sentItem), unreportedUnshieldsSelector],
  (toItem, unreported) => (tx: SentTx) => toItem(unreported.has(tx.txId) ? notPaidOut(tx) : tx),
)
export const mappingTxReceiverSelector = mapping(receivedItem)
export const mappingTxShadeTokenSelector = mapping(bridgeItem)
export const mappingTxPortalSelector = mapping(portalItem)

/**
 * Runs again when either the list or the mapping function changes, so an unshield report that is
 * added or removed reaches the entries without a new load.
 */
const mapped = <Tx>(list: (state: RootState) => Tx[], map: (state: RootState) => (tx: Tx) => HistoryViewItem) =>
  createSelector([list, map], (txs, toItem) => txs.map(tx => toItem(tx)))

export const historyTransactorSelector = mapped(state => state.history.txsTransactor, mappingTxTransactorSelector)
export const historyReceiverSelector = mapped(state => state.history.txsReceiver, mappingTxReceiverSelector)
export const historyShadeTokenSelector = mapped(state => state.history.txsShadeToken, mappingTxShadeTokenSelector)
export const historyPortalSelector = mapped(state => state.history.txsPortal, mappingTxPortalSelector)

/**
 * `flat` makes a new array, so sorting it in place leaves the memoized lists untouched. Entries
 * without a time count as 0 and go last; equal times keep the order of the lists, sent before
 * received.
 */
const historiesSelector = createSelector(
  [historyTransactorSelector, historyReceiverSelector, historyShadeTokenSelector, historyPortalSelector],
  (...lists) => lists.flat().sort((one, other) => (other.time || 0) - (one.time || 0)),
)

/** The four lists as one, newest first, with what a list needs to know of the load. */
export const historyTxsSelector = createSelector([historySelector, historiesSelector], (history, histories) => ({
  ...history,
  histories,
  isEmpty: histories.length === 0 && (!history.isFetching || history.isQuiet) && history.isFetched,
  loading: history.isFetching && !history.isFetched,
  refreshing: history.isFetching && !history.isQuiet && history.isFetched,
}))

const isResponse = ({ metaData }: HistoryViewItem) => {
  try {
    return !!metaData && CONSTANT_COMMONS.RESPONSE_QIV_TYPES.includes(JSON.parse(metaData).Type)
  } catch {
    // Metadata that can't be read hides nothing: the entry counts as an ordinary one and stays
    // visible.
    return false
  }
}

/** QIV's entries, without the transactions by which the network answers a request. */
export const mainCryptoHistoriesSelector = createSelector([historiesSelector], histories =>
  histories.filter(history => !isResponse(history)),
)
