import { loadCurves } from 'chain-sdk'
import { preloadHome } from '@/navigation/screens'
import { keyValueStore } from '@/platform/keyValueStore'
import { KEY_SAVE } from '@/services/LocalStore'

/** Where there are keychains, fetches the code that opening them will wait for. It opens none, and passes no gate. */
export const preloadWallet = async (): Promise<void> => {
  if (await keyValueStore.getItem(KEY_SAVE.MASTER_KEY_LIST)) await Promise.all([loadCurves(), preloadHome()])
}
