/*
 * Checks how lock terms are offered, preselected, accepted and dated. The fixtures are cast from
 * partial objects and carry just the fields that the tested functions need.
 */
import { initIndexOf, isProvidable, lockTermsOf, termEnd } from './lockTerms'
import type { GroupedCoin, PoolTerm } from './poolGroups'

const terms = (...months: number[]) => months.map(lockTime => ({ lockTime }) as PoolTerm)

test('the term of a year is chosen first, else the first', () => {
  // In 3, 12, 6 the year is at index 1. Without a year `findIndex` gives -1, which is raised to 0.
  expect([terms(3, 12, 6), terms(3, 6)].map(initIndexOf)).toEqual([1, 0])
})

test('a locked coin with a single term offers that', () => {
  const term = { lockTime: 6, apy: '30.00', termID: 3, min: 5 }
  expect(lockTermsOf({ ...term, locked: true } as GroupedCoin)).toEqual([term])
})

const year = { termID: 4, min: 500 } as PoolTerm
const lock = { locked: true, termID: 2, min: 100, terms: [{ termID: 2, min: 100 }, year] } as GroupedCoin
const flexible = { locked: false, termID: 1, min: 10 } as GroupedCoin

// 499 would satisfy the first term of the lock, but the chosen one asks for 500. The text has no
// `termID`, so it matches no term, and a flexible coin must come without a term.
test.each([
  [lock, year, 500, true],
  [lock, year, 499, false],
  [lock, undefined, 500, false],
  [lock, 'pushed text', 500, false],
  [flexible, undefined, 10, true],
  [flexible, undefined, 9, false],
  [flexible, year, 500, false],
])('only what the service would credit can be confirmed (%#)', (coin, term, amount, expected) => {
  expect(isProvidable(coin, term as PoolTerm, amount)).toBe(expected)
})

// The start is passed in, because `termEnd` otherwise counts from the present time.
test.each([
  [12, '31 Jan 2026 10:00 AM'],
  [1, '03 Mar 2025 10:00 AM'],
])('%i months from 31 January end on %s', (lockTime, end) => {
  expect(termEnd({ lockTime }, new Date(2025, 0, 31, 10))).toBe(end)
})
