/*
 * Checks the exchange maths with hand-made coins, mostly in tables of inputs and expected texts or
 * base units. Several tables switch the decimal separator, which is shared by the whole module
 * graph and so is put back after each test.
 */
import { applyDecimalSeparator } from '@/utils/numbers/separators'
import {
  calculateContributeValue,
  convertToUSD,
  getExchangeRate,
  getOriginalPairRate,
  getPairRate,
  getPoolSize,
  getPrincipal,
  getShareStr,
  parseInputWithText,
} from './maths'

/**
 * Decimals of nine, six and none, so that a mix-up of the two coins' scales shows in the result.
 */
const QIV = { symbol: 'QIV', shadeDecimals: 9 }
const USD = { symbol: 'USD', shadeDecimals: 6 }
const WHOLE = { symbol: 'ONE', shadeDecimals: 0 }

afterEach(() => applyDecimalSeparator('.'))

// In the first row 2e9 is 2 QIV and 3e6 is 3 USD, so the rate is 1.5, or 1,500,000 base units. A
// rate below the last decimal is "0" but still makes a sentence; a value of 0 makes none.
test.each([
  ['.', USD, 2e9, 3e6, '1.5', 1_500_000, '1 QIV = 1.5 USD'],
  [',', USD, 2e9, 3e6, '1,5', 1_500_000, '1 QIV = 1,5 USD'],
  ['.', QIV, 3e9, 1e9, '0.333333333', 333_333_333, '1 QIV = 0.3333 QIV'],
  ['.', WHOLE, 1e9, 100, '100', 100, '1 QIV = 100 ONE'],
  ['.', QIV, 1e10, 1, '0', 0, '1 QIV = 0 QIV'],
  ['.', USD, 0, 0, '0', 0, ''],
  ['.', USD, 0, 5, 'Infinity', 0, ''],
] as const)('with "%s", the rate in %j of %d for %d', (separator, token2, token1Value, token2Value, ...expected) => {
  applyDecimalSeparator(separator)
  const pair = { token1: QIV, token2, token1Value, token2Value }
  const sentence = getExchangeRate(QIV, token2, token1Value, token2Value)
  expect([getPairRate(pair), getOriginalPairRate(pair), sentence]).toEqual(expected)
})

test.each([
  ['.', '2500.75', QIV, 2_500_750_000_000],
  [',', '2500,75', QIV, 2_500_750_000_000],
  ['.', '1,5', QIV, 0],
  ['.', '0.0000019', USD, 1],
  ['.', '1.5', WHOLE, 1.5],
  ['.', 'much', QIV, 0],
  ['.', '', QIV, 0],
] as const)('with "%s", the typed "%s" in base units', (separator, text, token, units) => {
  applyDecimalSeparator(separator)
  expect(parseInputWithText({ text, token })).toBe(units)
})

// 1e9 × 2e6 / 3e9 is 666,666.67 units, or 0.666667. No input gives an empty text, an empty pool
// undefined.
test.each([
  [1e9, 3e9, 2e6, '0.666667'],
  [0, 3e9, 2e6, ''],
  [NaN, 3e9, 2e6, ''],
  [1e9, 0, 10, undefined],
])('%d contributed to a pool of %d and %d takes %j of the other coin', (inputValue, inputPool, outputPool, text) => {
  expect(calculateContributeValue({ inputValue, outputToken: USD, inputPool, outputPool })).toBe(text)
})

// A quarter of the pool is 2,500.75975 QIV, shown as 2,500.75, and twice that is 5001.5. The other
// side shows 2 units; at 0.9 they are worth 1.8, rounded up to 2.
test('a share is valued by the amounts that it shows', () => {
  const shareData = { share: 1, totalShare: 4, token1PoolValue: 10_003_039e6, token2PoolValue: 10 }
  expect(getPrincipal({ token1: { ...QIV, priceUsd: 2 }, token2: { ...USD, priceUsd: 0.9 }, shareData })).toMatchObject(
    {
      str: '2,500.75 QIV + 0.000002 USD',
      token1USDHuman: 5001.5,
      token2USD: 2,
    },
  )
})

test('shares, sizes and dollar values', () => {
  expect([getShareStr(1, 3), getShareStr(5), getShareStr('1', '0')]).toEqual(['33.333%', '500%', '100%'])
  expect(getPoolSize(QIV, USD, 2_500_759e6)).toBe('2,500.75 QIV + 0 USD')
  // 2500.75 × 0.0000001 is 250.075 units, rounded up.
  expect(convertToUSD({ amount: '2,500.75', priceUsd: 0.0000001, shadeDecimals: 6 })).toBe(251)
  expect(convertToUSD({ amount: '1', priceUsd: 1 })).toBeNaN()
})
