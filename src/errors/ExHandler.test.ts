/*
 * Checks the words that `ExHandler` finds for a caught value, first in its `message` and then in
 * the toast of a failed transaction. The first table reads the property alone and shows nothing.
 * The second goes through `showErrorToast(true)`, which adds codes and reasons, and reads the
 * result from a list that stands in for the toast host. The last test makes sure that a replaced
 * request reaches neither the toasts nor the console.
 */
import { MESSAGES } from '@/constants/messages'
import { setToastHost } from '@/services/toast'
import { CustomError } from './CustomError'
import { ErrorCode } from './ErrorCode'
import { ExHandler } from './ExHandler'

/**
 * Later fields win, so a case can replace the message "raw" as well as add a code or a stack
 * trace.
 */
const sdkError = (fields: object) => Object.assign(new Error('raw'), { name: 'WEB_JS_ERROR' }, fields)
const PENDING =
  'Please wait for your previous transaction to finish processing. Simply try again later. (KNOWN_ERROR(-6005))'
/**
 * The two spaces before "Please" belong to the expected text.
 */
const retry = (reason: string) =>
  `It looks like your transaction didn't go through.  Please wait a few minutes and try again (${reason})`

const toasts: string[] = []
setToastHost(({ kind, message }) => toasts.push(`${kind}: ${message}`))
// The host is registered once for the whole run, so the list is emptied before each test;
// otherwise the exact comparison with one toast would fail from the second case on.
beforeEach(() => void toasts.splice(0))

// Columns: case, caught value, fallback, expected message. An undefined fallback makes the
// constructor use its default. In the last row the empty message gives way to "Not sent", inside
// the frame of name and code.
test.each<[string, unknown, string | undefined, string]>([
  ['a thrown text', 'This pair is not existed on pancake', undefined, 'This pair is not existed on pancake'],
  ['nothing at all', undefined, undefined, 'Opps! Something went wrong.'],
  ['a plain error', new Error('x'), 'Could not load data', 'Could not load data\nx'],
  ['a plain error without words', new Error(), 'Could not load data', 'Could not load data'],
  [
    'a service failure that we know',
    new CustomError(-1027, { name: 'API_ERROR', message: 'memo' }),
    undefined,
    'Please supply a memo.',
  ],
  [
    'another service failure',
    new CustomError(-1000, { name: 'API_ERROR', message: 'Email invalid' }),
    undefined,
    'Email invalid\nAPI_ERROR[API_ERROR(-1000)]',
  ],
  [
    'a chain failure that we know',
    sdkError({ code: 'WEB_JS_ERROR(-3002)' }),
    undefined,
    'Something’s not quite right. Please try again later!',
  ],
  ['a silent network', sdkError({ code: 'WEB_JS_ERROR(-9002)', message: 'No answer.' }), undefined, 'No answer.'],
  [
    'another chain failure',
    sdkError({ code: 'WEB_JS_ERROR(-7)', message: '' }),
    'Not sent',
    'WEB_JS_ERROR: Not sent.\n Code[WEB_JS_ERROR(-7)]',
  ],
])('words for %s', (_case, caught, fallback, message) => {
  expect(new ExHandler(caught, fallback).message).toBe(message)
})

// The trace codes decide the reason. Of two codes, "-1016: -2" names -1016 but "-1003: -1001"
// names -1001, while a chain of three is quoted whole. The service case carries its code twice:
// once from the constructor's message, once added for the transaction.
test.each<[string, unknown, string]>([
  [
    'no connection',
    new CustomError(ErrorCode.network_make_request_failed),
    "Please make sure you're connected to the internet, then try again. (KNOWN_ERROR(-9))",
  ],
  ['a transaction before it', sdkError({ stackTrace: 'at', stackTraceCode: '-6005: -1' }), PENDING],
  ['a transaction before it, deeper down', sdkError({ stackTrace: 'at', stackTraceCode: '-1: -1003: -1022' }), PENDING],
  ['the fee', sdkError({ stackTrace: 'at', stackTraceCode: '-1016: -2' }), retry('KNOWN_ERROR(-1016)')],
  ['the account', sdkError({ stackTrace: 'at', stackTraceCode: '-1003: -1001' }), retry('KNOWN_ERROR(-1001)')],
  [
    'a longer chain of codes',
    sdkError({ stackTrace: 'at', stackTraceCode: '-1003: -1001: -5' }),
    retry('-1003: -1001: -5'),
  ],
  ['coins that are taken', sdkError({ code: 'WEB_JS_ERROR(-5)' }), `${PENDING} (WEB_JS_ERROR(-5))`],
  [
    'no QIV for the fee',
    sdkError({ code: 'WEB_JS_ERROR(-5)', message: MESSAGES.NOT_ENOUGH_NETWORK_FEE }),
    MESSAGES.NOT_ENOUGH_NETWORK_FEE,
  ],
  [
    'a time-out',
    Object.assign(new Error('timeout'), { code: 'ECONNABORTED' }),
    'The network is a little busy. Please try again later.',
  ],
  [
    'a service',
    new CustomError(-2, { name: 'API_ERROR', message: 'No' }),
    'No\nAPI_ERROR[API_ERROR(-2)] (API_ERROR(-2))',
  ],
  [
    'a number',
    Object.assign(new Error('x'), { code: 7, detail: 'why' }),
    'Opps! Something went wrong.\nx Error(7)\nwhy',
  ],
  ['no code', new Error('x'), 'Opps! Something went wrong.\nx'],
])('a failed transaction names its reason: %s', (_case, caught, message) => {
  new ExHandler(caught).showErrorToast(true)
  // Comparing the whole list also proves that the failure gave one toast and no second one.
  expect(toasts).toEqual([`error: ${message}`])
})

test('never shows or logs a request that a newer one replaced', () => {
  const log = jest.spyOn(console, 'debug').mockImplementation()
  const handler = new ExHandler(new CustomError(ErrorCode.api_request_cancelled))
  // Only this call can tell by its return value, as the form with a code returns undefined in
  // either case. The empty list below covers both.
  expect(handler.showErrorToast()).toBeUndefined()
  handler.showErrorToast(true)
  handler.writeLog()
  expect(toasts).toEqual([])
  expect(log).not.toHaveBeenCalled()
})
