import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite'

/**
 * Texts of any size under a key. A value reads back exactly as it was written. A write is there
 * as a whole or not at all, also when the app is killed in the middle of it, and rejects when the
 * device is full.
 */
export interface KeyValueStore {
  getItem(key: string): Promise<string | null>
  setItem(key: string, value: string): Promise<void>
  /** One write: all of the entries are there afterwards, or none. */
  multiSet(entries: readonly (readonly [key: string, value: string])[]): Promise<void>
  removeItem(key: string): Promise<void>
  /** Removes every key of the app. */
  clear(): Promise<void>
  getAllKeys(): Promise<string[]>
}

// The native side passes texts as UTF-8 and ends them at a zero character. Texts with a zero
// character or half a surrogate pair are therefore kept as JSON text, which escapes both.
const needsEscape = /\0|[\uD800-\uDBFF](?![\uDC00-\uDFFF])|(?<![\uD800-\uDBFF])[\uDC00-\uDFFF]/

let opening: Promise<SQLiteDatabase> | undefined

const open = async (): Promise<SQLiteDatabase> => {
  const db = await openDatabaseAsync('key-value')
  // With the write-ahead log and full synchronisation a resolved write survives a power cut too.
  await db.execAsync(
    'PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; ' +
      'CREATE TABLE IF NOT EXISTS item (key TEXT PRIMARY KEY NOT NULL, value TEXT NOT NULL, escaped INTEGER NOT NULL)',
  )
  return db
}

const database = (): Promise<SQLiteDatabase> => {
  opening ??= open().catch(error => {
    opening = undefined
    throw error
  })
  return opening
}

// One statement, not a transaction: that would take in, and roll back, what others write meanwhile.
const multiSet: KeyValueStore['multiSet'] = async entries => {
  if (!entries.length) return
  const db = await database()
  await db.runAsync(
    `INSERT INTO item (key, value, escaped) VALUES ${entries.map(() => '(?, ?, ?)').join(', ')} ` +
      'ON CONFLICT (key) DO UPDATE SET value = excluded.value, escaped = excluded.escaped',
    ...entries.flatMap(([key, value]) => (needsEscape.test(value) ? [key, JSON.stringify(value), 1] : [key, value, 0])),
  )
}

export const keyValueStore: KeyValueStore = {
  getItem: async key => {
    const db = await database()
    const row = await db.getFirstAsync<{ value: string; escaped: number }>(
      'SELECT value, escaped FROM item WHERE key = ?',
      key,
    )
    if (!row) return null
    return row.escaped ? (JSON.parse(row.value) as string) : row.value
  },
  setItem: (key, value) => multiSet([[key, value]]),
  multiSet,
  removeItem: async key => {
    await (await database()).runAsync('DELETE FROM item WHERE key = ?', key)
  },
  clear: async () => {
    await (await database()).runAsync('DELETE FROM item')
  },
  getAllKeys: async () => {
    const rows = await (await database()).getAllAsync<{ key: string }>('SELECT key FROM item')
    return rows.map(row => row.key)
  },
}
