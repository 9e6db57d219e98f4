/*
 * Plays the sharing and the clearing of backup files against files in memory, with the clock set
 * to 5 March 2024, 09:07. Both the file name and the one-day limit come from that clock, so each
 * test starts from it and from an empty store.
 */
import { pressAlertButton, shownAlerts } from '@/platform/testing/alert'
import { listTextFiles, memoryFiles, writeTextFile } from '@/platform/testing/files'
import { shareSheet } from '@/platform/testing/share'
import { deleteOldBackupFiles, shareBackupFile } from './backupFile'

beforeEach(() => {
  memoryFiles.clear()
  shareSheet.offered = []
  jest.useFakeTimers({ now: new Date(2024, 2, 5, 9, 7) })
})
afterEach(() => jest.useRealTimers())

test.each<{ outcome: typeof shareSheet.outcome; answer?: string; isShared: boolean; files: number }>([
  { outcome: 'shared', isShared: true, files: 1 },
  { outcome: 'dismissed', isShared: false, files: 0 },
  { outcome: 'unknown', answer: 'Yes, it’s saved', isShared: true, files: 1 },
  { outcome: 'unknown', answer: 'No', isShared: false, files: 1 },
  { outcome: new Error('No app takes it'), isShared: false, files: 1 },
])('offers the file; %j', async ({ outcome, answer, isShared, files }) => {
  shareSheet.outcome = outcome
  const sharing = shareBackupFile('all keys')
  // Lets the pending promises run as far as the alert; `sharing` can't be awaited yet, since an
  // unknown outcome waits for a button.
  await jest.advanceTimersByTimeAsync(0)
  if (answer) pressAlertButton(answer)
  expect(shownAlerts).toEqual([])
  expect(await sharing).toBe(isShared)
  expect(memoryFiles.size).toBe(files)
  const uri = expect.stringMatching(/\/quorlan_05_03_2024_09_07\.txt$/)
  expect(shareSheet.offered).toEqual([{ message: 'all keys', uri, title: 'Backup your accounts' }])
})

test('deletes its own files of more than a day ago, and no others', async () => {
  // The limit is 4 March, 09:07: 09_08 is a minute too young, 09_06 goes. The other two don't fit
  // the name format, so they parse to an invalid date, which is before nothing.
  const kept = ['quorlan_04_03_2024_09_08.txt', 'quorlan_01_02_2020_10_00.csv', 'quorlan_notes.txt']
  for (const name of [...kept, 'quorlan_04_03_2024_09_06.txt', 'quorlan_31_12_2023_23_59.txt'])
    await writeTextFile(name, 'x')
  await deleteOldBackupFiles()
  expect((await listTextFiles()).map(({ name }) => name)).toEqual(kept)
})
