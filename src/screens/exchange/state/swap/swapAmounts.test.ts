/*
 * Checks the pure amount helpers: taking off the slippage, writing base units as field text and
 * reading them back, and choosing the better platform.
 */
import { applyDecimalSeparator } from '@/utils/numbers/separators'
import { typedUnits } from '@/utils/numbers/userNumber'
import {
  calMintAmountExpected,
  fieldText,
  findBestRateOfMaxBuyAmount,
  findBestRateOfMinSellAmount,
} from './swapAmounts'

// The separator is shared state, so a case that sets the comma must not leave it to the next.
afterEach(() => applyDecimalSeparator('.'))

// 999 less 1 percent is 989.01, which is rounded down to 989.
test.each([
  [999, 1, 989],
  [2000, 0.5, 1990],
  [1000, 100, 0],
])('%d less %d percent', (maxGet, slippagetolerance, left) =>
  expect(calMintAmountExpected({ maxGet, slippagetolerance })).toBe(left),
)

// The last amount is 1e21 + 1, whose final unit a double would lose.
test.each([
  ['.', '9007199254740991', '9007199.254740991'],
  [',', '1500000000', '1,5'],
  ['.', '1000000000000000000001', '1000000000000.000000001'],
] as const)('a field keeps every unit: %s %s', (separator, units, text) => {
  applyDecimalSeparator(separator)
  expect([fieldText(units, 9), typedUnits(text, 9).toFixed()]).toEqual([text, units])
})

// As text '9' would beat '10', so the first row proves a numeric comparison. Equal amounts go to
// the earlier candidate; 0 and NaN drop out.
test.each([
  ['9', '10', 'pancake', 'quorlan'],
  [5, 5, 'quorlan', 'quorlan'],
  [0, 5, 'pancake', 'pancake'],
  [0, NaN, undefined, undefined],
])('the better of %s and %s', (own, outside, most, least) => {
  const candidates = [
    { id: 'quorlan', amount: own },
    { id: 'pancake', amount: outside },
  ] as const
  expect([findBestRateOfMaxBuyAmount(candidates)?.id, findBestRateOfMinSellAmount(candidates)?.id]).toEqual([
    most,
    least,
  ])
})
