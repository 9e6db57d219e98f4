import { bodyLimit } from 'hono/body-limit'
import { ErrorCode, ServiceError } from './reply'

/** Many times a transaction or a coin's picture, the largest things that the wallet sends. */
const MAX_BODY = 1024 * 1024

/** Refuses a long body before any service reads it: what they take is kept, in memory and in the journal. */
export const limitBody = bodyLimit({
  maxSize: MAX_BODY,
  onError: c => {
    // The rest of the body is never read, so the connection can't carry another request.
    c.header('Connection', 'close')
    throw new ServiceError(ErrorCode.arguments, 'The request is too large.', 413)
  },
})
