import { noteDoubtShown } from '@/errors/doubtToast'
import { showError } from '@/services/toast'

/** Shows "may have been sent" long enough to read what to do about it. */
export const showDoubt = ({ message }: Error): void => {
  noteDoubtShown()
  showError(message, { duration: 10_000 })
}
