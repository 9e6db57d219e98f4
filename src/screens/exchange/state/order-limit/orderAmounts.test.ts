/*
 * Pins down the arithmetic of limit orders: the starting price, what the percent buttons write,
 * and when an amount exceeds the balance. The coins come from two small builders with 9 and 6
 * decimals, so rounding shows up at different places. Amounts given to the builders are base
 * units, while the expected texts are in whole coins.
 */
import { getInputAmount, percentToBuy, percentToSell, priceTexts } from './orderAmounts'
import { maxAmountValidatorForBuyInput, maxAmountValidatorForSellInput } from './orderValidators'

const aaa = (amount: number) => ({ tokenId: 'aaa', symbol: 'AAA', shadeDecimals: 9, amount })
const usd = (amount: number) => ({ tokenId: 'usd', symbol: 'USD', shadeDecimals: 6, amount })

// The rate is the larger of the shown price and the price cut to four significant digits.
// 0.000012349 is shown as 0.000012, so 0.00001234 wins; 43150.789 cut to four digits is 43150, so
// the shown 43150.78 wins. The flagged coin in the last row keeps the shown 2, although 2.75 is
// larger.
test.each([
  [0.987654321, { shadeDecimals: 9 }, '0.9876', '0.9876'],
  [43150.789, { shadeDecimals: 6 }, '43150.78', '43,150.78'],
  [0.00019, { shadeDecimals: 9 }, '0.00019', '0.00019'],
  [0.000012349, { shadeDecimals: 6 }, '0.00001234', '0.000012'],
  [2.75, { shadeDecimals: 0, isQuorlanToken: true }, '2', '2'],
])('a pool price of %d starts the form close to the market', (price, coin, rate, rateStr) => {
  expect(priceTexts(price, coin)).toEqual({ rate, rateStr })
})

// 3456.78912 is shown as 3456.78, and half of that is 1728.39. Buying with 100 at a price of 3 is
// cut to the nine decimals of the bought coin, and a price of 0 buys nothing.
test('the percent buttons start from the available amount as it is shown, and write no digit that is not there', () => {
  expect(percentToSell(50, getInputAmount(aaa(3456_789_120_000)))).toBe('1728.39')
  expect(percentToSell(100, getInputAmount({ ...aaa(0), amount: 8_765_432.13e9 }))).toBe('8765432.13')
  expect(percentToBuy(100, getInputAmount(usd(100e6)), 3, 9)).toBe('33.333333333')
  expect(percentToBuy(100, getInputAmount(usd(100e6)), 0, 9)).toBe('0')
})

// 12,345,678,100 units less the fee of 100 leave exactly 12.345678, which may be sold in full. One
// unit more is refused, with the limit named as it is shown, 12.34. In the last row the fee takes
// the whole balance.
test.each([
  [12_345_678_100, '12.345678', undefined],
  [12_345_678_100, '12.345678001', 'Max amount you can order is 12.34 AAA'],
  [100, '0.000000001', 'Your AAA balance is insufficient.'],
])('of %d units less the fee, selling %s: %s', (balance, text, error) => {
  expect(maxAmountValidatorForSellInput(getInputAmount(aaa(balance), text, 100))).toBe(error)
})

// 100 USD at a price of 3 pay for 33,333,333,333 units, which is the limit itself and passes. A
// price of 0 affords nothing, while a price that is no number yields no message here.
test.each([
  [100e6, 3, 33_333_333_333, undefined],
  [100e6, 3, 33.34e9, 'Max amount you can order is 33.33 AAA'],
  [100e6, 0, 1, 'Max amount you can order is 0 AAA'],
  [100e6, NaN, 1, undefined],
  [0, 3, 1, 'Your USD balance is insufficient.'],
])('with %d units at a price of %d, buying %d: %s', (balance, customRate, buyOriginalAmount, error) => {
  const sellToken = usd(balance)
  const order = {
    sellInputAmount: getInputAmount(sellToken),
    customRate,
    buyToken: aaa(0),
    sellToken,
    buyOriginalAmount,
  }
  expect(maxAmountValidatorForBuyInput(order)).toBe(error)
})
