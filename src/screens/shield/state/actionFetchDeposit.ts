/*
 * Asks the account's wallet whether a coin belongs to the portal, then dispatches the matching
 * loader.
 */
import { getDefaultAccountWalletSelector } from '@/screens/coins/state/coinLists'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import type { Thunk } from '@/utils/store/state'
import { actionFetch } from './bridgeDeposit'
import { actionPortalFetch } from './portalDeposit'
import { watchOpening } from './shieldOpening'
import { actionFetchFail, shieldSelector } from './shieldSlice'

/** Loads the default account's deposit address for a coin, from the portal or the bridge, whichever takes the coin. */
export const actionFetchDeposit =
  (selectedPrivacy: MaybeCoin): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { tokenId = '' } = selectedPrivacy
    const account = defaultAccountSelector(getState())
    // Taken before the first await, so that it stands for the screen that asked and not for one
    // opened during the check.
    const isOpen = watchOpening()
    let load: Thunk<Promise<void>>
    try {
      const accountWallet = getDefaultAccountWalletSelector(getState())
      if (!accountWallet.name) throw new Error('Can not get account wallet!')
      load = (await accountWallet.handleCheckIsPortalToken({ tokenID: tokenId }))
        ? actionPortalFetch({ tokenID: tokenId, selectedPrivacy, account, accountWallet })
        : actionFetch({ tokenId, selectedPrivacy, account })
    } catch (error) {
      // Covers failures before a loader runs. It leaves the state alone if the screen has gone or
      // another load is under way.
      if (isOpen() && !shieldSelector(getState()).isFetching) dispatch(actionFetchFail())
      throw error
    }
    // Outside the `try`, because the bridge loader stores its own failure and a second dispatch
    // would repeat it.
    if (isOpen()) await dispatch(load)
  }
