/*
 * Checks the pool formulas on fixed pools: outputs over one and two pools, the input as the
 * inverse of the output, and the share of the pool that a trade takes.
 */
import { QIV } from '@/constants/coins'
import { ALE, ALE_POOL, pool, TEA, TEA_POOL } from '../../testing/tradeStore'
import { calculateInputValueCrossPool, calculateOutputValueCrossPool, calculateSizeImpact } from './poolMath'

// The last case needs the guard against negatives: with 50 on the input side and 5000 on the
// output side, -99 would give 5000 - ceil(250000 / -49) = 10102.
test.each([
  ['one pool', [TEA_POOL], QIV, 1e9, 4995],
  ['two pools', [ALE_POOL, TEA_POOL], ALE, 1000, 2497],
  ['no route', null, QIV, 1e9, 0],
  ['a pool that was not found', [undefined], QIV, 1e9, 0],
  ['a pool of other coins', [ALE_POOL], QIV, 1e9, 0],
  ['less than the fees, in a pool smaller than they are', [pool(TEA, 5000, 50)], QIV, -99, 0],
])('the output of %s', (_, route, input, amount, output) => {
  expect(calculateOutputValueCrossPool(route, input, amount, TEA)).toBe(output)
})

test.each([
  ['one pool', [TEA_POOL], QIV],
  ['two pools', [ALE_POOL, TEA_POOL], ALE],
])('through %s the input is the least that buys the output, and nothing buys the whole pool', (_, route, input) => {
  const needed = calculateInputValueCrossPool(route, input, 2497, TEA)
  expect(calculateOutputValueCrossPool(route, input, needed, TEA)).toBeGreaterThanOrEqual(2497)
  expect(calculateOutputValueCrossPool(route, input, needed - 1, TEA)).toBeLessThan(2497)
  // Taking all 5,000,000 divides by zero, and taking more turns the divisor negative; both must
  // end as 0.
  expect(calculateInputValueCrossPool(route, input, 5_000_000, TEA)).toBe(0)
  expect(calculateInputValueCrossPool(route, input, 6_000_000, TEA)).toBe(0)
})

// The first two rows lie on either side of the warning limit: exactly 10 percent is still quiet.
test.each([
  [495_000, null, '10', false],
  [495_050, null, '10.001', true],
  [1, null, '0.01', false],
  [0, null, null, false],
  [495_050, { protocol: 'Kyber' }, null, false],
  [495_050, { protocol: 'ShadeDex' }, '10.001', true],
])('the size impact of %d with the quote %j', (minimum, quote, impact, showWarning) => {
  expect(calculateSizeImpact(minimum, TEA, [ALE_POOL, TEA_POOL], 1, quote)).toEqual({ impact, showWarning })
})
