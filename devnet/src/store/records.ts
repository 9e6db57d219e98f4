import {
  closeSync,
  existsSync,
  fstatSync,
  fsyncSync,
  ftruncateSync,
  mkdirSync,
  openSync,
  readFileSync,
  renameSync,
  truncateSync,
  writeSync,
} from 'node:fs'
import { join } from 'node:path'

// What the services remember: tables of small records. Each change is one line at the end of a
// file, written before the call returns, so a process that is killed loses nothing that it has
// answered for. A line that was cut off is dropped at the next start.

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

type Line = [table: string, key: string, value?: unknown]

/** Opens the records of a directory; without one they live in memory only. */
export const openRecords = (directory?: string): Records => {
  const tables = new Map<string, Map<string, unknown>>()
  const tableOf = (name: string) => {
    let table = tables.get(name)
    if (!table) tables.set(name, (table = new Map()))
    return table
  }

  let file: number | undefined
  if (directory) {
    mkdirSync(directory, { recursive: true })
    const path = join(directory, 'services.jsonl')
    const lines = readLines(path)
    for (const [name, key, value] of lines) {
      if (value === undefined) tableOf(name).delete(key)
      else tableOf(name).set(key, value)
    }
    compact(path, lines.length, tables)
    file = openSync(path, 'a')
  }
  const write = (line: Line) => {
    if (file !== undefined) append(file, `${JSON.stringify(line)}\n`)
  }

  return {
    table: <T>(name: string): Table<T> => {
      const table = tableOf(name) as Map<string, T>
      return {
        get: key => table.get(key),
        set: (key, value) => {
          write([name, key, value])
          table.set(key, value)
        },
        remove: key => {
          if (table.delete(key)) write([name, key])
        },
        values: () => [...table.values()],
        entries: () => [...table],
      }
    },
    close: () => {
      if (file !== undefined) closeSync(file)
      file = undefined
    },
  }
}

/** Writes all of the text or, when the disk is full, nothing of it. */
const append = (file: number, text: string) => {
  const { size } = fstatSync(file)
  const bytes = Buffer.from(text)
  try {
    let written = 0
    while (written < bytes.length) written += writeSync(file, bytes, written)
  } catch (error) {
    ftruncateSync(file, size)
    throw error
  }
}

const readLines = (path: string): Line[] => {
  if (!existsSync(path)) return []
  const bytes = readFileSync(path)
  // Cut the rest of an interrupted write off, or the next line would be glued to it.
  const end = bytes.lastIndexOf(10) + 1
  if (end < bytes.length) truncateSync(path, end)
  return bytes
    .subarray(0, end)
    .toString()
    .split('\n')
    .filter(Boolean)
    .map(line => JSON.parse(line) as Line)
}

/** Writes the file anew once most of its lines are out of date. */
const compact = (path: string, lines: number, tables: Map<string, Map<string, unknown>>) => {
  const current = [...tables].flatMap(([name, table]) => [...table].map(([key, value]): Line => [name, key, value]))
  if (lines < 1000 || lines < 2 * current.length) return
  const fresh = `${path}.new`
  const file = openSync(fresh, 'w')
  append(file, current.map(line => `${JSON.stringify(line)}\n`).join(''))
  fsyncSync(file)
  closeSync(file)
  renameSync(fresh, path)
}
