/*
 * Tests the export from the dispatched action to the bytes of the file, with the collectors mocked
 * and files kept in memory. Each case sets what the sources return, runs the export through one
 * helper and looks at the file and the messages. The last two tables check the amount texts and
 * the reading of pages on their own.
 */
import { parse } from 'csv-parse/sync'
import { userMessages } from '@/errors/userMessages'
import { memoryFiles } from '@/platform/testing/files'
import { createCoinStore, openAccount } from '@/screens/coins/testing/coinStore'
import { balanceChangeRow, quantity, shownQuantity, type BalanceChangeRow } from '../models/balanceChangeRow'
import { actionExportCSV } from './actionExportCSV'
import * as collectors from './collectors'
import { PAGE_SIZE, readPages } from './readPages'

jest.mock('./collectors')
// The share step sleeps before it opens the sheet; with fake timers it stays pending until a test
// advances the clock.
jest.useFakeTimers()

const { collectSendRows, collectTradeRows } = jest.mocked(collectors)
const showError = jest.spyOn(userMessages, 'showError').mockImplementation()
const showWarning = jest.spyOn(userMessages, 'showWarning').mockImplementation()

/**
 * One base unit at 9 decimals, which the file must show as 0.000000001 without an exponent.
 */
const send = (time: string, symbol = 'QIV') => balanceChangeRow({ time, tag: 'Send', sent: quantity(1, 9, symbol) })

const exported = async (meanwhile?: (store: ReturnType<typeof createCoinStore>) => void) => {
  const store = createCoinStore()
  openAccount(store)
  const done = store.dispatch(actionExportCSV())
  // Runs after the action has noted the default account and before its rows are back, which is the
  // gap a change of account has to fall into.
  meanwhile?.(store)
  await done
  // Gives undefined when no file was written.
  return [...memoryFiles.values()].map(bytes => new TextDecoder().decode(bytes))[0]
}

beforeEach(() => {
  jest.clearAllMocks()
  jest.spyOn(console, 'debug').mockImplementation()
  memoryFiles.clear()
  // Clearing mocks forgets their calls but keeps their results, so each collector is set back to
  // an empty list here. A test then overrides just the sources it needs.
  for (const collect of Object.values(collectors)) if (jest.isMockFunction(collect)) collect.mockResolvedValue([])
})

test('rows are written oldest first, and no symbol becomes a formula or breaks its line', async () => {
  // The newer row comes first on purpose, and 12/31/2025 sorts after 01/02/2026 as plain text: the
  // order comes out right only if the year is compared first.
  collectSendRows.mockResolvedValue([send('2026-01-02T03:04:05', '=A1'), send('2025-12-31T23:00:00', 'a,"b"\nc')])
  const text = (await exported())!
  expect(text).toMatch(/^Date,Received Quantity,.*,Tag\n12\/31\/2025 23:00:00,,,0\.000000001,"a,""b""\nc",,,Send\n/)
  // Reading the file back shows that comma, quotes and line break survive, and that the symbol
  // starting with = has an apostrophe in front.
  expect(parse<BalanceChangeRow>(text, { columns: true }).map(row => row['Send Currency'])).toEqual([
    'a,"b"\nc',
    "'=A1",
  ])
  expect(text).toMatch(/Send$/)
})

// With no rows, the error of the failed source is shown itself; with rows, the file is still
// written and the message says it is incomplete. The mild warning is left for an empty history
// without failures.
test.each([
  ['no rows', [], false, { files: 0, errors: [], warnings: 1 }],
  ['no rows and a failed source', [], true, { files: 0, errors: [/No connection/], warnings: 0 }],
  ['rows and a failed source', [send('2026-01-02')], true, { files: 1, errors: [/is incomplete/], warnings: 0 }],
])('%s', async (_name, rows, fails, { files, errors, warnings }) => {
  collectSendRows.mockResolvedValue(rows)
  if (fails) collectTradeRows.mockRejectedValue(new Error('No connection.'))
  await exported()
  expect(memoryFiles.size).toBe(files)
  expect(showError.mock.calls).toEqual(errors.map(text => [expect.stringMatching(text)]))
  expect(showWarning).toHaveBeenCalledTimes(warnings)
})

test.each([
  ['an incomplete report is called so again', true, 1],
  ['a complete report gets no warning', false, 0],
])('after the share sheet %s', async (_name, fails, warnings) => {
  // Drops share steps that earlier tests left waiting, whose messages would be counted here.
  jest.clearAllTimers()
  collectSendRows.mockResolvedValue([send('2026-01-02')])
  if (fails) collectTradeRows.mockRejectedValue(new Error('No connection.'))
  await exported()
  // Forgets the warning given before the sheet, so the count covers just the one that follows it.
  showError.mockClear()
  await jest.advanceTimersByTimeAsync(300)
  expect(showError).toHaveBeenCalledTimes(warnings)
})

test('a change of account meanwhile leaves no file', async () => {
  collectSendRows.mockResolvedValue([send('2026-01-02')])
  // The rows were collected, but they may belong to two accounts, so nothing may be written.
  expect(await exported(store => openAccount(store, 0, 'another'))).toBeUndefined()
})

// The first amount has 21 digits, more than a JavaScript number holds exactly, and must keep them
// all. A missing amount becomes '0', while a text that is no number becomes an empty field.
test.each([
  [quantity('123456789012345678901', 9, 'A'), '123456789012.345678901'],
  [quantity(100e9, 9, 'A'), '100'],
  [quantity(undefined, 6, 'A'), '0'],
  [shownQuantity('1,234.0000001', 'A'), '1234.0000001'],
  [shownQuantity('soon', 'A'), ''],
])('%s is written as "%s"', ([amount], text) => expect(amount).toBe(text))

// Two full pages of 100 and a short one with 1 entry make 201. In the second row each page repeats
// the ids of the first, so reading has to stop and keep 100, not go on for ever.
test.each([
  ['to a short page', (index: number) => (index < 2 ? PAGE_SIZE : 1), (index: number) => index, 201],
  ['to a page that repeats', () => PAGE_SIZE, () => 0, 100],
])('pages are read %s', async (_name, sizeOf, served, count) => {
  const pageAt = async (index: number) => Array.from({ length: sizeOf(index) }, (_, i) => `${served(index)} ${i}`)
  expect(await readPages(pageAt, id => id)).toHaveLength(count)
})
