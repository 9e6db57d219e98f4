/** What is read of a caught failure, whoever made it. */
export interface Failure {
  name?: string
  message?: string
  code?: string | number
  stack?: string
  rawError?: unknown
  detail?: unknown
  /** Set by the chain library on failed transactions only. */
  stackTrace?: string
  stackTraceCode?: string | number
}
