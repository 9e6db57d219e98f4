import { copyText } from '@/platform/clipboard'
import { showError, showSuccess } from '@/services/toast'

interface CopyMessages {
  /** An empty text shows nothing. */
  copiedMessage?: string
  errorMessage?: string
}

const set = async (
  text: unknown,
  { copiedMessage = 'Copied', errorMessage = 'Please tap again to copy.' }: CopyMessages = {},
): Promise<boolean> => {
  try {
    if (!text || typeof text !== 'string') throw new Error('There is no text to copy')
    await copyText(text)
    showSuccess(copiedMessage)
    return true
  } catch {
    showError(errorMessage)
    return false
  }
}

/** `set` copies a text, tells the user so or that it didn't work, and gives whether it did. */
export const clipboard = { set }
