/*
 * Checks the swap validators at their limits: the last value that passes and the first that fails.
 * Further cases cover a missing minimum, a running quote and a text that is no number.
 */
import { QIV_ID } from '@/constants/tokenIds'
import {
  maxAmountValidatorForSellInput,
  maxAmountValidatorForSlippageTolerance,
  maxFeeValidator,
  minFeeValidator,
} from './swapValidators'

const INSUFFICIENT = 'Your balance is insufficient'

// An amount equal to the balance passes and one unit more fails; an empty balance gives the
// general message instead of a maximum.
test.each([
  [500, 500, undefined],
  [501, 500, 'Max amount you can convert is 0.5 XMR'],
  [1, 0, INSUFFICIENT],
])('selling %d of %d', (originalAmount, availableOriginalAmount, message) => {
  const input = { originalAmount, availableOriginalAmount, availableAmountText: '0.5', symbol: 'XMR' }
  expect(maxAmountValidatorForSellInput(input)).toBe(message)
})

// In the last case the minimum is missing, so the comparison fails and no message comes.
test.each([
  [30, 30, false, undefined],
  [29, 30, false, 'Amount must be greater than 0.03 QIV'],
  [29, 30, true, undefined],
  [0, undefined, false, undefined],
])('a fee of %d against a minimum of %d', (origininalFeeAmount, minFeeOriginal, isFetching, message) => {
  const fee = { origininalFeeAmount, minFeeOriginal, minFeeAmountText: '0.03', symbol: 'QIV' }
  expect(minFeeValidator(fee, isFetching)).toBe(message)
})

// Each balance leaves exactly 0 at a fee of 30: 1130 − 1000 − 30 − 100, then 130 − 30 − 100, then
// 1030 − 1000 − 30.
test.each([
  ['QIV is sold', { selltoken: QIV_ID, feetoken: QIV_ID, qivBalance: 1130 }],
  ['QIV pays the fee', { selltoken: 'coin', feetoken: QIV_ID, qivBalance: 130 }],
  ['the sold coin pays', { selltoken: 'coin', feetoken: 'coin', availableOriginalAmount: 1030 }],
])('the balance must cover the fee to the unit when %s', (_, balances) => {
  const check = (origininalFeeAmount: number, isFetching = false) =>
    maxFeeValidator({ originalAmount: 1000, networkfee: 100, origininalFeeAmount, isFetching, ...balances })
  // A fee of 31 brings the rest to −1, which is an error unless a quote is still running.
  expect([check(30), check(31), check(31, true)]).toEqual([undefined, INSUFFICIENT, undefined])
})

test.each([
  [0, undefined],
  [99.99, undefined],
  [100, 'Enter a number from 0 to 99.99 '],
  ['abc', 'Must be a number'],
])('a slippage of %s', (value, message) => expect(maxAmountValidatorForSlippageTolerance(value)).toBe(message))
