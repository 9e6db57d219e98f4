/*
 * Checks the dollar text for plain, grouped and zero totals, for a coin without data and for an
 * unknown price.
 */
import { dollarValue } from './TotalRewardsView'

test.each([
  ['20', { shadeDecimals: 9, priceUsd: 0.0765432 }, '1.5308'],
  ['1,500.5', { shadeDecimals: 9, priceUsd: 2 }, '3,001'],
  ['0', { shadeDecimals: 9, priceUsd: 2 }, 0],
  ['20', {}, 0],
  ['20', { shadeDecimals: 9, priceUsd: 0, isPriceUnknown: true }, '—'],
])('%s QIV at %j is worth %s', (total, coin, dollars) => {
  expect(dollarValue(total, coin)).toBe(dollars)
})
