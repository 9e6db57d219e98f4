import { copyText } from '@/platform/clipboard'
import { showError, showInfo } from '@/services/toast'

/** Copies the value of a row, also an empty one, and says so, by default in a plain note. Never rejects. */
export const copyWithNote = (text: string, showNote = showInfo): Promise<void> =>
  copyText(text).then(
    () => showNote('Copied'),
    () => showError('Please tap again to copy.'),
  )
