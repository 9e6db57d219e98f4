/*
 * Switches the wallet to a given account, between two actions that mark the switch as running and
 * as ended. The account already in use gets a toast instead of a switch.
 */
import { ExHandler } from '@/errors/ExHandler'
import { showInfo } from '@/services/toast'
import type { Thunk } from '@/utils/store/state'
import type { MasterKeyAccount } from '../models/MasterKeyModel'
import { actionSwitchAccountFetched, actionSwitchAccountFetching } from '../state/account/accountActions'
import { defaultAccountSelector } from '../state/account/accountSelectors'
import { switchMasterKey } from '../state/master-key/switchMasterKey'

export type SelectableAccount = Pick<
  MasterKeyAccount,
  'AccountName' | 'PaymentAddress' | 'PrivateKey' | 'MasterKeyName'
>

/** Makes an account of any keychain the one in use. */
export const selectAccount =
  ({ AccountName, PrivateKey, MasterKeyName }: SelectableAccount): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    try {
      dispatch(actionSwitchAccountFetching())
      // Two keychains may each have an account of this name.
      if (defaultAccountSelector(getState()).PrivateKey === PrivateKey) {
        showInfo(`Your current account is "${AccountName}"`)
      } else {
        // Takes the keychain's name as well, as the account name alone could fit several.
        await dispatch(switchMasterKey(MasterKeyName, AccountName))
      }
    } catch (error) {
      // The error ends here, so the promise resolves after a failed switch too, and whatever a
      // caller chained to it still runs.
      new ExHandler(error, `Can not switch to account "${AccountName}", please try again.`).showErrorToast()
    } finally {
      dispatch(actionSwitchAccountFetched())
    }
  }
