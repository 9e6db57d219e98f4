/*
 * Checks what a `CustomError` makes of a code, a name and a message, and that the code tables stay
 * free of clashes.
 */
import { codeCreator } from './codeString'
import { CustomError } from './CustomError'
import { ERROR_MESSAGES, ErrorCode } from './ErrorCode'

// Columns: case, code, options, then the expected name, code string and message. The replaced
// request shows that name and code can disagree: without a name it is a KNOWN_ERROR, yet its code
// string begins with API_ERROR.
test.each([
  [
    'an own failure takes the text of the table',
    ErrorCode.timeout_promise,
    { message: 'timeout 17' },
    'KNOWN_ERROR',
    'KNOWN_ERROR(-2)',
    'Timeout excuting funtion',
  ],
  [
    'a service failure keeps the words of the service',
    -1027,
    { name: 'API_ERROR', message: 'Memo!' },
    'API_ERROR',
    'API_ERROR(-1027)',
    'Memo!',
  ],
  ['a service failure without words', -1027, { name: 'API_ERROR' }, 'API_ERROR', 'API_ERROR(-1027)', 'Unknown error'],
  ['a replaced request', ErrorCode.api_request_cancelled, {}, 'KNOWN_ERROR', 'API_ERROR(-80007)', 'Request cancelled.'],
  [
    'a name of the caller',
    ErrorCode.payment_address_empty,
    { name: 'payment address is empty' },
    'payment address is empty',
    'KNOWN_ERROR(-25)',
    'Unknown error',
  ],
])('%s', (_case, code, options, name, codeString, message) => {
  expect(new CustomError(code, options)).toMatchObject({ name, code: codeString, message })
})

test('refuses an own failure that the table has no text for', () => {
  expect(() => new CustomError(ErrorCode.INVALID_FEE)).toThrow('Invalid KNOWN_ERROR code! (code KNOWN_ERROR(-1016))')
})

test('gives every failure a code of its own', () => {
  // Adding or removing a failure changes these counts. A key used in two tables would also lower
  // the first, since the later spread overwrites the earlier.
  expect(Object.keys(ErrorCode)).toHaveLength(72)
  expect(new Set(Object.values(ErrorCode)).size).toBe(72)
  expect(Object.keys(ERROR_MESSAGES)).toHaveLength(56)

  const create = codeCreator('API_ERROR')
  create(-1)
  expect(() => create(-1)).toThrow('Code -1 is existed!')
})
