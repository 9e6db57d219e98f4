/*
 * Settles the user's text when it is built and afterwards shows, logs or rethrows the failure. The
 * constructor wraps the caught value in `exception`, then tries a thrown text, the text for the
 * failure's type, and last the caller's fallback. Showing for a transaction passes that `message`
 * on to `getMessage`, which works from the exception again to add the code. `setMessage` must
 * therefore come before the call that shows the text.
 */
import { TYPES } from './codeString'
import { showDoubt, wouldHideDoubt } from './doubtToast'
import { ERROR_MESSAGES, ErrorCode } from './ErrorCode'
import type { Failure } from './Failure'
import { failureMessage, isShortfall } from './failureMessage'
import { MAYBE_SENT, NO_ANSWER } from './sdkErrors'
import { userMessages } from './userMessages'

const UNEXPECTED = 'Opps! Something went wrong.'
const TRY_AGAIN = 'Something went wrong. Please try again.'

/**
 * Besides real errors this accepts objects that look like one, or whose name is one of our types:
 * `{ name: 'API_ERROR' }` passes without message or stack. `Object.hasOwn` keeps inherited names
 * such as "toString" out.
 */
const isFailure = (value: unknown): value is Failure => {
  if (value instanceof Error) return true
  if (!value || typeof value !== 'object') return false
  const { message, name, stack } = value as Failure
  return Boolean(message && name && stack) || (typeof name === 'string' && Object.hasOwn(TYPES, name))
}

const messageOf = (value: unknown) => (value as Failure | null | undefined)?.message

/**
 * Turns whatever was caught into words for the user:
 *
 *     catch (error) { new ExHandler(error, 'Could not load your coins.').showErrorToast() }
 */
export class ExHandler {
  readonly exception: Failure
  message: string
  debugMessage: string | undefined

  constructor(caught: unknown, fallback: string = UNEXPECTED) {
    // Comes first because `ownMessage` reads `exception`. The substitute's text stays out of
    // `message`: for undefined the user reads the fallback, not "Unknown error".
    this.exception = isFailure(caught) ? caught : new Error('Unknown error')
    const own = typeof caught === 'string' ? caught : this.ownMessage(fallback)
    // Reads the caught value itself, so a bare `{ message: 'x' }`, which is no failure, still
    // gives the fallback followed by "x".
    this.message = own ?? this._getUnexpectedMessageError(caught, fallback)
    const { name, rawError } = this.exception
    // A known failure has the table's text as its message, so the stack of the error it wraps
    // tells more.
    this.debugMessage =
      (name === TYPES.KNOWN_ERROR && (rawError as Failure | undefined)?.stack) || this.exception.message
  }

  /** The text for a failure of the three types that have a table. */
  private ownMessage(fallback: string): string | undefined {
    const { name, message, code } = this.exception
    // Must stand before the table lookups: these failures already carry the words meant for the
    // user, and the lines below would replace them or add a code.
    if (name === TYPES.KNOWN_ERROR || code === MAYBE_SENT || code === NO_ANSWER || isShortfall(this.exception))
      return message
    if (name === TYPES.API_ERROR) return ERROR_MESSAGES[String(code)] ?? `${message}\n${name}[${code}]`
    if (name === TYPES.WEB_JS_ERROR) {
      return ERROR_MESSAGES[String(code)] ?? `${name}: ${message || fallback}.\n Code[${code}]`
    }
    return undefined
  }

  _getUnexpectedMessageError(caught: unknown, fallback: string): string {
    const message = messageOf(caught)
    return message ? `${fallback}\n${message}` : fallback
  }

  /** A request that a newer one replaced is no failure to the user: never shown, never logged. */
  private get isCancelled(): boolean {
    return this.exception.code === ErrorCode.api_request_cancelled
  }

  /** `withCode` is for transactions: the message then names the code that support asks for. */
  showErrorToast(withCode = false): this | undefined {
    // Nothing is shown and undefined comes back, so a chained call after this one needs `?.`.
    if (this.isCancelled || wouldHideDoubt(this.exception)) return undefined
    const message = withCode ? this.getMessage(this.message) : this.message
    // This code has a toast of its own, whatever the message. For others an empty message shows
    // nothing.
    if (this.exception.code === MAYBE_SENT) showDoubt({ message })
    else if (message) userMessages.showError(message)
    return withCode ? undefined : this
  }

  showWarningToast(): this {
    if (this.message) userMessages.showWarning(this.message)
    return this
  }

  /** The message with the failure's code, for transactions above all. */
  getMessage(fallback?: string): string {
    try {
      return failureMessage(this.exception, this.message, fallback || TRY_AGAIN)
    } catch (error) {
      // If composing the text throws, the thrown error's message becomes the text, so callers get
      // a string either way.
      return (error as Error).message
    }
  }

  /** The failure's message alone, without fallback or code. */
  getMessageError(): string {
    const { name, code, message } = this.exception
    if (!name) return TRY_AGAIN
    // A known failure skips the lookup because `CustomError` has already put the table's text in
    // its message. This method reads the exception, so `setMessage` does not affect it.
    const known = name === TYPES.WEB_JS_ERROR || name === TYPES.API_ERROR ? ERROR_MESSAGES[String(code)] : undefined
    return known || message || TRY_AGAIN
  }

  toastMessageError(): void {
    userMessages.showError(this.getMessageError())
  }

  getCodeError(): string | number | undefined {
    return this.exception.code
  }

  setMessage(message: string): this {
    this.message = message
    return this
  }

  setDebugMessage(message: string): this {
    this.debugMessage = message
    return this
  }

  throw(): never {
    // A caught value that was no failure leaves as the substitute error, not as itself.
    throw this.exception
  }

  writeLog({ useConsole = true }: { useConsole?: boolean } = {}): this {
    if (useConsole && !this.isCancelled) this._log2Console()
    return this
  }

  _log2Console(): void {
    console.debug(this._getLog())
  }

  _getLog(): string {
    const { name, code, stackTrace, stackTraceCode, stack } = this.exception
    // The time is that of logging, not of the failure. Fields that the failure lacks print as
    // "undefined".
    return `
      EXCEPTION ${name}
      Time: ${new Date().toUTCString()}
      User message: ${this.message}
      Debug message: ${this.debugMessage}
      Error code: ${code}
      StackTrace: ${stackTrace}
      StackTraceCode: ${stackTraceCode}
      Stack: ${stack}
    `
  }
}
