import { ExHandler } from '@/errors/ExHandler'
import accountServices from '@/services/wallet/accountServices'
import type { RootState, Thunk } from '@/utils/store/state'
import { loadWallet } from '../reloadWallet'
import { loadAllMasterKeys } from './loadAllMasterKeys'
import { setActiveMasterKey } from './masterKeyActions'
import { currentMasterKeySelector, masterKeysSelector } from './masterKeySelectors'

/** There are keychains, but none can be used: the user may try again, or import one by its recovery phrase. */
export const noKeychainOpensSelector = (state: RootState): boolean => {
  const keys = masterKeysSelector(state)
  return keys.length > 0 && keys.every(({ noOfKeychains }) => !noOfKeychains)
}

/**
 * Opens the keychains at start, and puts the account that was in use last into the store. When its keychain can't be
 * used, the first that can takes its place, and the user is told. Rejects when none can.
 */
export const actionLoadDefaultWallet = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  await dispatch(loadAllMasterKeys())
  const keys = masterKeysSelector(getState())
  const active = currentMasterKeySelector(getState())
  const usable = active?.noOfKeychains ? active : keys.find(({ noOfKeychains }) => noOfKeychains)
  if (!active || !usable) {
    throw (
      active?.openError ??
      keys.find(({ openError }) => openError)?.openError ??
      new Error('Your keychains hold no accounts.')
    )
  }
  if (usable !== active) {
    dispatch(setActiveMasterKey(usable.name))
    const problem = active.wallet ? 'has no accounts' : 'could not be opened'
    new ExHandler(`"${active.name}" ${problem}. "${usable.name}" is in use instead.`).showErrorToast()
  }
  await dispatch(loadWallet(await accountServices.getDefaultAccountName()))
}
