import { DOUBT_TOAST, noteDoubtShown } from '@/errors/doubtToast'
import { showError } from './toast'

/** Shows "may have been sent" long enough to read what to do about it. */
export const showDoubt = ({ message }: Pick<Error, 'message'>): void => {
  noteDoubtShown()
  showError(message, DOUBT_TOAST)
}
