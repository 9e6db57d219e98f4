/**
 * Holds the log entries in module variables, so all importers share one list. Every change goes
 * through `change`, which swaps the array and then tells the listeners.
 */
export type LogLevel = 'plain' | 'info' | 'debug' | 'success'

export interface LogEntry {
  id: number
  time: Date
  level: LogLevel
  text: string
}

let entries: readonly LogEntry[] = []
let lastId = 0
const listeners = new Set<() => void>()
const timers = new Map<string, number>()

const change = (next: readonly LogEntry[]) => {
  // Must be a new array: `useSyncExternalStore` compares by identity and would miss an entry
  // pushed in place.
  entries = next
  listeners.forEach(listener => listener())
}

/** The developer log: kept in memory only, without limit, and repeated on the console. */
export const logStore = {
  getEntries: () => entries,
  subscribe: (listener: () => void) => {
    listeners.add(listener)
    return () => listeners.delete(listener)
  },
  // `lastId` runs on, so list keys don't repeat after clearing.
  clear: () => change([]),
  add: (level: LogLevel, text: string) => {
    console.debug(`[${level}] ${text}`)
    change([...entries, { id: ++lastId, time: new Date(), level, text }])
  },
  startTimer: (name: string) => {
    timers.set(name, Date.now())
  },
  stopTimer: (name: string) => {
    const startedAt = timers.get(name)
    // A name never started, or already stopped, logs nothing.
    if (startedAt === undefined) return
    timers.delete(name)
    logStore.add('plain', `${name}: ${Date.now() - startedAt} ms`)
  },
}
