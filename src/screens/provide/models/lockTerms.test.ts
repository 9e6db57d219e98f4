import { initIndexOf, lockTermsOf, termEnd } from './lockTerms'
import type { GroupedCoin, PoolTerm } from './poolGroups'

const terms = (...months: number[]) => months.map(lockTime => ({ lockTime }) as PoolTerm)

test('the term of a year is chosen first, else the first', () => {
  expect([terms(3, 12, 6), terms(3, 6)].map(initIndexOf)).toEqual([1, 0])
})

test('a locked coin with a single term offers that', () => {
  const term = { lockTime: 6, apy: '30.00', termID: 3, min: 5 }
  expect(lockTermsOf({ ...term, locked: true } as GroupedCoin)).toEqual([term])
})

test.each([
  [12, '31 Jan 2026 10:00 AM'],
  [1, '03 Mar 2025 10:00 AM'],
])('%i months from 31 January end on %s', (lockTime, end) => {
  expect(termEnd({ lockTime }, new Date(2025, 0, 31, 10))).toBe(end)
})
