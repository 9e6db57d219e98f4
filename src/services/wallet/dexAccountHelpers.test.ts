/*
 * Pins how `calculateValue` rounds the other side of a pair, and which input gives zero or
 * nothing.
 */
import { dexAccountHelpers } from './dexAccountHelpers'

const coin = (id: string) => ({ id, shadeDecimals: 0 })

// With 3 of a and 10 of b, an amount of 1 is worth 10 / 3 = 3.33: 3 with the floor, 4 without. An
// empty pool divides 0 by 0, which isn't finite and so becomes 0.
test.each([
  ['keeps the ratio', 10, { a: 100, b: 300 }, true, 30],
  ['rounds down', 1, { a: 3, b: 10 }, true, 3],
  ['rounds up', 1, { a: 3, b: 10 }, false, 4],
  [
    'is exact with large amounts',
    9_007_199_254_740_991,
    { a: '9007199254740991', b: '9007199254740991' },
    false,
    9_007_199_254_740_991,
  ],
  ['nothing for nothing', 0, { a: 3, b: 10 }, false, 0],
  ['nothing from an empty pool', 5, { a: 0, b: 0 }, false, 0],
])('the other side of a pair %s', (_case, amount, pair, isFloor, expected) => {
  expect(dexAccountHelpers.calculateValue(coin('a'), amount, coin('b'), pair, isFloor)?.outputValue).toBe(expected)
})

test('gives nothing without a pair', () => {
  expect(dexAccountHelpers.calculateValue(coin('a'), 1, coin('b'), undefined, true)).toBeUndefined()
})
