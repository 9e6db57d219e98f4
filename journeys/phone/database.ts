/*
 * Answers the few SQL statements of one key-value table from the map `entries`, without a real
 * database. `prepareAsync` puts the SQL on a statement, `runAsync` then carries it out, and the
 * other methods read what it left there. The rows belong to the device, so they outlast these
 * classes.
 */
import type { Device, Row } from './device'
import type { Engine } from './engine'

/** The phone's database, as far as the wallet's one table needs it. */
export const createDatabase = ({ promise }: Engine, { entries }: Device) => {
  const answer = (sql: string, values: Row): { columns?: string[]; rows?: Row[] } => {
    const key = String(values[0])
    if (sql.startsWith('SELECT value'))
      return { columns: ['value', 'escaped'], rows: entries.has(key) ? [entries.get(key)!] : [] }
    if (sql.startsWith('SELECT key')) return { columns: ['key'], rows: [...entries.keys()].map(name => [name]) }
    // Values come flat, three to a row: six of them store two rows, with keys at 0 and 3. A
    // statement that matches no branch empties the table.
    if (sql.startsWith('INSERT'))
      for (let at = 0; at < values.length; at += 3) entries.set(String(values[at]), values.slice(at + 1, at + 3))
    else if (sql.includes('WHERE key')) entries.delete(key)
    else entries.clear()
    return {}
  }

  class NativeStatement {
    sql = ''
    columns: string[] = []
    rows: Row[] = []

    runAsync(_database: object, values: Record<string, string | number>) {
      return promise(() => {
        const { columns = [], rows = [] } = answer(this.sql, Object.values(values))
        // The first row goes back with the result, so of three rows two stay here for `stepAsync`,
        // which ends with null.
        Object.assign(this, { columns, rows: rows.slice(1) })
        return { lastInsertRowId: 0, changes: 1, firstRowValues: rows[0] ?? [] }
      })
    }
    getColumnNamesAsync = () => promise(() => this.columns)
    stepAsync = () => promise(() => this.rows.shift() ?? null)
    getAllAsync = () => promise(() => this.rows)
    finalizeAsync = () => promise(() => undefined)
  }
  class NativeDatabase {
    initAsync = () => promise(() => undefined)
    execAsync = () => promise(() => undefined)
    prepareAsync = (statement: NativeStatement, sql: string) => promise(() => void (statement.sql = sql))
  }
  return { NativeDatabase, NativeStatement, defaultDatabaseDirectory: '/data', bundledExtensions: {} }
}
