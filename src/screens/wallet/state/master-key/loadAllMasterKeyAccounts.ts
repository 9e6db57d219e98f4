import { ExHandler } from '@/errors/ExHandler'
import { inBackground } from '@/utils/async/inBackground'
import type { RootState, Thunk } from '@/utils/store/state'
import type { MasterKeyModel } from '../../models/MasterKeyModel'
import { actionRequestAirdropNFTForListAccount } from '../firstTickets'
import { actionInit } from '../pushRegistration'
import { actionSyncAccountMasterKey } from '../syncAccounts'
import { actionLoadingAllMasterKeyAccount, setMasterKeyAccounts } from './masterKeyActions'
import { masterlessKeyChainSelector, noMasterLessSelector } from './masterKeySelectors'

/** How long, in ms, the accounts on this phone wait for the service. Whole screens show a spinner meanwhile. */
const PATIENCE = 3000

let lastStarted = 0

const openKeys = (state: RootState): MasterKeyModel[] => {
  const masterless = masterlessKeyChainSelector(state)
  return [...noMasterLessSelector(state), ...(masterless ? [masterless] : [])].filter(({ wallet }) => wallet)
}

/** Lists the accounts of all keychains, with those that other phones added since. */
export const loadAllMasterKeyAccounts = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const run = (lastStarted += 1)
  // Runs overlap, so each lists what the keychains hold at that moment, never what they held when it began.
  const show = () => {
    try {
      dispatch(setMasterKeyAccounts(openKeys(getState()).flatMap(key => key.getAccounts())))
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
    if (run === lastStarted) dispatch(actionLoadingAllMasterKeyAccount(false))
  }

  dispatch(actionLoadingAllMasterKeyAccount(true))
  const timer = setTimeout(show, PATIENCE)
  const keys = openKeys(getState())
  inBackground(dispatch(actionRequestAirdropNFTForListAccount(...keys.map(({ wallet }) => wallet))))
  for (const key of keys) {
    await dispatch(actionSyncAccountMasterKey(key)).catch(error =>
      console.debug('A keychain is listed without the accounts of other phones', error),
    )
  }
  clearTimeout(timer)
  show()
  inBackground(dispatch(actionInit()))
}
