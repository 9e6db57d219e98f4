import { renameSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { openJournal, type Journal } from './journal'

// What the services remember: tables of small records. Each change is a line of a journal.

export interface Table<T> {
  get(key: string): T | undefined
  /** Keeps the record under the key; later changes of the object itself need another `set`. */
  set(key: string, value: T): void
  remove(key: string): void
  values(): T[]
  entries(): [key: string, value: T][]
}

export interface Records {
  table<T>(name: string): Table<T>
  close(): void
}

const FILE = 'services.jsonl'

type Line = [table: string, key: string, value?: unknown]

/** Opens the records of a directory; without one they live in memory only. */
export const openRecords = (directory?: string): Records => {
  const tables = new Map<string, Map<string, unknown>>()
  const tableOf = (name: string) => {
    let table = tables.get(name)
    if (!table) tables.set(name, (table = new Map()))
    return table
  }

  let journal: Journal<Line> | undefined
  if (directory) {
    let lines = 0
    const read = ([name, key, value]: Line) => {
      lines++
      if (value === undefined) tableOf(name).delete(key)
      else tableOf(name).set(key, value)
    }
    journal = openJournal(directory, FILE, read)
    const current = [...tables].flatMap(([name, table]) => [...table].map(([key, value]): Line => [name, key, value]))
    if (lines >= 1000 && lines >= 2 * current.length) {
      // Most lines are out of date.
      journal.close()
      writeAnew(join(directory, FILE), current)
      journal = openJournal(directory, FILE, read)
    }
  }

  return {
    table: <T>(name: string): Table<T> => {
      const table = tableOf(name) as Map<string, T>
      return {
        get: key => table.get(key),
        set: (key, value) => {
          journal?.write([name, key, value])
          table.set(key, value)
        },
        remove: key => {
          if (table.delete(key)) journal?.write([name, key])
        },
        values: () => [...table.values()],
        entries: () => [...table],
      }
    },
    close: () => {
      journal?.close()
      journal = undefined
    },
  }
}

/** Replaces the file in one step, once all of the new one is on the disk. */
const writeAnew = (path: string, lines: Line[]) => {
  const fresh = `${path}.new`
  writeFileSync(fresh, lines.map(line => `${JSON.stringify(line)}\n`).join(''), { flush: true })
  renameSync(fresh, path)
}
