// No screen uses this; see `historyActions.ts`.

import uniqBy from 'lodash/uniqBy'
import { ConfirmedTx } from 'chain-sdk'
import { CONSTANT_COMMONS } from '@/constants/commons'
import type { HistoryEntry, ReceiveHistoryRow } from '@/screens/coins/models/historyEntry'
import { selectedPrivacy, selectedPrivacyByFollowedSelector, type MaybeCoin } from '@/screens/coins/state/coinLookup'
import {
  actionFetchedHistory,
  actionFetchedReceiveHistory,
  actionFetchFailHistory,
  actionFetchFailReceiveHistory,
  actionFetchingHistory,
  actionFetchingReceiveHistory,
} from '@/screens/coins/state/tokenCreators'
import { MAX_LIMIT_RECEIVE_HISTORY_ITEM } from '@/screens/coins/state/tokenState'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { watchDefaultAccount } from '@/screens/wallet/state/account/watchDefaultAccount'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { chainRpcService } from '@/services/chainRpcService'
import { accountServices } from '@/services/wallet/accountServices'
import type { RootState, Thunk } from '@/utils/store/state'
import { combineHistory, mergeReceiveAndLocalHistory } from '../models/combineHistory'
import { normalizeData } from '../models/normalizeHistory'
import { getHistoryFromApi, loadAccountHistory, loadTokenHistory } from './historySources'
import { getTypeHistoryReceive, handleFilterHistoryReceiveByTokenId } from './receivedTransactions'

/** A load that brought fewer new rows than this has little left to show. */
const FEW_NEW_ROWS = 5

/**
 * Number() turns a missing amount into NaN, which is falsy just like 0, so "12" passes while "0"
 * and undefined are dropped.
 */
const isReceipt = ({ type, amount }: ReceiveHistoryRow) =>
  type === CONSTANT_COMMONS.HISTORY.TYPE.RECEIVE && !!Number(amount)

/** Tells, when the work is done, whether the coin that it was for is still open. */
const watchCoin = (getState: () => RootState) => {
  // The id is read when the watch is made, so call this before the first await; made later, it
  // would compare the newly opened coin with itself.
  const { tokenID } = getState().selectedPrivacy
  return () => getState().selectedPrivacy.tokenID === tokenID
}

/** One page of the transactions that brought the coin to the default account. */
const fetchPage = async (state: RootState, coin: MaybeCoin, Skip: number, Limit: number) => {
  // Account, wallet and coin all come from the caller's one snapshot, so a switch of account
  // between the two awaits cannot mix one account's history with another's spent coins.
  const account = defaultAccountSelector(state)
  // The caller has to rule out a coin without an id first, as actionFetchReceiveHistory does.
  const tokenId = coin.tokenId!
  const { PaymentAddress = '', ReadonlyKey = '' } = account
  const query = { PaymentAddress, ReadonlyKey, Limit, Skip, TokenID: tokenId }
  // A null or undefined answer counts as an empty page, whereas a rejected call fails the whole
  // page.
  const histories = (await chainRpcService.getReceiveHistoryByRPC(query)) ?? []
  const spentCoins = await accountServices.getListAccountSpentCoins(account, walletSelector(state), tokenId)
  // The spread comes first so that the fields set here win over any of the same name in the node's
  // record. The type depends on the spent coins, which is why they are fetched before the rows are
  // built.
  const rows = handleFilterHistoryReceiveByTokenId({ tokenId, histories }).map((item): ReceiveHistoryRow => ({
    ...item,
    id: item.txID,
    quorlanTxID: item.txID,
    type: getTypeHistoryReceive({ spentCoins, serialNumbers: item.serialNumbers }),
    shadeDecimals: coin.shadeDecimals,
    decimals: coin.decimals,
    symbol: coin.externalSymbol || coin.symbol,
    status: ConfirmedTx,
    isHistoryReceived: true,
  }))
  // The node's raw answer is measured, not the filtered rows: a page can hold few rows of this
  // coin though more pages follow. With a Limit of 20, 12 records give true and 20 give false.
  return { rows, oversize: histories.length > 0 && histories.length < Limit }
}

