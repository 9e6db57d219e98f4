import { genCode, TYPES } from './codeString'
import { ERROR_MESSAGES } from './ErrorCode'

export interface CustomErrorOptions {
  /** One of `CustomError.TYPES` or a name of the caller's own; "KNOWN_ERROR" when left out. */
  name?: string
  message?: string
  /** The failure that this one wraps. */
  rawError?: unknown
}

/**
 * A failure that the system raises itself. Without a name, `code` is a code string of `ErrorCode`
 * and the user's text comes from the table; for a failure reported by a service, `code` is the
 * service's number, `name` "API_ERROR" and `message` the service's words.
 */
export class CustomError extends Error {
  static readonly TYPES = TYPES

  code: string
  rawError: unknown
  date: Date

  constructor(code: string | number, { name, message, rawError }: CustomErrorOptions = {}) {
    super(message || 'Unknown error')
    this.name = name || TYPES.KNOWN_ERROR
    this.rawError = rawError
    this.code = String(code)
    this.date = new Date()

    if (this.name === TYPES.KNOWN_ERROR) {
      const known = ERROR_MESSAGES[this.code]
      if (known === undefined) throw new Error(`Invalid ${TYPES.KNOWN_ERROR} code! (code ${code})`)
      this.message = known
    } else if (this.name === TYPES.API_ERROR) {
      this.handleApiError(code)
    } else if (this.name === TYPES.WEB_JS_ERROR) {
      this.handleWebJsError(code)
    }
  }

  handleApiError(number: string | number) {
    this.code = genCode(TYPES.API_ERROR, number)
  }

  handleWebJsError(number: string | number) {
    this.code = genCode(TYPES.WEB_JS_ERROR, number)
  }
}
