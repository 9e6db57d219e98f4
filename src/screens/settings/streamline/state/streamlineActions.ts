import { PrivacyVersion, type SdkError } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { ErrorCode } from '@/errors/ErrorCode'
import { ExHandler } from '@/errors/ExHandler'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { tokensFollowedSelector } from '@/screens/coins/state/tokenSelectors'
import { switchAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { holdRestart } from '@/services/restartHold'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { streamlineSelector } from './streamlineSelectors'
import {
  actionFetched,
  actionFetchedAllTxs,
  actionFetchedUTXO,
  actionFetching,
  actionFetchingUTXO,
  actionFetchUTXOFailed,
  actionTogglePending,
} from './streamlineSlice'
import { accountWalletOf, addressOf } from './unspentCoins'

/** Counts the spendable UTXOs of QIV and the followed coins, and loads their names if missing. Never rejects. */
export const actionConditionConsolidate =
  ({ version = PrivacyVersion.ver2 }: { version?: number } = {}): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const state = getState()
    if (switchAccountSelector(state)) return
    inBackground(dispatch(loadMissingLists()))
    dispatch(actionFetchingUTXO(true))
    try {
      const accountWallet = accountWalletOf(state)
      const address = accountWallet.getPaymentAddress()
      const tokenIDs = new Set([QIV_ID, ...tokensFollowedSelector(state).map(({ id }) => id)])
      await accountWallet.getCoinsInMempoolCached()
      const entries = await Promise.all(
        [...tokenIDs].map(async tokenID => ({
          tokenID,
          address,
          unspentCoins: await accountWallet.getUnspentCoinsExcludeSpendingCoins({ tokenID, version }),
        })),
      )
      // Before the check counts as ended, so that nothing takes the old counts for its result.
      if (addressOf(getState()) === address) dispatch(actionFetchedUTXO(entries))
    } catch {
      // The counts of the last check stay.
      if (addressOf(getState()) === addressOf(state)) dispatch(actionFetchUTXOFailed(addressOf(state)))
    } finally {
      dispatch(actionFetchingUTXO(false))
    }
  }

const showFailure = (error: unknown) => {
  const { code, stackTraceCode } = (error ?? {}) as Partial<SdkError>
  if (code === ErrorCode.web_js_can_not_created_tx && !stackTraceCode)
    new ExHandler('Something’s not quite right. Please try again later.').showErrorToast()
  else new ExHandler(error).showErrorToast(true)
}

/**
 * Consolidates the selected coin. Never rejects. It needs no `payOnce`: coins whose transaction is in doubt stay
 * taken, also across a restart, so another try pays only for the others.
 */
export const actionFetchStreamline = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const state = getState()
  const tokenID = selectedPrivacy(state).tokenId
  if (streamlineSelector(state).isFetching || !tokenID) return
  dispatch(actionFetching())
  try {
    const accountWallet = accountWalletOf(state)
    const address = accountWallet.getPaymentAddress()
    const request = { transfer: { tokenID }, extra: { version: PrivacyVersion.ver2 } }
    const sent = await holdRestart(() => accountWallet.consolidate(request))
    dispatch(actionFetched({ address, utxos: sent.map(({ txId }) => txId), tokenID }))
    // It is no outcome of what the screen shows by now.
    if (addressOf(getState()) !== address || selectedPrivacy(getState()).tokenId !== tokenID)
      dispatch(actionTogglePending(false))
  } catch (error) {
    showFailure(error)
  } finally {
    dispatch(actionFetchedAllTxs())
  }
}
