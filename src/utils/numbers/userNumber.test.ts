/*
 * Reads each typed text under both separator settings and compares the resulting smallest units,
 * with 0 for whatever that setting can't read.
 */
import { UNKNOWN_DECIMALS } from './decimal'
import { applyDecimalSeparator } from './separators'
import { typedUnits } from './userNumber'

afterEach(() => applyDecimalSeparator('.'))

// 9007199254740993 is 2^53 + 1, which a double can't hold. "1.5e-3" has an exponent, so its point
// counts as decimal under both settings.
test.each([
  ['1.5', 9, '1500000000', '0'],
  ['1,5', 9, '0', '1500000000'],
  ['1,000.5', 9, '0', '0'],
  ['1.000,5', 9, '0', '0'],
  ['1.', 9, '1000000000', '0'],
  [',5', 9, '0', '500000000'],
  ['1.5e-3', 9, '1500000', '1500000'],
  [' 007 ', 9, '7000000000', '7000000000'],
  ['9007199.2547409939', 9, '9007199254740993', '0'],
  ['1,9', 0, '0', '1'],
  ['5', UNKNOWN_DECIMALS, '0', '0'],
  ['', 9, '0', '0'],
  ['abc', 9, '0', '0'],
  ['Infinity', 9, '0', '0'],
])('%j of a coin with %d decimals is %s units; %s with a decimal comma', (text, decimals, ...units) => {
  // Point first, then comma, as in the two expected columns.
  const read = (['.', ','] as const).map(separator => {
    applyDecimalSeparator(separator)
    return typedUnits(text, decimals).toFixed()
  })
  expect(read).toEqual(units)
})
