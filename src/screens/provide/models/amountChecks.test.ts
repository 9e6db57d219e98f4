/*
 * Pins the limits of the amount checks and the message that each refusal gives. An empty message
 * means that there is nothing to complain of, which covers an empty field as well as a valid
 * amount.
 */
import { MESSAGES } from '@/utils/exchange/dexConstants'
import { checkProvideAmount, checkWithdrawAmount, readAmount, writeAmount, type AmountRules } from './amountChecks'

const { BALANCE_INSUFFICIENT: TOO_MUCH, NOT_ENOUGH_QIV_NETWORK_FEE: NO_FEE, MUST_BE_INTEGER: FRACTION } = MESSAGES
const SEPARATOR = 'Must be a number. Decimal separator: point (see Settings)'
const atLeast = (min: string) => `Please enter a number greater than or equal to ${min}.`

/**
 * The amount and the fee come out of the same balance here, so `qivBalance` fills both places.
 */
const qiv = (qivBalance: number, inputMin = 100): AmountRules => ({
  inputToken: { shadeDecimals: 9 },
  inputBalance: qivBalance,
  inputMin,
  fee: 100,
  qivBalance,
  isQiv: true,
})
/**
 * A coin without decimals, of which the wallet holds 5. Calling this with no argument leaves the
 * fee rule out.
 */
const whole = (qivBalance?: number): AmountRules => ({
  inputToken: { shadeDecimals: 0 },
  inputBalance: 5,
  fee: 100,
  qivBalance,
})

// With `qiv(300, 200)` the balance just covers the minimum of 200 and the fee of 100. So 200
// passes, 300 passes as the whole balance with `payOnOrigin`, and 250 is refused for the fee.
test.each([
  ['', qiv(0), '', false],
  ['0.00000005', qiv(1e9), atLeast('0.0000001'), false],
  ['abc', qiv(1e9), atLeast('0.0000001'), false],
  ['1,000', qiv(1e13), SEPARATOR, false],
  ['1.000000001', qiv(1e9), TOO_MUCH, false],
  ['0.0000002', qiv(300, 200), '', false],
  ['0.0000003', qiv(300, 200), '', true],
  ['0.00000025', qiv(300, 200), NO_FEE, false],
  ['0.00000015', qiv(150), NO_FEE, false],
  ['0.00000095', qiv(1000), '', false],
  ['2.5', whole(100), FRACTION, false],
  ['5', whole(100), '', false],
  ['5', whole(99), NO_FEE, false],
  ['5', whole(), '', false],
  ['6', whole(), TOO_MUCH, false],
])('providing "%s" (case %#)', (text, rules, error, payOnOrigin) => {
  expect(checkProvideAmount(text, rules)).toEqual({ error, payOnOrigin })
})

// The tenth digit is cut off with 9 decimals: 5.0000000009 reads as 5e9 and equals the balance,
// while 5.000000001 is one unit over.
test.each([
  ['0', 9, atLeast('0.000000001')],
  ['1,000', 0, SEPARATOR],
  ['1.5', 0, FRACTION],
  ['5.0000000009', 9, ''],
  ['5.000000001', 9, TOO_MUCH],
])('withdrawing "%s" with %i decimals', (text, decimals, error) => {
  expect(checkWithdrawAmount(text, 5e9, decimals)).toBe(error)
})

test('the largest balance goes through the field to the last unit', () => {
  expect(readAmount(writeAmount(Number.MAX_SAFE_INTEGER, 9), 9)).toBe(Number.MAX_SAFE_INTEGER)
})
