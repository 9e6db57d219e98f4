import { ExHandler } from '@/errors/ExHandler'
import { inBackground } from '@/utils/async/inBackground'
import type { RootState, Thunk } from '@/utils/store/state'
import type { MasterKeyModel } from '../../models/MasterKeyModel'
import { actionRequestAirdropNFTForListAccount } from '../firstTickets'
import { actionInit } from '../pushRegistration'
import { actionSyncAccountMasterKey } from '../syncAccounts'
import { actionLoadingAllMasterKeyAccount, setMasterKeyAccounts } from './masterKeyActions'
import {
  currentMasterKeySelector,
  isLoadingAllMasterKeyAccountSelector,
  listAllMasterKeyAccounts,
  masterlessKeyChainSelector,
  noMasterLessSelector,
} from './masterKeySelectors'

/** How long, in ms, the accounts on this phone wait for the service. Whole screens show a spinner meanwhile. */
const PATIENCE = 3000

let lastStarted = 0
/** When the refresh under way began; 0 while there is none. */
let refreshingSince = 0

const openKeys = (state: RootState): MasterKeyModel[] => {
  const masterless = masterlessKeyChainSelector(state)
  return [...noMasterLessSelector(state), ...(masterless ? [masterless] : [])].filter(({ wallet }) => wallet)
}

/** Runs overlap, so each lists what the keychains hold at that moment, never what they held when it began. */
const listAccounts = (): Thunk<void> => (dispatch, getState) => {
  dispatch(setMasterKeyAccounts(openKeys(getState()).flatMap(key => key.getAccounts())))
}

/** The keychain in use goes first: its accounts are on the screen. */
const syncAll = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const current = currentMasterKeySelector(getState())
  const keys = openKeys(getState()).sort((a, b) => Number(b === current) - Number(a === current))
  for (const key of keys) {
    await dispatch(actionSyncAccountMasterKey(key)).catch(error =>
      console.debug('A keychain is listed without the accounts of other phones', error),
    )
  }
}

/** Lists the accounts of all keychains, with those that other phones added since. */
export const loadAllMasterKeyAccounts = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const run = (lastStarted += 1)
  const show = () => {
    try {
      dispatch(listAccounts())
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
    if (run === lastStarted) dispatch(actionLoadingAllMasterKeyAccount(false))
  }

  dispatch(actionLoadingAllMasterKeyAccount(true))
  const timer = setTimeout(show, PATIENCE)
  const wallets = openKeys(getState()).map(({ wallet }) => wallet)
  inBackground(dispatch(actionRequestAirdropNFTForListAccount(...wallets)))
  await dispatch(syncAll())
  clearTimeout(timer)
  show()
  inBackground(dispatch(actionInit()))
}

/**
 * Adds what other phones made since, for a screen that lists keychains, each time it comes to the front. What is listed
 * stays in use meanwhile: nothing is marked as loading, for which whole screens give way to a spinner.
 */
export const refreshAllMasterKeyAccounts = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const now = Date.now()
  // A service that stays silent must not keep a later visit from asking again.
  if (isLoadingAllMasterKeyAccountSelector(getState()) || Math.abs(now - refreshingSince) < PATIENCE) return
  refreshingSince = now
  await dispatch(syncAll())
  if (refreshingSince === now) refreshingSince = 0
  const held = openKeys(getState()).reduce((count, { noOfKeychains }) => count + noOfKeychains, 0)
  if (held === listAllMasterKeyAccounts(getState()).length) return
  dispatch(listAccounts())
  inBackground(dispatch(actionInit()))
}
