/*
 * Removes a master key from the store by name, making sure first that another one is in use, and
 * then reloads keys and accounts in the background.
 */
import { ExHandler } from '@/errors/ExHandler'
import type { Thunk } from '@/utils/state'
import { inBackground } from '../state/inBackground'
import { loadAllMasterKeyAccounts } from './loadAllMasterKeyAccounts'
import { loadAllMasterKeys } from './loadAllMasterKeys'
import { dropMasterKey } from './masterKeyActions'
import { masterKeysSelector } from './masterKeySelectors'
import { switchMasterKey } from './switchMasterKey'

/** Takes a keychain off the phone; another one is in use from then on. Failures are shown. */
export const removeMasterKey =
  (name: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    try {
      const others = masterKeysSelector(getState()).filter(key => key.name !== name)
      // True only if the key to remove is the active one. With A active and B idle, removing B
      // needs no switch, while removing A switches to B first.
      if (!others.some(({ isActive }) => isActive)) {
        const next = others.find(({ isMasterless }) => !isMasterless)
        if (!next) throw new Error('This is your only master key. Add another one before you remove it.')
        // Awaited before the drop, so a switch that rejects goes to the catch and leaves the key
        // in place.
        await dispatch(switchMasterKey(next.name))
      }
      dispatch(dropMasterKey(name))
      inBackground(dispatch(loadAllMasterKeys()), dispatch(loadAllMasterKeyAccounts()))
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }
