import { keyValueStore } from '@/platform/keyValueStore'
import { Server } from '@/services/wallet/Server'
import { entriesToSelect } from '@/services/wallet/switchNetwork'
import { OUTCOME_KEY, SALT_KEY } from '@/services/wallet/walletSalt'
import { isDumped, isLock, isRestored } from '../models/storageKinds'

export interface StorageDumpEntry {
  key: string
  /** Null when the entry went between listing and reading. */
  data: string | null
}

/** Texts by key, in the dump's order. */
export type StorageDump = ReadonlyMap<string, string>

/** The raw entries in the store's order: a long value shows as its header and its parts. */
export const readEntries = async (isWanted: (key: string) => boolean = () => true): Promise<StorageDumpEntry[]> => {
  const entries: StorageDumpEntry[] = []
  for (const key of await keyValueStore.getAllKeys()) {
    if (isWanted(key)) entries.push({ key, data: await keyValueStore.getItem(key) })
  }
  return entries
}

export const buildDump = async (): Promise<string> => JSON.stringify(await readEntries(isDumped))

const isWhole = (entry: Partial<StorageDumpEntry> | null): entry is { key: string; data: string } =>
  typeof entry?.key === 'string' && typeof entry.data === 'string'

/** Nothing unless the whole text is a dump with at least one entry. */
export const parseDump = (text: string): StorageDump | undefined => {
  try {
    const list: unknown = JSON.parse(text)
    if (!Array.isArray(list) || !list.length || !list.every(isWhole)) return undefined
    return new Map(list.map(({ key, data }) => [key, data]))
  } catch {
    return undefined
  }
}

/**
 * Makes the dump the content of the store, as far as dumps go; the caller restarts the app. When it rejects, nothing
 * has changed. Gives false when the dump is in, but some of the entries that it lacks could not be removed.
 */
export const restoreDump = async (dump: StorageDump): Promise<boolean> => {
  const stored = await keyValueStore.getAllKeys()
  // The main network's keychains stay, and would never open with another salt or behind somebody else's passcode.
  const hasMainKeys = stored.some(key => key.includes('mainnet'))
  const takesSalt = dump.has(SALT_KEY) && !hasMainKeys
  const isReplaced = (key: string) => {
    if (key === SALT_KEY || key === OUTCOME_KEY) return takesSalt
    return isLock(key) ? !hasMainKeys : isRestored(key)
  }

  const entries = new Map([...dump].filter(([key]) => isReplaced(key)))
  // In the same write: the phone's own note may point at the salt in its secure store.
  if (takesSalt && !entries.has(OUTCOME_KEY)) entries.set(OUTCOME_KEY, 'false')
  if (dump.has(Server.KEY.SERVER) || stored.includes(Server.KEY.SERVER)) {
    for (const [key, text] of await entriesToSelect(dump.get(Server.KEY.SERVER))) entries.set(key, text)
  }
  await keyValueStore.multiSet([...entries])

  let isComplete = true
  for (const key of stored) {
    if (isReplaced(key) && !entries.has(key)) await keyValueStore.removeItem(key).catch(() => (isComplete = false))
  }
  return isComplete
}
