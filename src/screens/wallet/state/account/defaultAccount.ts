/*
 * Changes what goes with the account in use: its name in the store and in storage, the
 * `signPublicKeyEncode` value, and the burner address. The last two are worked out from the
 * current state and reach the store when there is a value to write. Errors caught here become a
 * toast, not a rejection.
 */
import { ExHandler } from '@/errors/ExHandler'
import accountServices from '@/services/wallet/accountServices'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { walletSelector } from '../walletSlice'
import { actionUpdateDefaultAccount } from './accountActions'
import { burnerAddressSelector, defaultAccountSelector, defaultAccountWalletSelector } from './accountSelectors'
import type { AccountEntry } from './accountSlice'
import { ACCOUNT_TYPES } from './accountTypes'
import { watchDefaultAccount } from './watchDefaultAccount'

/** The app starts with this account next time, too. */
export const setDefaultAccount =
  (account: AccountEntry): Thunk<Promise<void>> =>
  async dispatch => {
    try {
      dispatch(actionUpdateDefaultAccount(account))
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
    // Saving isn't awaited, so the promise may resolve before the name is stored.
    inBackground(accountServices.saveDefaultAccountToStorage(accountServices.getAccountName(account)))
  }

/** Shield and unshield requests carry this key. */
export const actionSetSignPublicKeyEncode =
  (given?: AccountEntry): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    try {
      // Taken before the wait, so that an answer arriving after a switch of accounts can be told
      // and dropped below.
      const isStillDefault = watchDefaultAccount(getState)
      const account = given ?? defaultAccountSelector(getState())
      const signPublicKeyEncode = await accountServices.getSignPublicKeyEncode({
        account,
        wallet: walletSelector(getState()),
      })
      if (!signPublicKeyEncode || !isStillDefault()) return
      dispatch({ type: ACCOUNT_TYPES.SET_SIGN_PUBLIC_KEY_ENCODE, signPublicKeyEncode })
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }

/** Once in a run: the address is the same for every account. */
export const actionFetchBurnerAddress = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  try {
    if (burnerAddressSelector(getState())) return
    const account = defaultAccountWalletSelector(getState())
    // The selector gives null without a wallet and `{}` when the wallet lacks the account; neither
    // has a name.
    if (!account?.name) throw new Error('Can not get account wallet!')
    dispatch({ type: ACCOUNT_TYPES.ACTION_GET_BURNER_ADDRESS, payload: account.getBurnerAddress() })
  } catch (error) {
    new ExHandler(error).showErrorToast()
  }
}
