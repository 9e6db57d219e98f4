import { Validator } from 'chain-sdk'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { currentMasterKeySelector } from '../master-key/masterKeySelectors'
import { switchMasterKey } from '../master-key/switchMasterKey'
import { defaultAccountSelector, getAccountByName, type ListedAccount } from './accountSelectors'

/** Makes another account of the current keychain the one in use. Its balance is always loaded, whatever the flag says. */
export const actionSwitchAccount =
  (accountName: string, _shouldLoadBalance = true): Thunk<Promise<ListedAccount | undefined>> =>
  async (dispatch, getState) => {
    new Validator('actionSwitchAccount-accountName', accountName).required().string()
    const account = getAccountByName(getState())(accountName)
    const key = currentMasterKeySelector(getState())
    if (key && defaultAccountSelector(getState()).name !== account?.name) {
      inBackground(dispatch(switchMasterKey(key.name, accountName)))
    }
    return account
  }
