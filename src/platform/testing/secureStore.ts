/*
 * A secure store held in a map. Reads, writes and removals pass through `withStore`, which rejects
 * before the map is touched when the store is unavailable or an error is set; `isAvailable`
 * answers even then.
 */
import type { SecureStore } from '../secureStore'

export const memorySecrets = {
  entries: new Map<string, string>(),
  available: true,
  /** When set, reads and writes fail with it. */
  error: undefined as Error | undefined,
}

const withStore = async <T>(work: () => T): Promise<T> => {
  if (!memorySecrets.available) throw new Error('This phone has no secure store')
  if (memorySecrets.error) throw memorySecrets.error
  return work()
}

export const secureStore: SecureStore = {
  isAvailable: async () => memorySecrets.available,
  getSecret: key => withStore(() => memorySecrets.entries.get(key) ?? null),
  setSecret: (key, value) => withStore(() => void memorySecrets.entries.set(key, value)),
  removeSecret: key => withStore(() => void memorySecrets.entries.delete(key)),
}
