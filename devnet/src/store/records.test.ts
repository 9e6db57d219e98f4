/*
 * Checks that records outlive closing and reopening a real folder: after a torn last line, after
 * the rewrite that drops outdated lines, and when a second opener has taken over the folder. Each
 * test writes through one opener and judges by what a later one reads back.
 */
import { appendFileSync, mkdtempSync, readFileSync, renameSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { openRecords } from './records'

let folder: string
beforeEach(() => (folder = mkdtempSync(join(tmpdir(), 'records-'))))
afterEach(() => rmSync(folder, { recursive: true }))

const file = () => join(folder, 'services.jsonl')

test('what was kept is there again, also after a write that was cut off', () => {
  const first = openRecords(folder)
  first.table('a').set('1', { x: 1 })
  first.table('a').set('2', { x: 2 })
  first.table('a').remove('1')
  first.close()
  // This half line has no line end. Were it left in place, the record written next would be glued
  // to it and the third opener could not read it.
  appendFileSync(file(), '["a","2",{"x":')

  const second = openRecords(folder)
  expect(second.table('a').entries()).toEqual([['2', { x: 2 }]])
  second.table('a').set('3', { x: 3 })
  second.close()

  const third = openRecords(folder)
  expect(third.table('a').values()).toEqual([{ x: 2 }, { x: 3 }])
  third.close()
})

test('a file of mostly outdated lines becomes short again', () => {
  const first = openRecords(folder)
  // That makes 2001 lines for one key, more than 1000 and more than twice the single current
  // record, so the next opening rewrites the file.
  for (let i = 0; i <= 2000; i++) first.table<number>('counter').set('n', i)
  first.close()

  const second = openRecords(folder)
  expect(second.table<number>('counter').get('n')).toBe(2000)
  second.close()
  expect(readFileSync(file(), 'utf8')).toBe('["counter","n",2000]\n')
})

test.each(['clone', 'renamed'])('a network whose folder another took over, by now named "%s", writes no more', name => {
  const [before, after] = [join(folder, 'clone'), join(folder, name)]
  const first = openRecords(before)
  renameSync(before, after)
  const second = openRecords(after)
  second.table('a').set('1', 'second')
  jest.spyOn(console, 'error').mockImplementation()
  // A real exit never returns, so the mock has to throw, or the refused write would run on.
  const exit = jest.spyOn(process, 'exit').mockImplementation(code => {
    throw new Error(`exit ${code}`)
  })
  expect(() => first.table('a').set('1', 'first')).toThrow('exit 1')
  exit.mockRestore()
  second.table('a').set('2', 'second')
  first.close()
  second.close()

  const third = openRecords(after)
  expect(third.table('a').values()).toEqual(['second', 'second'])
  third.close()
})
