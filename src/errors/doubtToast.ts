import { ErrorCode } from './ErrorCode'
import type { Failure } from './Failure'
import { NO_ANSWER } from './sdkErrors'
import { userMessages } from './userMessages'

// The latest toast replaces the one before. The reloads behind a payment of unknown end meet the same dead network,
// and their "try again" must not take the place of "may have been sent" before anyone has read it.

/** Longer than other toasts: the form is empty by then, and nothing else tells why. */
const DOUBT_TOAST = { duration: 10_000 }

/** About as long as it takes to read. */
const DOUBT_SHOWN_FOR = 7000
let doubtShownAt = -Infinity

/** Shows "may have been sent" long enough to read what to do about it. */
export const showDoubt = ({ message }: Pick<Error, 'message'>): void => {
  doubtShownAt = performance.now()
  userMessages.showError(message, DOUBT_TOAST)
}

export const wouldHideDoubt = ({ code }: Failure): boolean =>
  (code === NO_ANSWER || code === ErrorCode.network_make_request_failed) &&
  performance.now() - doubtShownAt < DOUBT_SHOWN_FOR
