import { removeStored } from 'chain-sdk'
import { chunkedStorage } from '@/services/chunkedStorage'
import accountServices from '@/services/wallet/accountServices'
import { openStoredWallet, type MasterKeyModel } from '../../models/MasterKeyModel'

/** Removals under way, by storage name. */
const removals = new Map<string, Promise<void>>()

/**
 * Resolves when the removal under way there has ended, well or not. A new keychain of this name waits for it: what is
 * still to be deleted would be its data, and the old one may yet stay.
 */
export const removalEnded = async (storageName: string): Promise<void> => removals.get(storageName)

/**
 * Deletes what a removed keychain left on the phone, once the list without it is stored: until then a restart would
 * bring the keychain back, and it must still be there.
 */
export const removeKeyData = (key: MasterKeyModel, listWritten: Promise<void>): Promise<void> => {
  const storageName = key.getStorageName()
  const removal = deleteData(key, listWritten)
    .catch(error => console.debug('Data of a removed keychain stays on the phone', error))
    .finally(() => removals.delete(storageName))
  removals.set(storageName, removal)
  return removal
}

const deleteData = async (key: MasterKeyModel, listWritten: Promise<void>) => {
  await listWritten
  const wallet = key.wallet ?? (await openStoredWallet(key.name).catch(() => undefined))
  if (!wallet) return removeStored(chunkedStorage, key.getStorageName())
  await wallet.clearWalletStorage({ key: wallet.getKeyMeasureStorage() })
  const accounts = await wallet.listAccount()
  await Promise.all(accounts.map(account => accountServices.removeCacheBalance(account, wallet)))
}
