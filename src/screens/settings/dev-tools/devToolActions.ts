import { copyWithNote } from '@/components/copy-qr/copyWithNote'
import { keyValueStore } from '@/platform/keyValueStore'
import { restartApp } from '@/platform/restart'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { currentMasterKeySelector } from '@/screens/wallet/state/master-key/masterKeySelectors'
import { showSuccess } from '@/services/toast'
import { startConfig } from '@/startConfig'
import type { Thunk } from '@/utils/store/state'

export const isStagingHome = () => startConfig.homeConfig === 'staging'

/** The start reads it. Never rejects: after a failed write the app just goes on. */
export const toggleHomeConfig = (): Promise<void> =>
  keyValueStore.setItem('home-config', isStagingHome() ? 'production' : 'staging').then(restartApp, () => undefined)

export const copySerialNumbers = (): Thunk<Promise<void>> => (_, getState) => {
  const { derivatorToSerialNumberCache: cache } = defaultAccountSelector(getState()) as {
    derivatorToSerialNumberCache?: unknown
  }
  return copyWithNote(cache === undefined ? '' : JSON.stringify(cache), showSuccess)
}

/**
 * Takes the stored wallet from under the current keychain, which stays on the list: the next start finds it missing.
 * Its keys can still be had from the wallet's backups. Never rejects.
 */
export const removeCurrentMasterKey = (): Thunk<Promise<void>> => async (_, getState) => {
  const key = currentMasterKeySelector(getState())
  if (!key) return
  try {
    const wallet = key.wallet ?? (await key.loadWallet())
    await wallet.clearWalletStorage({ key: wallet.Name })
  } catch (error) {
    console.debug('The stored wallet stays', error)
  }
}
