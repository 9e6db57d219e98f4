/*
 * Checks the conversions between base units, whole coins and typed text, first with a decimal
 * point and then with a decimal comma. The separator is state shared by the whole module, so the
 * order in which it is set and the conversions run matters.
 */
import { convertUtils, formatTime } from './convertUtils'
import { applyDecimalSeparator } from './separators'

const { toDecimals, toHash, toHumanAmount, toHumanAmountVer2, toInput, toNumber, toOriginalAmount, toShadeDecimals } =
  convertUtils

// Without this the comma set by the last test would stay in force for whatever runs after it.
afterEach(() => applyDecimalSeparator('.'))

// The results are computed while this table is built, before any test runs, so they see the
// separator in force at load; cases for another one need a test body of their own. `toBe` tells
// '1000000' from 1000000 and accepts NaN for NaN. Going from 9 to 18 decimals multiplies by 10^9:
// 1000000 becomes 10^15. The hash of 'abc' is 97 * 31^2 + 98 * 31 + 99 = 96354.
test.each<[string, unknown, unknown]>([
  ['to whole coins', toHumanAmount(1500000000, 9), 1.5],
  ['absent decimals', toHumanAmount(15), 15],
  ['empty amount', toHumanAmount('', 9), 0],
  ['no number', toHumanAmount('abc', 9), 0],
  ['0.1 has no rounding error', toOriginalAmount('0.1', 9), 100000000],
  ['a part of a unit is dropped', toOriginalAmount('1.9999999999', 9), 1999999999],
  ['the last unit of a large amount', toOriginalAmount('8999999.999999999', 9), 8999999999999999],
  ['empty text', toOriginalAmount('', 9), 0],
  ['grouped text', toOriginalAmount('7,305.5', 9), 0],
  ['without rounding', toOriginalAmount('0.5', 0, false), 0.5],
  ['a number', toOriginalAmount(1.5, 9), 1500000000],
  ['grouped text with removal', toNumber('7,305.5', true), 7305.5],
  ['grouped text without', toNumber('7,305.5'), NaN],
  ['binary text', toNumber(' 0B11'), NaN],
  ['hexadecimal amount', toOriginalAmount('0x10', 9), 0],
  ['blank text', toNumber('  '), 0],
  ['for an input', toInput('7,305.5'), '7305.5'],
  ['for an input, no text', toInput(undefined), undefined],
  ['to the other chain', toDecimals(1000000, { shadeDecimals: 9, decimals: 18 }), '1000000000000000'],
  ['and back', toShadeDecimals('1000000000000000', { shadeDecimals: 9, decimals: 18 }), 1000000],
  [
    'every digit, no exponent',
    toDecimals('12345678901234567891', { shadeDecimals: 9, decimals: 18 }),
    '12345678901234567891000000000',
  ],
  ['rescale no number', toDecimals('abc', { shadeDecimals: 9, decimals: 18 }), 'NaN'],
  ['as shown', toHumanAmountVer2(7305.92187, 9), 7305.92],
  ['as shown, small', toHumanAmountVer2(0.000305921, 9), 0.000305921],
  ['as shown, no number', toHumanAmountVer2('abc', 9), 0],
  ['hash', toHash('abc'), '96354'],
  ['hash wraps to a signed value', toHash('polygenelubricants'), '-2147483648'],
  ['hash of nothing', toHash(''), ''],
  ['time', formatTime(3725), '01:02:05'],
  ['token value', convertUtils.toRealTokenValue([{ id: 'a', shadeDecimals: 2 }], 'a', 150), 1.5],
  ['token value, unknown token', convertUtils.toRealTokenValue([], 'a', 150), 150],
])('%s', (_, result, expected) => expect(result).toBe(expected))

test('reads the decimal comma', () => {
  // Has to come before the calls below, which read the separator as they run.
  applyDecimalSeparator(',')
  expect(toNumber('0,25')).toBe(0.25)
  expect(toNumber('7.305,5', true)).toBe(7305.5)
  // The point now groups digits, and without the second argument grouped text is no number.
  expect(toNumber('7.305,5')).toBeNaN()
  expect(toNumber('1e-7')).toBe(1e-7)
  // Drops the grouping but keeps the comma, since the text goes back into an input.
  expect(toInput('7.305,5')).toBe('7305,5')
  expect(toOriginalAmount('0,1', 9)).toBe(100000000)
  expect(toHumanAmountVer2('7305,92187', 9)).toBe(7305.92)
})
