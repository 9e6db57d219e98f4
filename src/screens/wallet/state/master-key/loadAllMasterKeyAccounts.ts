import { ExHandler } from '@/errors/ExHandler'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import type { MasterKeyAccount } from '../../models/MasterKeyModel'
import { actionInit } from '../pushRegistration'
import { actionRequestAirdropNFTForListAccount } from '../registerAccounts'
import { actionSyncAccountMasterKey } from '../syncAccounts'
import { actionLoadingAllMasterKeyAccount, setMasterKeyAccounts } from './masterKeyActions'
import { masterlessKeyChainSelector, noMasterLessSelector } from './masterKeySelectors'

let lastStarted = 0
let lastShown = 0

/** Lists the accounts of all keychains, with those that other phones added since. */
export const loadAllMasterKeyAccounts = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const run = (lastStarted += 1)
  dispatch(actionLoadingAllMasterKeyAccount(true))
  try {
    const masterless = masterlessKeyChainSelector(getState())
    const keys = [...noMasterLessSelector(getState()), ...(masterless ? [masterless] : [])]
    const accounts: MasterKeyAccount[] = []
    for (const key of keys) {
      try {
        await dispatch(actionSyncAccountMasterKey(key))
        accounts.push(...key.getAccounts())
        if (key.wallet) inBackground(dispatch(actionRequestAirdropNFTForListAccount(key.wallet)))
      } catch (error) {
        console.debug('A keychain is left out of the account list', error)
      }
    }
    // Every change of the accounts starts a run; a slow older one must not bring the old list back.
    if (run > lastShown) {
      lastShown = run
      dispatch(setMasterKeyAccounts(accounts))
    }
  } catch (error) {
    new ExHandler(error).showErrorToast()
  } finally {
    inBackground(dispatch(actionInit()))
    if (run === lastStarted) dispatch(actionLoadingAllMasterKeyAccount(false))
  }
}
