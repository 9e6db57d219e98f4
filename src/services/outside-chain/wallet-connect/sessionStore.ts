import type { KeyValueStore } from '@/platform/keyValueStore'
import { secureStore } from '@/platform/secureStore'
import { createKeyQueue } from '@/services/keyQueue'
import { checkSupportSecureStore, SALT_KEY } from '@/services/wallet/walletSalt'
import { walletPassphrase } from '@/settings'
import { readSession, type Session } from './session'

// The storage tools know this name: no dump may carry the session's key.
const KEY = 'walletconnect'

export type PlainStorage = Pick<KeyValueStore, 'getItem' | 'setItem' | 'removeItem'>

const secure: PlainStorage = {
  getItem: key => secureStore.getSecret(key),
  setItem: (key, value) => secureStore.setSecret(key, value),
  removeItem: key => secureStore.removeSecret(key),
}

/** A session holds its key, so it lies where the wallet's salt does: in the secure store, if that one works. */
export const openSessionStore = (plain: PlainStorage, bridge: string) => {
  const { inOrder } = createKeyQueue()
  const withStorage = <Result>(work: (storage: PlainStorage) => Promise<Result>) =>
    inOrder(KEY, async () =>
      work((await checkSupportSecureStore({ accessKey: SALT_KEY, password: walletPassphrase })) ? secure : plain),
    )

  return {
    /** A session that can't be read is no loss: the user connects again. */
    load: async () => readSession(await withStorage(storage => storage.getItem(KEY)).catch(() => null), bridge),
    save: (session: Session | undefined) =>
      withStorage(storage => (session ? storage.setItem(KEY, JSON.stringify(session)) : storage.removeItem(KEY))),
  }
}
