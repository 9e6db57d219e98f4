/*
 * Pins the wording of the amount texts and the size of both message tables, so a key that is
 * added, dropped or overridden by accident shows up here.
 */
import { MESSAGES, MIN_INPUT, PRIORITY_LIST } from './dexConstants'
import { MESSAGES as OLDER_MESSAGES } from './dexTradeConstants'

test('texts name amounts with all their digits', () => {
  // One base unit at 9 decimals is 0.000000001.
  expect(MESSAGES.GREATER_OR_EQUAL(MIN_INPUT, 9)).toBe('Please enter a number greater than or equal to 0.000000001.')
  expect(MESSAGES.GREATER(0, 9)).toBe('Please enter a number greater than 0.')
})

test('the two tables differ where they should', () => {
  expect([MESSAGES.SHARE_INSUFFICIENT, OLDER_MESSAGES.SHARE_INSUFFICIENT]).toEqual([
    'Your contribute is insufficient.',
    'Your share is insufficient.',
  ])
  // 42 shared texts plus 14 own make 56; plus 1 own, 43.
  expect([Object.keys(MESSAGES).length, Object.keys(OLDER_MESSAGES).length, PRIORITY_LIST.length]).toEqual([56, 43, 25])
})
