/*
 * Builds the actions for the master key reducer, pairing a type from MASTER_KEY_TYPES with its
 * data under `payload`. No creator reads the state or touches the store, because the reducer
 * starts the writes itself. A dispatch therefore returns once the state has changed, and the list
 * may still be on its way to the store.
 */
import type { StoredMasterKey } from '@/services/LocalStore'
import type { Thunk } from '@/utils/store/state'
import type { MasterKeyAccount, MasterKeyModel } from '../../models/MasterKeyModel'
import type { InitialMasterKeys } from './masterKeySlice'
import { MASTER_KEY_TYPES } from './masterKeyTypes'

// Each of these but the loads and flags also writes the stored list.

export const setMasterKeys = (keys: readonly MasterKeyModel[]) => ({ type: MASTER_KEY_TYPES.LOAD_ALL, payload: keys })
export const setFirstMasterKeys = (keys: readonly MasterKeyModel[]) => ({ type: MASTER_KEY_TYPES.INIT, payload: keys })
export const addCreatedMasterKey = (key: MasterKeyModel) => ({ type: MASTER_KEY_TYPES.CREATE, payload: key })
export const addImportedMasterKey = (key: MasterKeyModel) => ({ type: MASTER_KEY_TYPES.IMPORT, payload: key })
/**
 * The reducer marks the key with exactly this name as active and clears the flag on the others, so
 * the name must be one from the list.
 */
export const setActiveMasterKey = (name: string) => ({ type: MASTER_KEY_TYPES.SWITCH, payload: name })
export const dropMasterKey = (name: string) => ({ type: MASTER_KEY_TYPES.REMOVE, payload: name })

export const setMasterKeyAccounts = (accounts: readonly MasterKeyAccount[]) => ({
  type: MASTER_KEY_TYPES.LOAD_ALL_ACCOUNTS,
  payload: accounts,
})
/**
 * The payload is merged over what is there: a left-out `problem` keeps its former value, and only
 * an explicit undefined clears it.
 */
export const setInitialMasterKeys = (
  initial: Partial<InitialMasterKeys> & { masterKeyList: readonly StoredMasterKey[] },
) => ({
  type: MASTER_KEY_TYPES.LOADING_INITIAL,
  payload: initial,
})
export const switchhingMasterKey = (isSwitching: boolean) => ({
  type: MASTER_KEY_TYPES.SWITCHING,
  payload: isSwitching,
})
export const actionLoadingAllMasterKeyAccount = (isLoading: boolean) => ({
  type: MASTER_KEY_TYPES.LOADING_ALL_ACCOUNTS,
  payload: isLoading,
})

/** After a change inside a keychain's record. */
export const updateMasterKey =
  (key: MasterKeyModel): Thunk<Promise<void>> =>
  async dispatch => {
    // The reducer finds the record by name, so the changed key must still have the name it has on
    // the list.
    dispatch({ type: MASTER_KEY_TYPES.UPDATE, payload: key })
  }
