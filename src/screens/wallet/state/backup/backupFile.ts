import dayjs from 'dayjs'
import customParseFormat from 'dayjs/plugin/customParseFormat'
import { alert } from '@/platform/alert'
import { deleteFile, listTextFiles, writeTextFile } from '@/platform/files'
import { shareFile } from '@/platform/share'

dayjs.extend(customParseFormat)

const FILE_NAME = '[quorlan_]DD_MM_YYYY_HH_mm[.txt]'

const askWhetherSaved = (): Promise<boolean> =>
  new Promise(answer =>
    alert(
      'Was your backup saved?',
      'The wallet can’t tell whether the file arrived. Please check that it is where you put it.',
      [
        { text: 'No', style: 'cancel', onPress: () => answer(false) },
        { text: 'Yes, it’s saved', onPress: () => answer(true) },
      ],
      { onDismiss: () => answer(false) },
    ),
  )

/** Writes all keys into a file and offers it through the share sheet. Tells whether the user shared it. */
export const shareBackupFile = async (text: string): Promise<boolean> => {
  try {
    const uri = await writeTextFile(dayjs().format(FILE_NAME), text)
    const outcome = await shareFile({ message: text, uri, title: 'Backup your accounts' })
    if (outcome === 'dismissed') await deleteFile(uri)
    return outcome === 'unknown' ? await askWhetherSaved() : outcome === 'shared'
  } catch {
    return false
  }
}

/** The files hold keys in the clear. Whoever received one has read it within a day. */
export const deleteOldBackupFiles = async (): Promise<void> => {
  const yesterday = dayjs().subtract(1, 'day')
  for (const { name, uri } of await listTextFiles()) {
    if (dayjs(name, FILE_NAME, true).isBefore(yesterday)) await deleteFile(uri)
  }
}
