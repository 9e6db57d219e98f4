/*
 * Checks how a backup file is named and offered, and which old files are deleted. Both depend on
 * the time, so the clock stands still at 09:07 on 5 March 2024.
 */
import { listTextFiles, memoryFiles, writeTextFile } from '@/platform/testing/files'
import { shareSheet } from '@/platform/testing/share'
import { deleteOldBackupFiles, shareBackupFile } from './backupFile'

beforeEach(() => {
  memoryFiles.clear()
  shareSheet.offered = []
  // Months count from 0, so 2 is March, which the file name writes as 03.
  jest.useFakeTimers({ now: new Date(2024, 2, 5, 9, 7) })
})
afterEach(() => jest.useRealTimers())

test.each([
  { outcome: 'shared', isShared: true },
  { outcome: 'dismissed', isShared: false },
  { outcome: new Error('No app takes it'), isShared: false },
] as const)('offers the file; $outcome', async ({ outcome, isShared }) => {
  shareSheet.outcome = outcome
  expect(await shareBackupFile('all keys')).toBe(isShared)
  const uri = expect.stringMatching(/\/quorlan_05_03_2024_09_07\.txt$/)
  expect(shareSheet.offered).toEqual([{ message: 'all keys', uri, title: 'Backup your accounts' }])
})

test('deletes its own files of more than a day ago, and no others', async () => {
  // A day ago is 4 March, 09:07: the file of 09:08 is a minute too young, that of 09:06 goes. The
  // other two don't fit the name pattern, whatever their age.
  const kept = ['quorlan_04_03_2024_09_08.txt', 'quorlan_01_02_2020_10_00.csv', 'quorlan_notes.txt']
  for (const name of [...kept, 'quorlan_04_03_2024_09_06.txt', 'quorlan_31_12_2023_23_59.txt'])
    await writeTextFile(name, 'x')
  await deleteOldBackupFiles()
  expect((await listTextFiles()).map(({ name }) => name)).toEqual(kept)
})
