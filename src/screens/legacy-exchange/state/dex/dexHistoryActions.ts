// No screen uses this; see `historyActions.ts` in `../trade/` and `../liquidity/`.

import { currentMasterKeySelector } from '@/screens/wallet/state/master-key/masterKeySelectors'
import { LocalStore } from '@/services/LocalStore'
import { inBackground } from '@/utils/async/inBackground'
import { exchangeMessages } from '@/utils/exchange/exchangeMessages'
import type { Thunk } from '@/utils/store/state'
import { secondsNow, type DexHistory } from '../../models/DexHistory'
import { AddLiquidityHistory, RemoveLiquidityHistory } from '../../models/liquidityHistories'
import { DepositHistory, TradeHistory, WithdrawHistory } from '../../models/transferHistories'
import {
  addHistorySuccess,
  deleteHistorySuccess,
  getHistoriesSuccess,
  getHistoryStatusSuccess,
  setHistoryWriter,
  updateHistorySuccess,
  updatePairsSuccess,
} from './dexSlice'
import { MAX_ERROR_TRIED, NOT_CHANGE_STATUS, RETRY_STATUS, TRANSFER_STATUS } from './dexStatus'
import { checkHistoryStatus, type ContributionState } from './historyStatusCheckers'

// Runs when this module is first imported; until then the slice has no writer and its changes are
// not saved. The reducer doesn't wait for the save.
setHistoryWriter((histories, walletName) => inBackground(LocalStore.saveDexHistory(histories, walletName)))

/**
 * Keyed by the `type` text of a stored record. A class must be constructible without arguments and
 * have a static `load`.
 */
export const historyModelsByType: Readonly<Record<string, (new () => DexHistory) & Pick<typeof DexHistory, 'load'>>> = {
  [exchangeMessages.TRADE]: TradeHistory,
  [exchangeMessages.DEPOSIT]: DepositHistory,
  [exchangeMessages.WITHDRAW]: WithdrawHistory,
  [exchangeMessages.ADD_LIQUIDITY]: AddLiquidityHistory,
  [exchangeMessages.REMOVE_LIQUIDITY]: RemoveLiquidityHistory,
}

/** A record of an unknown type stays as it is, and so is written back. */
const loaded = (stored: DexHistory): DexHistory => {
  const history = historyModelsByType[stored.type]?.load(stored)
  if (!history) return stored
  // An `unsuccessful` or `tap to try again` status is cleared for another check while its count is
  // a number below the limit; without a count it stays. A missing status reads as a text found in
  // neither list.
  const { status = '', errorTried } = stored
  const isTriedAgain = RETRY_STATUS.includes(status) && typeof errorTried === 'number' && errorTried < MAX_ERROR_TRIED
  if (isTriedAgain || !NOT_CHANGE_STATUS.includes(status)) history.status = undefined
  history.errorTried ??= 0
  return history
}

/** Loads the current master key's list. */
const getHistories = (): Thunk<Promise<DexHistory[]>> => async (dispatch, getState) => {
  const storageName = currentMasterKeySelector(getState())?.getStorageName()
  // The strict reader rejects when it fails, so a failed read can be told from an empty list,
  // which still gets its name below and can be written to. A record that throws in `loaded` makes
  // the whole read fail as well.
  const read = async (name: string) => (await LocalStore.strict.getDexHistory<DexHistory>(name)).map(loaded)
  const histories = storageName ? await read(storageName).catch(() => undefined) : undefined
  // A list that couldn't be read gets no name, or the next change would write over the stored records.
  dispatch(getHistoriesSuccess(histories ?? [], histories && storageName))
  return histories ?? []
}

/** The chain may list the two coins in either order. */
const noteReturned = ({ token1, token2 }: AddLiquidityHistory, state: ContributionState) => {
  // When the chain lists the coins the other way round, `TokenID1Str` isn't `token1`, so `token1`
  // takes the second amount and `token2` the first.
  token1.ReturnedAmount = state.TokenID1Str === token1.TokenID ? state.Returned1Amount : state.Returned2Amount
  token2.ReturnedAmount = state.TokenID2Str === token1.TokenID ? state.Returned1Amount : state.Returned2Amount
}

/** Asks the chain, and changes the given record itself. */
const getHistoryStatus =
  <History extends DexHistory>(history: History): Thunk<Promise<History>> =>
  async dispatch => {
    // A text becomes the status, even if it is an error's message. An object comes from the
    // contribution check alone and carries the returned amounts. Undefined leaves the status as it
    // was, though the record is still dispatched.
    const result = await checkHistoryStatus(history)
    if (typeof result === 'string') {
      if (result === TRANSFER_STATUS.UNSUCCESSFUL) history.errorTried = (history.errorTried ?? 0) + 1
      history.updatedAt = secondsNow()
      history.status = result
    } else if (result) {
      noteReturned(history as DexHistory as AddLiquidityHistory, result)
      history.status = TRANSFER_STATUS.SUCCESSFUL
    }
    dispatch(getHistoryStatusSuccess(history))
    return history
  }

/**
 * Wraps a plain action creator as a thunk whose promise gives nothing. The reducer has already run
 * when the promise settles, though the save may not have finished.
 */
const sending =
  <Payload>(creator: (payload: Payload) => { type: string }) =>
  (payload: Payload): Thunk<Promise<void>> =>
  async dispatch =>
    void dispatch(creator(payload))

export const dexHistoryActions = {
  getHistoriesSuccess,
  getHistoryStatusSuccess,
  addHistorySuccess,
  updateHistorySuccess,
  deleteHistorySuccess,
  getHistories,
  getHistoryStatus,
  addHistory: sending(addHistorySuccess),
  updateHistory: sending(updateHistorySuccess),
  deleteHistory: sending(deleteHistorySuccess),
  updatePairs: sending(updatePairsSuccess),
}
