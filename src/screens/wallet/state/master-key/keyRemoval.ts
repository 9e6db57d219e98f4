import type { Wallet } from 'chain-sdk'
import { chunkedStorage } from '@/services/chunkedStorage'
import accountServices from '@/services/wallet/accountServices'
import { openStoredWallet, type MasterKeyModel } from '../../models/MasterKeyModel'

/** Removals under way, by storage name. */
const removals = new Map<string, object>()

export const isBeingRemoved = (storageName: string): boolean => removals.has(storageName)

/** A new keychain is about to be stored under this name: what is still to be deleted there would be its data. */
export const cancelRemoval = (storageName: string): void => {
  removals.delete(storageName)
}

/**
 * Deletes what a removed keychain left on the phone, once the list without it is stored: until then a restart would
 * bring the keychain back, and it must still be there.
 */
export const removeKeyData = async (key: MasterKeyModel, listWritten: Promise<void>): Promise<void> => {
  const storageName = key.getStorageName()
  const removal = {}
  removals.set(storageName, removal)
  const isWanted = () => removals.get(storageName) === removal
  try {
    await listWritten
    const wallet = key.wallet ?? (await openStoredWallet(key.name).catch(() => undefined))
    if (isWanted()) await chunkedStorage.removeItem(storageName)
    if (wallet && isWanted()) await clearCaches(wallet)
  } catch (error) {
    console.debug('Data of a removed keychain stays on the phone', error)
  } finally {
    if (isWanted()) removals.delete(storageName)
  }
}

const clearCaches = async (wallet: Wallet) => {
  await wallet.clearWalletStorage({ key: wallet.getKeyMeasureStorage() })
  const accounts = await wallet.listAccount()
  await Promise.all(accounts.map(account => accountServices.removeCacheBalance(account, wallet)))
}
