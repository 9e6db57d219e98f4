import { bestPath } from './pancakeRoute'

const pair = (one: string, other: string, reserve: bigint) =>
  new Map([
    [one, reserve],
    [other, reserve],
  ])

// The direct pair is shallow: it saves a fee on small amounts and costs dearly on large ones.
const PAIRS = [pair('a', 'c', 10n ** 7n), pair('b', 'a', 10n ** 12n), pair('b', 'c', 10n ** 12n), pair('c', 'd', 0n)]

test.each([
  ['c', 5000n, false, 'a c'],
  ['c', 5000n, true, 'a c'],
  ['c', 10n ** 6n, false, 'a b c'],
  ['c', 10n ** 6n, true, 'a b c'],
  ['c', 10n ** 12n, true, undefined],
  ['d', 5000n, false, undefined],
])('route %#: from a to %s', (dest, amount, isExactOutput, path) =>
  expect(bestPath(PAIRS, { source: 'a', dest, amount, isExactOutput })?.join(' ')).toBe(path),
)
