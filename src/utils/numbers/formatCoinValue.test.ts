/*
 * Pins the texts and numbers shown for prices, for the value of an amount and for price changes.
 * Table arguments are computed while the file loads, under the default decimal point, so a test
 * that needs the comma sets it in its own body.
 */
import { readPriceChange } from '@/components/token/priceChange'
import { formatAmount, formatPrice } from './formatCoinValue'
import { applyDecimalSeparator } from './separators'

afterEach(() => applyDecimalSeparator('.'))

// Both factors are cut before they are multiplied: 0.123456789 is 0.1234 by then, and the
// five-digit limit has nothing left to cut. In doubles, 4.35 × 100 would give 434.99999999999994.
test.each<[string, unknown, unknown]>([
  ['a price is cut, not rounded', formatPrice(2468.13579), '2,468.13'],
  ['a tiny price', formatPrice(0.000002468), '0.000002468'],
  ['no price', formatPrice(undefined), 0],
  ['price × amount', formatAmount(2, 150, 2, 2, true), '3'],
  ['no part of a unit is lost to binary fractions', formatAmount(4.35, 100, 0, 9, true, true), 435],
  ['the amount itself', formatAmount(1, 12_345_678_901, 9, 9, true), '12.34'],
  ['small values: five digits', formatAmount(1, 123_456_789, 9, 9, true), '0.1234'],
  ['a small amount keeps its worth', formatAmount(96_400, 19_900, 8, 8, true), '19.1836'],
  ['an unreadable price', formatAmount('x', 150, 2, 2, true, true), 0],
])('%s', (_case, shown, expected) => {
  expect(shown).toEqual(expected)
})

test('with a decimal comma, values stay the same and prices of the service are still read', () => {
  applyDecimalSeparator(',')
  expect(formatPrice(2468.13579)).toBe('2.468,13')
  // The value is written as "2.469" and must be read back with the point as a grouping sign.
  expect(formatAmount(1234.5, 2000, 3, 9, true, true)).toBe(2469)
  expect(readPriceChange('-12.3456')).toEqual({ isNegative: true, text: '-12,34%' })
})

test.each([
  ['12.3456', '+12.34%'],
  ['1.23456', '+1.234%'],
  ['-2.5', '-2.5%'],
  ['-0', undefined],
  ['', undefined],
  [undefined, undefined],
])('a change of %s', (change, text) => {
  expect(readPriceChange(change)?.text).toBe(text)
})
