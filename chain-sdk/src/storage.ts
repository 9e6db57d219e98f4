import { isText, listOf } from './chain/shape'

/**
 * The app's key-value store. It also has a `clear`, which empties the whole app's store:
 * this library never calls it, so it isn't declared here.
 */
export interface SdkStorage {
  getItem: (key: string) => Promise<string | null>
  setItem: (key: string, value: string) => Promise<unknown>
  removeItem: (key: string) => Promise<unknown>
}

const isIds = listOf(isText)
const running = new WeakMap<SdkStorage, Map<string, Promise<void>>>()
const ended = () => {}

/** Runs the work on one entry one after another, in the order asked for. A failure doesn't stop what waits behind it. */
export const inTurn = <T>(storage: SdkStorage, key: string, work: () => Promise<T>): Promise<T> => {
  const turns = running.get(storage) ?? new Map<string, Promise<void>>()
  running.set(storage, turns)
  const turn = (turns.get(key) ?? Promise.resolve()).then(work)
  // Not the turn itself: its result may be an opened wallet, which must not stay in memory.
  turns.set(key, turn.then(ended, ended))
  return turn
}

/** Nothing where no list is stored or the stored text is damaged: no other try would read it. */
const storedIds = async (storage: SdkStorage, key: string): Promise<string[] | undefined> => {
  const stored = await storage.getItem(key)
  try {
    const ids: unknown = JSON.parse(stored ?? '')
    return isIds(ids) ? (ids as string[]) : undefined
  } catch {
    return undefined
  }
}

export const hasIds = async (storage: SdkStorage, key: string): Promise<boolean> => !!(await storedIds(storage, key))

/** The list of ids under a key, in the order in which they were added. */
export const readIds = async (storage: SdkStorage, key: string): Promise<string[]> =>
  (await storedIds(storage, key)) ?? []

/** Changes such a list and leaves out repeated ids. Of two changes at the same time neither is lost. */
export const changeIds = (storage: SdkStorage, key: string, edit: (ids: string[]) => string[]): Promise<void> =>
  inTurn(storage, key, async () => {
    await storage.setItem(key, JSON.stringify([...new Set(edit(await readIds(storage, key)))]))
  })
