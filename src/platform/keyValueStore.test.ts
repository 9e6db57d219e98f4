/*
 * Tests the store against a real SQLite engine in memory, put in place of the phone's package.
 * `mockOpen` wraps the engine in the few methods of a database that the store is given here, and
 * the tests then go through the store alone. They share one loaded store, so entries of one test
 * are still there in the next.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'

interface Sqlite {
  open_v2(name: string): Promise<number>
  exec(db: number, sql: string): Promise<void>
  statements(db: number, sql: string): AsyncIterable<number>
  bind_collection(statement: number, values: unknown[]): void
  step(statement: number): Promise<number>
  row(statement: number): unknown[]
  column_names(statement: number): string[]
}

// SQLite itself, in the build that the package brings for browsers. It takes texts as the phone's
// does: as UTF-8 that ends at a zero character.
const mockOpen = async () => {
  globalThis.TextDecoder = require('node:util').TextDecoder // the toolkit's knows only UTF-8
  const folder = join(__dirname, '../../node_modules/expo-sqlite/web/wa-sqlite')
  const wasmBinary = readFileSync(`${folder}/wa-sqlite.wasm`)
  const sqlite: Sqlite = require(`${folder}/sqlite-api.js`).Factory(
    await require(`${folder}/wa-sqlite.js`)({ wasmBinary }),
  )
  const db = await sqlite.open_v2(':memory:')
  // Runs each statement of the text with the same values, and gives the rows as objects under
  // their column names.
  const all = async (sql: string, ...values: unknown[]) => {
    const rows: Record<string, unknown>[] = []
    for await (const statement of sqlite.statements(db, sql)) {
      sqlite.bind_collection(statement, values)
      const names = sqlite.column_names(statement)
      while ((await sqlite.step(statement)) === 100) {
        const row = sqlite.row(statement)
        rows.push(Object.fromEntries(names.map((name, i) => [name, row[i]])))
      }
    }
    return rows
  }
  return {
    execAsync: (sql: string) => sqlite.exec(db, sql),
    runAsync: all,
    getAllAsync: all,
    // Null, not undefined, stands for no row, as in the package.
    getFirstAsync: async (sql: string, ...values: unknown[]) => (await all(sql, ...values))[0] ?? null,
  }
}

// Jest moves this call above the imports, and allows the outer name only because it starts with
// "mock". The arrow function looks it up when a database is opened, by which time it is set.
jest.mock('expo-sqlite', () => ({ openDatabaseAsync: () => mockOpen() }))

const { keyValueStore } = jest.requireActual<typeof import('./keyValueStore')>('./keyValueStore')

test.each([
  ['an empty text', ''],
  ['2,000,000 characters of three bytes each', '€'.repeat(2_000_000)],
  ['lines, tabs, quotes and emoji', 'a\r\n\t"\\\'🙂'],
  ['a zero character', 'before\0after'],
  ['the first half of a surrogate pair', 'end \uD83D'],
  ['the second half of a surrogate pair', '\uDE42 start'],
])('keeps %s exactly', async (_what, value) => {
  // An older value first, so that the second call has to replace an entry and not just add one.
  await keyValueStore.setItem('key', 'older')
  await keyValueStore.setItem('key', value)
  // Compared outside `expect`, so a failure prints a plain false and not millions of characters.
  expect((await keyValueStore.getItem('key')) === value).toBe(true)
})

test('writes many entries at once, or none of them', async () => {
  await keyValueStore.setItem('a', 'older')
  const refused = [null as unknown as string, 'the table takes no entry without a key'] as const
  await expect(keyValueStore.multiSet([['a', '1'], refused])).rejects.toThrow()
  // The first pair was fine by itself; the refused second one has to undo it.
  expect(await keyValueStore.getItem('a')).toBe('older')
  await keyValueStore.multiSet([
    ['a', '1'],
    ['b', 'zero\0'],
    ['a', '2'],
  ])
  // With "a" given twice in one call, the later value wins.
  expect([await keyValueStore.getItem('a'), await keyValueStore.getItem('b')]).toEqual(['2', 'zero\0'])
})

test('removes one key, or all', async () => {
  // The tests before this one leave entries behind, and the keys are compared whole.
  await keyValueStore.clear()
  await keyValueStore.setItem('a', '1')
  await keyValueStore.setItem('b', '2')
  await keyValueStore.removeItem('a')
  expect(await keyValueStore.getItem('a')).toBeNull()
  expect(await keyValueStore.getAllKeys()).toEqual(['b'])
  await keyValueStore.clear()
  expect(await keyValueStore.getAllKeys()).toEqual([])
})
