import { Validator, type Wallet } from 'chain-sdk'
import { clearWalletCaches } from '@/services/memoryCache'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { reloadWallet } from '../reloadWallet'
import { setActiveMasterKey, switchhingMasterKey } from './masterKeyActions'

/** Makes a keychain the one in use, and gives the loading of its wallet, which may fail and return to the one before. */
export const startSwitch =
  (masterKeyName: string, accountName?: string): Thunk<Promise<Wallet | undefined>> =>
  dispatch => {
    try {
      new Validator('switchMasterKey-masterKeyName', masterKeyName).required().string()
      new Validator('switchMasterKey-accountName', accountName).string()
      clearWalletCaches()
      dispatch(switchhingMasterKey(true))
      dispatch(setActiveMasterKey(masterKeyName))
      return dispatch(reloadWallet(accountName))
    } finally {
      dispatch(switchhingMasterKey(false))
    }
  }

/**
 * Makes a keychain, and one of its accounts, the one in use. Resolves before its wallet is in the store: until then
 * take the wallet from the current keychain.
 */
export const switchMasterKey =
  (masterKeyName: string, accountName?: string): Thunk<Promise<void>> =>
  async dispatch =>
    inBackground(dispatch(startSwitch(masterKeyName, accountName)))
