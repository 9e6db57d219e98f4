/*
 * Pins the conversion between callers' amounts and bigint base units in both directions.
 */
import { fromAmount, toAmount } from './amounts'

// 1.2345e25 prints as "1.2345e+25"; padding "2345" to 25 places gives 12345 and 21 zeros.
test.each([
  [0, 0n],
  [1.5e9, 1_500_000_000n],
  [1e23, 10n ** 23n],
  [1.2345e25, 12345n * 10n ** 21n],
  [123456789e12, 123456789n * 10n ** 12n],
  ['12345678901234567890', 12345678901234567890n],
  [{ toFixed: () => '700' }, 700n],
  [7n, 7n],
])('takes %p as exact base units', (value, amount) => {
  expect(toAmount(value)).toBe(amount)
})

// 1e300 is whole, but its 301 digits exceed the 78 that `DIGITS` allows.
test.each([
  1.5,
  -1,
  1e-7,
  -1e23,
  1e300,
  NaN,
  Infinity,
  '',
  ' ',
  '1e21',
  '1.0',
  '-5',
  '0x10',
  { toFixed: () => '1.5' },
  undefined,
  null,
  true,
  [5],
])('refuses %p instead of guessing', value => {
  expect(() => toAmount(value)).toThrow('whole number')
})

test('gives a number only while that is exact', () => {
  expect(fromAmount(2n ** 53n - 1n)).toBe(Number.MAX_SAFE_INTEGER)
  expect(fromAmount(2n ** 53n + 1n)).toBe('9007199254740993')
})
