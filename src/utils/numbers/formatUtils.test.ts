/*
 * Compares the formatters with exact results, from integers in smallest units to grouped texts,
 * plain numbers and dates. `toBe` tells 0 from '0', so the tables fix the type of a result as well
 * as its digits. The calls in the tables run while the file loads, before a test can switch to the
 * comma; only the comparison happens inside each test.
 */
import { formatUtils } from './formatUtils'
import { applyDecimalSeparator } from './separators'

/**
 * None of these formatters uses `this`, so they can be called apart from the object.
 */
const { amount, amountFull, amountVer2, amountSuffix, balance } = formatUtils

// The separator is one variable shared by the whole module, so a comma left behind would reach the
// next test.
afterEach(() => applyDecimalSeparator('.'))

// -1 unit isn't zero when it is checked, and only loses its digits while being written, hence the
// text '0'; 1 unit with both clip flags is cut to zero before that check, hence the number 0.
// Without decimals, `amountVer2(-3)` gets NaN as its digit count, and the catch in `display` hands
// back -3. 2,000,500 is divided to 2.0005, cut to 2.00 and then to "2M", while exactly 1,000,000
// lies in neither the K nor the M range because both bounds are strict.
test.each<[string, unknown, unknown]>([
  ['at most 4 digits from 1 up', amount(7305921846052, 9), '7,305.9218'],
  ['all digits below 1', amount(500000, 9), '0.0005'],
  ['zero is a number', amount(0, 9), 0],
  ['no amount is zero', amount(undefined, 9), 0],
  ['not a number is zero', amount('abc', 9), 0],
  ['infinite comes back', amount(Infinity, 9), Infinity],
  ['whole hundreds keep their zeros', amount(100e9, 9), '100'],
  ['negative', amount(-7305921846052, 9), '-7,305.9218'],
  ['negative, too small to show', amount(-1, 9), '0'],
  ['no decimals', amount(1500), '1,500'],
  ['every digit', amountFull(7305921846052, 9), '7,305.921846052'],
  [
    'digits beyond a double are neither lost nor rounded up',
    amountFull('999999999999999999', 18),
    '0.999999999999999999',
  ],
  ['the same with a long whole part', amountFull('12345678901234567891', 9), '12,345,678,901.234567891'],
  ['clip: none above 100,000', amount(730592184605200, 9, true), '730,592'],
  ['clip: 2 above 1,000', amount(7305921846052, 9, true), '7,305.92'],
  ['clip: exactly 1,000 isn’t above it', amount(1000.12345e9, 9, true), '1,000.12'],
  ['clip alone keeps small values whole', amount(123456789, 9, true), '0.123456789'],
  ['clip to five below 1', amount(123456789, 9, true, true), '0.12345'],
  ['clipped to nothing', amount(1, 9, true, true), 0],
  ['balance keeps zeros', balance(1500000000, 9, 4), '1.5000'],
  ['balance rounds toward zero', balance(-1999999999, 9, 2), '-1.99'],
  ['balance of zero', balance(0, 9, 4), 0],
  ['amountVer2 above 10', amountVer2(7305921870000, 9), '7,305.92'],
  ['amountVer2 at exactly 10.1234', amountVer2(10123400000, 9), '10.12'],
  ['amountVer2 tiny', amountVer2(12, 9), '0.000000012'],
  ['amountVer2 can’t place a value without decimals', amountVer2(-3), -3],
  ['K', amountSuffix(7305.92e9, 9), '7.3K'],
  ['M', amountSuffix(2000500e9, 9), '2M'],
  ['B', amountSuffix('1234567890000000000', 9), '1.23B'],
  ['exactly 1,000,000', amountSuffix(1000000e9, 9), '1,000,000'],
  ['no suffix', amountSuffix(999999000000, 9), '999.99'],
  ['below 1', amountSuffix(123456789, 9), '0.12345'],
  ['zero is a text here', amountSuffix(0, 9), '0'],
])('amounts: %s', (_, shown, expected) => expect(shown).toBe(expected))

test.each<[string, unknown, unknown]>([
  ['number', formatUtils.number('1234567.0891'), '1,234,567.0891'],
  ['number, no number', formatUtils.number('12 coins'), '12 coins'],
  ['number, empty', formatUtils.number(''), ''],
  ['no grouping', formatUtils.numberWithNoGroupSeparator(1234567.5), '1234567.5'],
  ['toFixed cuts zeros', formatUtils.toFixed(1.5, 2), '1.5'],
  ['toFixed keeps a whole ten', formatUtils.toFixed(10), '10'],
  ['toFixed leaves texts', formatUtils.toFixed('1.55', 1), '1.55'],
  ['toFixed of almost nothing', formatUtils.toFixed(-0.001, 2), '0'],
  ['notation M', formatUtils.formatWithNotation(730592184), '730.59M'],
  ['notation K', formatUtils.formatWithNotation(730592), '730.59K'],
  ['notation none', formatUtils.formatWithNotation(50000), 50000],
  ['notation cuts digits', formatUtils.formatWithNotation(5.678), 5.67],
  ['notation cuts no digit too many', formatUtils.formatWithNotation(1.15), 1.15],
  ['fixedNumber', formatUtils.fixedNumber(2.3456), 2.345],
  ['fixedNumber toward zero', formatUtils.fixedNumber(-2.3456, 2), -2.34],
  ['fixedNumber of a text', formatUtils.fixedNumber('2.5'), 2.5],
  ['fixedNumber of no number', formatUtils.fixedNumber('abc'), 0],
  ['digits at exactly 10', formatUtils.getDecimalsFromHumanAmount(10, 9), 3],
  ['digits at exactly 1', formatUtils.getDecimalsFromHumanAmount(1, 9), 4],
  ['digits of a tiny value', formatUtils.getDecimalsFromHumanAmount(0.000001, 18), 18],
  ['digits of a tiny value, few decimals', formatUtils.getDecimalsFromHumanAmount(0.000001, 2), 6],
  [
    'rescale',
    formatUtils.convertDecimalsToShadeDecimals({ number: '1234567890123456789', decimals: 18, shadeDecimals: 9 }),
    1234567890,
  ],
  [
    'rescale and show',
    formatUtils.convertDecimalsHumanAmount({ number: '1,500,000', decimals: 6, shadeDecimals: 9 }),
    '1.5',
  ],
  ['rescale nothing', formatUtils.convertDecimalsHumanAmount({ number: 'abc', decimals: 6, shadeDecimals: 9 }), 0],
])('numbers: %s', (_, shown, expected) => expect(shown).toBe(expected))

test('follows the decimal comma', () => {
  applyDecimalSeparator(',')
  expect(amount(7305921846052, 9)).toBe('7.305,9218')
  // "1.000,0000" loses its zeros and then the comma. The zeros after the point must stay, as the
  // point only groups digits here.
  expect(amount(1000e9, 9)).toBe('1.000')
  expect(amountFull(1000500000000, 9)).toBe('1.000,5')
  expect(formatUtils.toFixed(1.5, 2)).toBe('1,5')
})

test('writes local dates', () => {
  // Months count from 0, so 4 is May. The date is built from local parts, which keeps the expected
  // texts the same in every time zone.
  const evening = new Date(2021, 4, 9, 21, 5)
  expect(formatUtils.formatDateTime(evening)).toBe('09 May 09:05 PM')
  expect(formatUtils.formatDateTime(evening.getTime(), '')).toBe('09 May 09:05 PM')
  // This one takes seconds, not milliseconds.
  expect(formatUtils.formatUnixDateTime(evening.getTime() / 1000)).toBe('May 09 2021, 21:05')
})
