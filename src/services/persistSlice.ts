import type { Action, Reducer, UnknownAction } from 'redux'
import { FLUSH, KEY_PREFIX, persistReducer, type PersistConfig, type WebStorage } from 'redux-persist'
import { userMessages } from '@/errors/userMessages'
import { keyValueStore } from '@/platform/keyValueStore'

/** An entry that couldn't be read is not written in this run: its next write would lose what it holds. */
const unread = new Set<string>()

/**
 * What each entry held when it was read, until it is first written. Every slice is handed back for writing at the
 * start, changed or not, and the start's reads would wait for the disk behind those writes.
 */
const asRead = new Map<string, string | null>()

/** Entries whose last write has failed. The library that writes them tells nobody. */
const unwritten = new Set<string>()

const storage: WebStorage = {
  getItem: async key => {
    const read = () => keyValueStore.getItem(key)
    try {
      const value = await read().catch(read)
      asRead.set(key, value)
      unread.delete(key)
      return value
    } catch (error) {
      unread.add(key)
      throw error
    }
  },
  setItem: async (key, value) => {
    if (unread.has(key) || asRead.get(key) === value) return
    asRead.delete(key)
    try {
      await keyValueStore.setItem(key, value)
      unwritten.delete(key)
    } catch (error) {
      unwritten.add(key)
      throw error
    }
  },
  removeItem: key => keyValueStore.removeItem(key),
}

type Fields = Record<string, unknown>

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && [Object.prototype, null].includes(Object.getPrototypeOf(value))

/**
 * A stored value over the slice's own. What can't stand there is damage, on which its readers would fail at every
 * start: the own value stays. Records are merged, so that what is stored for one network stays when the run on the other
 * one starts; lists replace whole.
 */
const layOver = (own: unknown, stored: unknown): unknown => {
  if (Array.isArray(own)) return Array.isArray(stored) ? stored.filter(row => row !== null) : own
  if (!isRecord(own)) return stored
  if (!isRecord(stored)) return own
  const fields = Object.entries(stored).map(([field, value]) => [field, layOver(own[field], value)])
  return { ...own, ...Object.fromEntries(fields) }
}

/** Lays the stored fields over the slice's own. */
export const restore = <State extends object>(stored: unknown, initial: State, current: State): State => {
  if (!isRecord(stored)) return current
  const restored = { ...current } as Fields
  for (const [field, value] of Object.entries(stored)) {
    const own = (current as Fields)[field]
    // What an action changed while the entry was being read is newer.
    if (field === '_persist' || own !== (initial as Fields)[field]) continue
    restored[field] = layOver(own, value)
  }
  return restored as State
}

/**
 * Keeps the named fields of a slice under "persist:<key>" and brings them back at the next start. `unsaved` is shown
 * when a write fails.
 */
export const persistSlice = <State extends object, A extends Action>(
  key: string,
  fields: readonly (keyof State & string)[] | 'all',
  reducer: Reducer<State, A>,
  unsaved?: string,
): Reducer<State, A> => {
  const config: PersistConfig<State> = {
    key,
    storage,
    // However slow the store is: going on without its answer would write over what it holds.
    timeout: 0,
    writeFailHandler: () => unsaved && userMessages.showError(unsaved),
    stateReconciler: (stored: unknown, initial: State, current: State) => restore(stored, initial, current),
    ...(fields !== 'all' && { whitelist: [...fields] }),
  }
  return persistReducer<State, A>(config, reducer) as unknown as Reducer<State, A>
}

/** Whether the entry of that key couldn't be read at the start: then nothing of its slice is kept in this run. */
export const isUnread = (key: string): boolean => unread.has(KEY_PREFIX + key)

/** For a choice of the user's, which counts until the app ends. What the app changes by itself is no news. */
export const tellIfUnread = (key: string): void => {
  if (isUnread(key))
    userMessages.showError('Your settings could not be read, so this change is not saved. Please restart the app.')
}

/** After `flushPersisted`: whether the next start will find what the slice of that key holds now. */
export const isPersisted = (key: string): boolean => !isUnread(key) && !unwritten.has(KEY_PREFIX + key)

/** Writes at once what the kept slices would write a moment later, and ends when the store has answered. */
export const flushPersisted = async (dispatch: (action: UnknownAction) => unknown): Promise<void> => {
  const writes: unknown[] = []
  dispatch({ type: FLUSH, result: (write: unknown) => writes.push(write) })
  await Promise.all(writes)
}
