/** Numbers that the app knows a text for, or acts on. */
export const ErrorNumber = {
  /** A text that should be a key isn't one. */
  INVALID_KEY: -2,
  NOT_ENOUGH_COIN: -5,
  /** An argument failed a check, or the object isn't ready for the call. */
  INVALID_ARGUMENT: -1000,
  ACCOUNT_EXISTS: -2001,
  /** The text is a key of the chain, but not a private one. */
  INVALID_PRIVATE_KEY: -2005,
  /** The recovery phrase has an unknown word, a wrong checksum or wrong spacing. */
  INVALID_PHRASE: -2006,
  /** The stored wallet is missing, doesn't decrypt, or can't be written. */
  WALLET_STORAGE: -2007,
  CAN_NOT_CREATE_TX: -3002,
  /** The amount needs more coins than one transaction may spend: consolidate first. */
  TOO_MANY_INPUTS: -3006,
  /** The request needs a ticket, and the one for it is missing or under way. */
  NO_TICKET: -3011,
  /** The transaction was handed over, but nobody knows whether the chain has it. */
  MAYBE_SENT: -3010,
  TOKEN_BALANCE_ZERO: -4007,
} as const

/**
 * `stackTrace` marks a failed chain transaction and changes the text that the user sees:
 * set it on nothing else. `stackTraceCode` names the node's refusal, such as "-1003: -1001".
 */
export interface SdkErrorDetails {
  stackTrace?: string
  stackTraceCode?: string
  detail?: string
}

/** Every failure of this library. Messages never hold a key, a phrase or a pass phrase. */
export class SdkError extends Error {
  override name = 'WEB_JS_ERROR'
  code: string
  stackTrace?: string
  stackTraceCode?: string
  detail?: string

  constructor(number: number, message: string, details: SdkErrorDetails = {}) {
    super(message)
    this.code = `WEB_JS_ERROR(${number})`
    if (details.stackTrace) this.stackTrace = details.stackTrace
    if (details.stackTraceCode) this.stackTraceCode = details.stackTraceCode
    if (details.detail) this.detail = details.detail
  }
}

/** The chain has turned the transaction down: its coins have not moved. */
export class RefusedError extends SdkError {
  constructor(reason: string, message: string) {
    super(ErrorNumber.CAN_NOT_CREATE_TX, `The network refused the transaction. ${message}`, {
      stackTrace: `${reason} ${message}`,
      stackTraceCode: reason,
    })
  }
}

/** No failed transaction, so without `stackTrace`: another try could pay twice. Its history shows what became of it. */
export class MaybeSentError extends SdkError {
  constructor(
    readonly txId: string,
    message = 'The network did not answer. Your transaction may have been sent: please check your history before you send it again.',
  ) {
    super(ErrorNumber.MAYBE_SENT, message, { detail: txId })
  }
}

/** Whoever pays asks this of every failure, and then offers no other try. Goes by the code, so a copy counts too. */
export const isMaybeSent = (error: unknown): error is MaybeSentError =>
  (error as Partial<SdkError> | null | undefined)?.code === `WEB_JS_ERROR(${ErrorNumber.MAYBE_SENT})`
