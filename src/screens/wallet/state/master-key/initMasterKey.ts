import { isStored } from 'chain-sdk'
import { chunkedStorage } from '@/services/chunkedStorage'
import { LocalStore } from '@/services/LocalStore'
import { storeWalletAccountIdsOnAPI } from '@/services/wallet/accountBackup'
import { walletManager } from '@/services/wallet/walletManager'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { MasterKeyModel, MASTERLESS } from '../../models/MasterKeyModel'
import { actionRequestAirdropNFTForListAccount } from '../firstTickets'
import { actionSubmitOTAKeyForListAccount } from '../registerAccounts'
import { reloadWallet } from '../reloadWallet'
import { syncServerAccounts } from '../syncAccounts'
import { setActiveMasterKey, setFirstMasterKeys } from './masterKeyActions'
import { makeMasterKey, type NewMasterKey } from './newMasterKey'
import { oneAtATime } from './oneAtATime'
import { refuseTakenName } from './refuseTakenName'
import { setAside } from './setAside'
import { readList, storeList } from './storedList'

/** The single wallet of installations that predate keychains. It stays in storage. */
const OLD_WALLET = 'Wallet'

/** What an old installation has becomes the masterless keychain, unless there is one from an earlier first run. */
const takeOverOldInstallation = async (storageName: string): Promise<void> => {
  const oldWallet = await chunkedStorage.getItem(OLD_WALLET)
  if (oldWallet && !(await isStored(chunkedStorage, storageName))) {
    await chunkedStorage.setItem(storageName, oldWallet)
  }
  // A damaged history is none: it must not keep the user from a first keychain.
  const oldHistory = await LocalStore.getOldDexHistory().catch(() => [])
  if (oldHistory.length && !(await LocalStore.getDexHistory(storageName).catch(() => [])).length) {
    await LocalStore.saveDexHistory(oldHistory, storageName)
  }
}

const firstMasterless = async (): Promise<MasterKeyModel> => {
  const key = new MasterKeyModel({ name: MASTERLESS })
  await takeOverOldInstallation(key.getStorageName())
  try {
    await key.loadWallet()
  } catch (error) {
    // Anything but a wallet of another key, or none, may pass: no connection, for instance.
    if (walletManager.openFailureOf(error) === 'other') throw error
    await setAside(key.getStorageName())
    await key.makeMasterless()
  }
  await walletManager.saveWallet(key.wallet!) // an old wallet was locked with another key
  return key
}

/** The stored list comes last: until then a restart is a first start again, and the same can be repeated. */
const makeFirstMasterKeys =
  (data: NewMasterKey): Thunk<Promise<MasterKeyModel>> =>
  async dispatch => {
    if ((await readList()).length) {
      throw new Error('There are keychains on this device already. Please close the app and open it again.')
    }
    await dispatch(refuseTakenName(data.name, data.mnemonic))
    const masterless = await firstMasterless()
    const key = await makeMasterKey(data, syncServerAccounts)
    key.isActive = true
    const keys = [key, masterless]
    await storeList(keys)
    dispatch(setFirstMasterKeys(keys))
    return key
  }

/**
 * Makes the first keychain of an installation, from a new phrase or one that the user has, and the masterless keychain
 * beside it.
 */
export const initMasterKey =
  (name: string, mnemonic: string): Thunk<Promise<void>> =>
  async dispatch => {
    const key = await oneAtATime(() => dispatch(makeFirstMasterKeys({ name, mnemonic })))
    dispatch(setActiveMasterKey(name))
    inBackground(
      dispatch(reloadWallet()),
      storeWalletAccountIdsOnAPI(key.wallet!),
      dispatch(actionSubmitOTAKeyForListAccount(key.wallet)),
      dispatch(actionRequestAirdropNFTForListAccount(key.wallet)),
    )
  }
