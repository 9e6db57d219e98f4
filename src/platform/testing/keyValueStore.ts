import type { KeyValueStore } from '../keyValueStore'

/** How the coming writes go wrong. Writes are counted from 1. */
interface Trouble {
  at: number
  kind: 'fails' | 'killed'
  error: Error
}

let trouble: Trouble | undefined
let writes = 0

/** What the store of a test holds, and ways to make it fail. */
export const memoryStore = {
  entries: new Map<string, string>(),
  /** When set, every read fails with it. */
  readError: undefined as Error | undefined,
  /** Writes, removals and clears so far, since the last call of a function below. */
  get writes() {
    return writes
  },
  /** The n-th write from now fails as on a full device; all others succeed. */
  failAtWrite(n: number, error = new Error('The store is full')) {
    writes = 0
    trouble = { at: n, kind: 'fails', error }
  },
  /** The app is killed at the n-th write from now: neither it nor any later one reaches the store. */
  killAtWrite(n: number) {
    writes = 0
    trouble = { at: n, kind: 'killed', error: new Error('The app was killed') }
  },
  /** The app starts again with what the store holds; writes succeed. */
  restart() {
    writes = 0
    trouble = undefined
    memoryStore.readError = undefined
  },
  /** A fresh installation. */
  reset() {
    memoryStore.restart()
    memoryStore.entries.clear()
  },
}

const read = async <T>(work: () => T): Promise<T> => {
  if (memoryStore.readError) throw memoryStore.readError
  return work()
}

const write = async (work: () => void): Promise<void> => {
  writes += 1
  if (trouble && (trouble.kind === 'killed' ? writes >= trouble.at : writes === trouble.at)) throw trouble.error
  work()
}

export const keyValueStore: KeyValueStore = {
  getItem: key => read(() => memoryStore.entries.get(key) ?? null),
  getAllKeys: () => read(() => [...memoryStore.entries.keys()]),
  setItem: (key, value) => write(() => memoryStore.entries.set(key, value)),
  multiSet: entries => write(() => entries.forEach(([key, value]) => memoryStore.entries.set(key, value))),
  removeItem: key => write(() => memoryStore.entries.delete(key)),
  clear: () => write(() => memoryStore.entries.clear()),
}
