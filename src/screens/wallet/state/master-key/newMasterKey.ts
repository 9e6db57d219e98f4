import type { Wallet } from 'chain-sdk'
import { walletManager } from '@/services/wallet/walletManager'
import type { Thunk } from '@/utils/store/state'
import { MasterKeyModel } from '../../models/MasterKeyModel'
import { loadAllMasterKeys } from './loadAllMasterKeys'
import { addCreatedMasterKey } from './masterKeyActions'
import { masterKeysSelector } from './masterKeySelectors'
import { oneAtATime } from './oneAtATime'
import { refuseTakenName } from './refuseTakenName'
import { storeList } from './storedList'

/** Name and recovery phrase of a keychain to be made. */
export interface NewMasterKey {
  name: string
  mnemonic: string
}

type Complete = (wallet: Wallet) => Promise<void>

/** Makes the keychain of a phrase and stores its wallet. `complete` may change the accounts before that. */
export const makeMasterKey = async ({ name, mnemonic }: NewMasterKey, complete?: Complete): Promise<MasterKeyModel> => {
  const key = new MasterKeyModel({ name })
  const wallet = key.hold(await walletManager.importWallet(mnemonic, key.getStorageName()))
  await complete?.(wallet)
  await walletManager.saveWallet(wallet)
  return key
}

/**
 * Makes another keychain from a phrase and stores it, first its wallet and then the list with it: what is reported as
 * made survives a restart at any moment. `add` puts it into the store.
 */
export const addMasterKey =
  (data: NewMasterKey, add: typeof addCreatedMasterKey, complete?: Complete): Thunk<Promise<MasterKeyModel>> =>
  (dispatch, getState) =>
    oneAtATime(async () => {
      // A list that was never loaded must not be written over with this one keychain.
      if (!masterKeysSelector(getState()).length) await dispatch(loadAllMasterKeys())
      await dispatch(refuseTakenName(data.name, data.mnemonic))
      const key = await makeMasterKey(data, complete)
      await storeList([...masterKeysSelector(getState()), key])
      dispatch(add(key))
      return key
    })
