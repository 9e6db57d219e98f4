import { MESSAGES } from '@/constants/messages'
import { ErrorCode } from './ErrorCode'
import type { Failure } from './Failure'
import { MAYBE_SENT } from './sdkErrors'

const NETWORK_BUSY = 'The network is a little busy. Please try again later.'
const PREVIOUS_PENDING = `Please wait for your previous transaction to finish processing. Simply try again later. (${ErrorCode.PENDING_TX})`

/** A failed transaction's text, by the chain's numeric codes such as "-1003: -1001". */
const transactionMessage = (chainCode: string): string => {
  if (chainCode.startsWith('-6009') || chainCode.startsWith('-6005') || chainCode.includes('-1003: -1022')) {
    return PREVIOUS_PENDING
  }
  const reason = chainCode.startsWith('-1016')
    ? ErrorCode.INVALID_FEE
    : chainCode === '-1003: -1001' || chainCode === '-4002: -1001'
      ? ErrorCode.INVALID_ACCOUNT
      : chainCode.startsWith('-6008')
        ? ErrorCode.INVALID_TIME
        : chainCode
  return `It looks like your transaction didn't go through.  Please wait a few minutes and try again (${reason})`
}

const SHORTFALLS: readonly unknown[] = [MESSAGES.NOT_ENOUGH_NETWORK_FEE, MESSAGES.INSUFFICIENT_BALANCE]

/** Coins that an earlier transaction holds have the same code, but those come back; who has too few waits in vain. */
export const isShortfall = ({ code, message }: Failure): boolean =>
  code === ErrorCode.web_js_not_enough_coin && SHORTFALLS.includes(message)

/** The text with the failure's code. `userMessage` is the one worked out for it, `fallback` what to say otherwise. */
export const failureMessage = (failure: Failure, userMessage: string, fallback: string): string => {
  const { code, name, detail, stackTrace, stackTraceCode } = failure
  if (code === MAYBE_SENT) return `${failure.message} (${code})`
  if (isShortfall(failure)) return failure.message!
  if (stackTrace) return transactionMessage(String(stackTraceCode ?? ''))
  if (code === ErrorCode.web_js_not_enough_coin) return `${PREVIOUS_PENDING} (${code})`

  const codeText = typeof code === 'string' ? code.toLowerCase() : ''
  if (codeText.includes('econnaborted')) return NETWORK_BUSY
  if (userMessage.toLowerCase().includes('lock wait timeout exceeded;')) return NETWORK_BUSY
  if (codeText.includes('api_error')) return `${userMessage} (${code})`
  if (typeof code === 'number' && name) return `${fallback} ${name}(${code})\n${detail ?? ''}`
  return code === undefined || code === '' ? fallback : `${fallback} (${code})`
}
