/*
 * Recognises two kinds of chain error from the fields of whatever was thrown.
 */
import { ErrorCode } from '@/errors/ErrorCode'
import { STACK_TRACE } from '@/errors/sdkErrors'

/**
 * Null and undefined become an empty object, so both checks answer false instead of throwing.
 */
const read = (error: unknown) => (error ?? {}) as { code?: unknown; stackTrace?: unknown }

export const isNotEnoughCoinErrorCode = (error: unknown): boolean =>
  read(error).code === ErrorCode.web_js_not_enough_coin

/** An earlier transaction still holds the coins. */
export const isPendingTx = (error: unknown): boolean => {
  const { stackTrace } = read(error)
  return typeof stackTrace === 'string' && stackTrace.includes(STACK_TRACE.REPLACEMENT)
}
