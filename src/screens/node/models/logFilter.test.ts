/*
 * Checks what `filterForLog` leaves of records, sentences, nested or cut-off JSON and errors.
 */
import { filterForLog, keepOutOfLogs, phoneId } from './logFilter'

beforeAll(async () => {
  // Awaited because the second row expects the phone's id to be cut already.
  await phoneId()
  // The outer quotes are dropped; the JSON-escaped and URL-encoded forms are registered as well,
  // which the `note` and `GET` rows need.
  keepOutOfLogs(`'my "wifi" pass'`)
})

test.each([
  [{ id: 1, refresh_token: 'x', data: { WPA: 'x', list: [{ ValidatorKey: 'x' }] } }, '{"id":1,"data":{"list":[{}]}}'],
  ['productInfo = {"verify_code":"unique-id.17","password":{"a":"x"}} ok', 'productInfo = {"verify_code":".17"} ok'],
  [{ reply: '{"token":"x","status":1}' }, '{"reply":"{\\"status\\":1}"}'],
  ['cut off: {"status":1,"token":"abc', 'cut off: {"status":1,'],
  [{ note: 'with my "wifi" pass' }, '{"note":"with "}'],
  [new Error('GET /?p=my%20%22wifi%22%20pass failed'), 'GET /?p= failed'],
  ['Send validator key failed', 'Send validator key failed'],
])('%j is logged as %s', (value, text) => expect(filterForLog(value)).toBe(text))
