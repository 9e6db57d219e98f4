import { mkdtempSync, rmSync, utimesSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { lockDirectory } from './lock'

let folder: string
beforeEach(() => (folder = mkdtempSync(join(tmpdir(), 'lock-'))))
afterEach(() => rmSync(folder, { recursive: true }))

test('a directory is locked while its owner runs, and free again whatever became of him', () => {
  const release = lockDirectory(folder)
  expect(() => lockDirectory(folder)).toThrow('already running')
  release()

  // The parent process runs and has written the lock just now, or long ago: then only its number is the same.
  const path = join(folder, 'lock')
  writeFileSync(path, String(process.ppid))
  expect(() => lockDirectory(folder)).toThrow(`End process ${process.ppid} first`)
  utimesSync(path, 1, 1)
  lockDirectory(folder)()

  writeFileSync(path, '999999999')
  lockDirectory(folder)()

  // Its process has yet to write its number, or was killed right then.
  writeFileSync(path, '')
  expect(() => lockDirectory(folder)).toThrow('already running')
  utimesSync(path, 1, 1)
  lockDirectory(folder)()
})

test('who lost the lock while it stood still leaves it to the next', () => {
  const release = lockDirectory(folder)
  writeFileSync(join(folder, 'lock'), String(process.ppid))
  release()
  expect(() => lockDirectory(folder)).toThrow('already running')
})
