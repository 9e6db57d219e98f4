import { loadCurves } from 'chain-sdk'
import { authTokenService } from '@/services/authTokenService'
import type { StoredMasterKey } from '@/services/LocalStore'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { uniqueBy } from '@/utils/store/uniqueBy'
import { MasterKeyModel } from '../../models/MasterKeyModel'
import { setMasterKeys } from './masterKeyActions'
import { masterKeysSelector } from './masterKeySelectors'
import { openMasterless } from './openMasterless'
import { latestListWrite, readList } from './storedList'

/**
 * Opens all stored keychains, one after another. One that doesn't open stays in the list without a wallet. Those that
 * are open already stay the same objects: two wallets of one keychain would save over each other's accounts.
 */
export const loadAllMasterKeys = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const curves = loadCurves()
  inBackground(curves)
  const opened: MasterKeyModel[] = []
  const findOpen = (storageName: string) =>
    [...masterKeysSelector(getState()), ...opened].find(key => key.wallet && key.getStorageName() === storageName)

  const open = async (stored: StoredMasterKey): Promise<MasterKeyModel> => {
    const known = findOpen(MasterKeyModel.getStorageName(stored.name))
    if (known) return known
    const key = new MasterKeyModel(stored)
    try {
      await (key.isMasterless ? openMasterless(key) : key.loadWallet())
      opened.push(key)
    } catch (error) {
      // Not this keychain's fault, and each further one would wait as long. The list stays as it was.
      if (authTokenService.isTokenFailure(error)) throw error
      await curves // nor is it when a browser could not fetch the code that every wallet needs
      key.openError = error
    }
    return key
  }

  let keys: MasterKeyModel[]
  let write: number
  do {
    // A list that changed meanwhile is old: put into the store, it would drop a keychain that was just added.
    write = latestListWrite()
    keys = []
    for (const stored of await readList()) {
      if (write !== latestListWrite()) break // a keychain removed meanwhile would be made anew, with another phrase
      keys.push(await open(stored))
    }
  } while (write !== latestListWrite())
  const current = keys.map(key => findOpen(key.getStorageName()) ?? key)
  // After a failed write the stored list names another keychain as active than the one whose accounts are shown.
  const inUse = masterKeysSelector(getState()).find(key => key.isActive && current.includes(key))
  if (inUse) for (const key of current) key.isActive = key === inUse
  dispatch(setMasterKeys(uniqueBy(current, 'name')))
}