/** Loads the next page of received transactions of the opened coin, or the first ones anew. */
export const actionFetchReceiveHistory =
  (refreshing = false): Thunk<Promise<readonly ReceiveHistoryRow[]>> =>
  async (dispatch, getState) => {
    // Page, limit and rows are taken from this snapshot for the whole run, so the later steps work
    // with the list as it was before the request.
    const state = getState()
    const coin = selectedPrivacy(state)
    const { isFetching, oversize: isAtEnd, page, limit, data } = state.token.receiveHistory
    // A refresh may run past the known end, but not during another fetch. The caller then gets a
    // copy of the rows already held, so merging them into the history still works.
    if (isFetching || (isAtEnd && !refreshing) || !coin.tokenId) return [...data]
    const isStillOpen = watchCoin(getState)
    const isStillDefault = watchDefaultAccount(getState)
    try {
      await dispatch(actionFetchingReceiveHistory({ refreshing }))
      // A refresh after paging asks for one large page from the start instead of repeating each
      // page. Otherwise, with a limit of 20, page 2 skips 40 records.
      const pageLimit = refreshing && page > 0 ? MAX_LIMIT_RECEIVE_HISTORY_ITEM : limit
      const { rows, oversize } = await fetchPage(state, coin, refreshing ? 0 : page * limit, pageLimit)
      // uniqBy keeps the first row of each id, so the order decides which wins: on a refresh the
      // fresh rows replace the held ones, and on paging the held ones stay. Filtering comes last
      // and so covers both parts.
      const joined = uniqBy(refreshing ? [...rows, ...data] : [...data, ...rows], ({ id }) => id).filter(isReceipt)
      // A refresh sets the next page back to 1, however many were loaded before; rows that later
      // pages bring again fall to uniqBy. With 20 rows held, 23 after joining is below 20 + 5, so
      // notEnoughData is true.
      const loaded = {
        nextPage: (refreshing ? 0 : page) + 1,
        data: joined,
        oversize,
        refreshing,
        notEnoughData: joined.length < data.length + FEW_NEW_ROWS,
      }
      // For another coin nothing is dispatched, as the state now belongs to that one. For another
      // account the failure is dispatched in place of the rows, which keeps them out of its list.
      if (isStillOpen())
        dispatch(isStillDefault() ? actionFetchedReceiveHistory(loaded) : actionFetchFailReceiveHistory())
      return joined
    } catch {
      // The error stops here, so a failed page doesn't reject the Promise.all of the callers
      // below: they go on with an empty list and still show the local history.
      if (isStillOpen()) dispatch(actionFetchFailReceiveHistory())
      return []
    }
  }

/**
 * Shared frame of both history loads: it marks the start, runs `load`, and stores the result only
 * if coin and account are unchanged. Unlike the receive history, it passes errors on to whoever
 * dispatched it.
 */
const fetchHistory =
  (refreshing: boolean, load: () => Promise<readonly HistoryEntry[]>): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isStillOpen = watchCoin(getState)
    const isStillDefault = watchDefaultAccount(getState)
    try {
      await dispatch(actionFetchingHistory({ refreshing }))
      const histories = await load()
      if (isStillOpen()) dispatch(isStillDefault() ? actionFetchedHistory(histories) : actionFetchFailHistory())
    } catch (error) {
      if (isStillOpen()) dispatch(actionFetchFailHistory())
      throw error
    }
  }

/** Loads the history of the opened coin, which the account must follow. */
export const actionFetchHistoryToken =
  (refreshing = false): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const state = getState()
    const coin = selectedPrivacy(state)
    // `coin` stays fixed from here on, so the units given to combineHistory are those of the coin
    // the load began with.
    if (state.token.history.isFetching || !selectedPrivacyByFollowedSelector(state)?.id || !coin.tokenId) return
    const load = async () => {
      // An empty list is still dispatched as a fetched history, so the load ends normally for a
      // coin that is no token.
      if (!coin.isToken) return []
      // The three sources run side by side. A failure of the local or API source fails the whole
      // load, while the receive history turns its own into an empty list.
      const [localHistory, historiesFromApi, receiveHistory] = await Promise.all([
        dispatch(loadTokenHistory()),
        dispatch(getHistoryFromApi()),
        dispatch(actionFetchReceiveHistory(refreshing)),
      ])
      const histories = mergeReceiveAndLocalHistory({ localHistory, receiveHistory })
      const { symbol, externalSymbol, decimals, shadeDecimals } = coin
      return combineHistory({
        histories,
        historiesFromApi,
        symbol,
        externalSymbol,
        decimals,
        shadeDecimals,
      })
    }
    await dispatch(fetchHistory(refreshing, load))
  }

/** The same for QIV. */
export const actionFetchHistoryMainCrypto =
  (refreshing = false): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const state = getState()
    const coin = selectedPrivacy(state)
    if (state.token.history.isFetching || !coin.tokenId || !coin.isMainCrypto) return
    const load = async () => {
      // There is no API source here, and the merged rows go through normalizeData instead of
      // combineHistory.
      const [localHistory, receiveHistory] = await Promise.all([
        dispatch(loadAccountHistory()),
        dispatch(actionFetchReceiveHistory(refreshing)),
      ])
      const histories = mergeReceiveAndLocalHistory({ localHistory, receiveHistory })
      return normalizeData(histories, coin.decimals, coin.shadeDecimals)
    }
    await dispatch(fetchHistory(refreshing, load))
  }
