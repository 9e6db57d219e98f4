import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'

/** `isClosed`: the master key of that name doesn't open. Its owner is likely bringing it back, and must learn why not so. */
export const nameTakenError = ({ isClosed = false } = {}): CustomError => {
  const error = new CustomError(ErrorCode.master_key_name_existed)
  if (isClosed) {
    error.message = 'Your old master key with this name can’t be opened, but it is kept. Please choose another name.'
  }
  return error
}
