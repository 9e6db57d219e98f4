import { PrivacyVersion } from 'chain-sdk'
import { ExHandler } from '@/errors/ExHandler'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { loadBalance, updateBalances } from '@/screens/coins/state/loadBalance'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { signPublicKeyEncodeSelector } from '@/screens/wallet/state/account/accountSelectors'
import { showSuccess } from '@/services/toast'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { removeHistory } from '../api/bridgeHistoryApi'
import { actionFetch, isHistoryCurrent } from './historyActions'
import type { HistoryViewItem } from './historyTypes'

/** Starts a load of the history, and beside it one of the coin's balance. Their failures show no toast. */
export const actionRefreshHistory =
  (version: number, withBalance: boolean): Thunk =>
  (dispatch, getState) => {
    const { tokenId } = selectedPrivacy(getState())
    // The amounts of both need them.
    inBackground(dispatch(loadMissingLists()))
    if (withBalance && version === PrivacyVersion.ver2 && tokenId) inBackground(dispatch(loadBalance(tokenId)))
    inBackground(dispatch(actionFetch({ version })))
  }

/**
 * The same for a screen that comes to the front: what is on it stays as it is until the answers are there. Only after a
 * payment a sign tells that the list isn't up to date yet.
 */
export const actionUpdateHistory =
  (version: number): Thunk =>
  (dispatch, getState) => {
    const { tokenId } = selectedPrivacy(getState())
    if (version === PrivacyVersion.ver2 && tokenId) inBackground(dispatch(updateBalances([tokenId])))
    inBackground(dispatch(actionFetch({ version, isQuiet: isHistoryCurrent() })))
  }

/** Cancels a shield that waits for its deposit, and tells the user how that went. */
export const actionCancelShield =
  ({ id: historyId, currencyType, decentralized }: HistoryViewItem, version: number): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    try {
      const signPublicKeyEncode = signPublicKeyEncodeSelector(getState())
      if (!(await removeHistory({ historyId, currencyType, decentralized, signPublicKeyEncode }))) return
      showSuccess('Canceled')
      inBackground(dispatch(actionFetch({ version, isChanged: true })))
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }
