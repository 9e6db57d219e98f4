/*
 * Checks `selectCoins` with plain numbers: `pick` turns amounts into coins, and turns chosen coins
 * back into amounts in the order chosen.
 */
import { selectCoins, TOO_MANY } from './selectCoins'

const pick = (amounts: number[], wanted: number) => {
  const coins = amounts.map((amount, index) => ({ id: String(index), tokenID: '', amount: BigInt(amount) }))
  const chosen = selectCoins(coins, BigInt(wanted), 3)
  return Array.isArray(chosen) ? chosen.map(({ amount }) => Number(amount)) : chosen
}

// The limit is 3 coins, so four coins of 4 can't pay 16, though together they suffice.
test.each([
  ['the smallest coin that suffices alone', [5, 100, 20, 9], 10, [20]],
  ['an exact coin', [10, 100], 10, [10]],
  ['as few coins as possible', [4, 3, 9, 2], 14, [9, 4, 3]],
  ['nothing when all together are too little', [4, 3], 8, undefined],
  ['too many coins', [4, 4, 4, 4], 16, TOO_MANY],
])('chooses %s', (_, amounts, wanted, chosen) => {
  expect(pick(amounts, wanted)).toEqual(chosen)
})
