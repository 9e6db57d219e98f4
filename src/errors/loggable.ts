import type { Failure } from './Failure'

/** What a log may hold of a failure. Logs can be copied, and the whole error of a request carries the session token. */
export const loggable = (error: unknown) => {
  const { name, code, message, stackTraceCode } = (error ?? {}) as Failure
  return { name, code, message, stackTraceCode }
}
