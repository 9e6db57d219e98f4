import { copyText } from '@/platform/clipboard'
import { showError, showInfo } from '@/services/toast'

/** Copies the value of a row, also an empty one, and says so in a plain note. Never rejects. */
export const copyWithNote = (text: string): Promise<void> =>
  copyText(text).then(
    () => showInfo('Copied'),
    () => showError('Please tap again to copy.'),
  )
