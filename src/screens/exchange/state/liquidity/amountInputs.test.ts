/*
 * Pins down how typed text becomes amounts, limits and errors, both for coins going into a pool
 * and for coins coming out of a share, and how shares are valued and partners for a new pool
 * found. The field tests pass their text through the real form reducer before the amounts are read
 * from it.
 */
import { change, formReducer } from '@/components/form/state/formSlice'
import { exchangeMessages } from '@/utils/exchange/exchangeMessages'
import { digitsOf, getInputAmount, getInputShareAmount } from './amountInputs'
import { filterTokenList, getShareDataValue } from './shareMaths'

const { BALANCE_INSUFFICIENT, NEGATIVE_NUMBER, NOT_ENOUGH_NETWORK_FEE } = exchangeMessages
const typed = (text: string) => ({ form: formReducer({}, change('form', 'inputToken', text)) })

/**
 * The coin is also the fee coin, so the maximum is the balance less 200 if the balance is above
 * 200, and else the whole balance.
 */
const contributed = (text: string, amount: number, shadeDecimals = 0) =>
  getInputAmount(
    typed(text),
    [],
    { inputToken: { tokenId: 'qiv', amount, shadeDecimals } },
    { feeAmount: 200, feeToken: 'qiv' },
  )('form', 'inputToken')

// With 600 the maximum is 600 - 200 = 400. With 300 it is 100, which is below the fee, so even 1
// gets the fee error, while 101 reports the balance first. 150 can't cover the fee, so nothing is
// taken off. Empty or unreadable text counts as zero.
test.each([
  [600, '400', 400, undefined],
  [600, '401', 400, BALANCE_INSUFFICIENT],
  [300, '1', 100, NOT_ENOUGH_NETWORK_FEE],
  [300, '101', 100, BALANCE_INSUFFICIENT],
  [150, '150', 150, NOT_ENOUGH_NETWORK_FEE],
  [300, '', 100, NEGATIVE_NUMBER],
  [600, 'abc', 400, NEGATIVE_NUMBER],
])('of a balance of %d, "%s" may be contributed up to %d: %s', (balance, text, maxOriginalAmount, error) => {
  expect(contributed(text, balance)).toMatchObject({ maxOriginalAmount, error })
})

test('a balance that wasn’t read is not called too small', () => {
  const coins = { inputToken: { tokenId: 'aaa', amount: 0, isBalanceUnknown: true } }
  const input = getInputAmount(typed('1'), [], coins, { feeAmount: 200, feeToken: 'qiv' })('form', 'inputToken')
  // The unread balance is now that of the fee coin: 1 of 3 coins is within the share, so the error
  // can come only from the fee check.
  const fee = { feeAmount: 100, token: { amount: 0, isBalanceUnknown: true } }
  const share = { maxInputShareStr: '3', maxOutputShareStr: '3', share: 100 }
  const removed = getInputShareAmount(typed('1'), [], coins, fee, share)('form', 'inputToken')
  for (const { error } of [input, removed]) expect(error).toMatch(/^Your balance is not loaded yet/)
  expect(input.maxAmountDisplay).toBe('—')
})

test('the maximum of a large balance reads back to the unit', () => {
  // Less the fee this is 9000000000000001, still below 2^53. The inner call, with an empty field,
  // serves only to get the maximum as text.
  const balance = 9_000_000_000_000_201
  const input = contributed(contributed('', balance, 9).maxOriginalAmountText!, balance, 9)
  expect([digitsOf(input), input.error]).toEqual(['9000000000000001', undefined])
})

test('beyond 2^53 the maximum is covered by the balance, which is kept rounded, and a typed amount goes out as it is', () => {
  // As a number this rounds up to 9007199254740996, one more than is there. The maximum must not
  // exceed the true balance less 200, and may fall short of that by 4 units at most.
  const balance = 9_007_199_254_740_995n
  const { maxOriginalAmountText } = contributed('', Number(balance), 9)
  const input = contributed(maxOriginalAmountText!, Number(balance), 9)
  expect(input.error).toBeUndefined()
  expect(balance - 200n - BigInt(digitsOf(input))).toBeLessThan(5n)
  expect(BigInt(digitsOf(input))).toBeLessThanOrEqual(balance - 200n)
  expect(digitsOf(contributed('9007199.254740993', 1e16, 9))).toBe('9007199254740993')
})

// The units are the typed amount × 100 / 3, rounded up: 0.306 gives 10.2 and so 11. Too large an
// amount still yields the whole share of 100 beside its error, and a balance of 99 is one short of
// the fee.
test.each([
  ['3', 100, 100, undefined],
  ['3.01', 100, 100, BALANCE_INSUFFICIENT],
  ['0.306', 100, 11, undefined],
  ['', 100, 0, undefined],
  ['1.5', 99, 50, NOT_ENOUGH_NETWORK_FEE],
])('removing "%s" of 3 coins with %d for the fee takes %d of 100 units: %s', (text, amount, withdraw, error) => {
  const input = getInputShareAmount(
    typed(text),
    [],
    { inputToken: { tokenId: 'aaa', shadeDecimals: 9 } },
    { feeAmount: 100, token: { amount } },
    { maxInputShareStr: '3', maxOutputShareStr: '1', share: 100 },
  )('form', 'inputToken')
  expect(input).toMatchObject({ withdraw, error })
})

// A quarter of 10 is 2.5, shown as 2 without the broken unit; a pool with no shares, or no data at
// all, gives 0.
test.each([
  [{ share: 1, totalShare: 4, token1PoolValue: 10 }, 2.5, '2'],
  [{ share: 1, totalShare: 3, token1PoolValue: 3 }, 1, '1'],
  [{ share: 1, totalShare: 0, token1PoolValue: 10 }, 0, 0],
  [{}, 0, 0],
])('the share %j is worth %d and shown as %s', (shareData, maxInputShare, maxInputShareDisplayStr) => {
  expect(getShareDataValue({ shareData })).toMatchObject({ maxInputShare, maxInputShareDisplayStr })
})

test('a new pool is offered only with coins that have none yet, on either side', () => {
  const pools = [
    { token1Id: 'qiv', token2Id: 'a' },
    { token1Id: 'b', token2Id: 'qiv' },
    { token1Id: 'c', token2Id: 'd' },
  ]
  const tokenIds = ['qiv', 'a', 'b', 'c', 'd']
  expect(filterTokenList({ tokenId: 'qiv', pools, tokenIds, ignoreTokens: ['qiv'] })).toEqual(['c', 'd'])
})
