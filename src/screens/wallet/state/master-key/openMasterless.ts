import { spareKey } from 'chain-sdk'
import { alert } from '@/platform/alert'
import { chunkedStorage } from '@/services/chunkedStorage'
import { createKeyQueue } from '@/services/keyQueue'
import { walletManager } from '@/services/wallet/walletManager'
import { MasterKeyModel, MASTERLESS, openStoredWallet } from '../../models/MasterKeyModel'
import { setAside } from './setAside'

const { inOrder } = createKeyQueue()

/** An empty text is what a failed read of a long entry gives: the next read may bring the wallet. */
const isLocked = async (name: string): Promise<boolean> => {
  const key = MasterKeyModel.getStorageName(name)
  if (!((await chunkedStorage.getItem(key)) ?? (await chunkedStorage.getItem(spareKey(key))))) return false
  return openStoredWallet(name).then(
    () => false,
    error => walletManager.openFailureOf(error) === 'undecryptable',
  )
}

const tellUser = () =>
  alert(
    'Your masterless keychains can’t be opened',
    'If you had imported keychains by private key, please import them again. Nothing was deleted: keys that this ' +
      'device can still read are under Keychain, Actions, Restore.',
  )

/**
 * Opens the masterless keychain of the stored list. No phrase brings it back and the user can't remove it, so one that
 * doesn't decrypt or is gone would block imports and backups for good: what is left of it is set aside, and an empty one
 * takes its place.
 */
export const openMasterless = (key: MasterKeyModel): Promise<void> =>
  // Of two loads at once the second must not set aside what the first has made.
  inOrder(MASTERLESS, async () => {
    try {
      await key.loadWallet()
    } catch (error) {
      if (walletManager.openFailureOf(error) === 'other') throw error
      let isLost = false
      // The list may still have it under its former name, with an entry under each.
      for (const name of new Set([MASTERLESS, key.name])) {
        if (!(await isLocked(name))) continue
        await setAside(MasterKeyModel.getStorageName(name))
        isLost = true
      }
      await key.loadWallet().catch(async again => {
        if (walletManager.openFailureOf(again) !== 'missing') throw again
        await key.makeMasterless()
        isLost = true
      })
      if (isLost) tellUser()
    }
  })
