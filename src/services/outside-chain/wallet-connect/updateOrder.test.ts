/*
 * Feeds ids and updates to `followUpdates` in chosen orders and looks at the chain that comes out:
 * named, or unclear.
 */
import { followUpdates } from './updateOrder'

/**
 * Above 1e14, so `orderOf` drops the last three digits: MS + 900 and MS + 100 are equal, MS + 1500
 * is one more.
 */
const MS = 1_700_000_000_000_000

test.each<[string, unknown[], unknown]>([
  ['times', [MS + 3000, MS + 1500, MS + 2000], 'first'],
  ['times of one millisecond, their last digits by chance', [MS + 900, MS + 100], 'unclear'],
  ['times of a clock that was set back in between', [MS, MS + 3_600_000_000], 'unclear'],
  ['a counter, as text', ['10', '9'], 'first'],
  ['no ids', [null, undefined, null], 'unclear'],
  ['names', ['b5f0', 'a3c1'], 'unclear'],
])('what the bridge held comes newest first; ids: %s', (_name, ids, expected) => {
  const current = followUpdates()
  const handover = {}
  const chains = ids.map(
    (id, place) => current(id, { approved: true, chainId: place ? 'later' : 'first' }, handover)?.['chainId'],
  )
  // An update that is dropped leaves undefined here, so this finds the last chain that was still
  // told. With '10' and '9' that is the first one.
  expect(chains.findLast(Boolean)).toBe(expected)
})

test('a lower id may be late from the handover, or follow a clock that was set back: that leaves the chain unclear', () => {
  const current = followUpdates()
  const chainAfter = (id: number, chainId: number, handover?: object) =>
    current(id, { approved: true, chainId }, handover)?.['chainId']
  expect(chainAfter(MS + 3000, 1, {})).toBe(1)
  // Chain 1 differs from 'unclear' too, so a second lower id can't bring the chain back.
  expect([chainAfter(MS + 2000, 56), chainAfter(MS + 1000, 1)]).toEqual(['unclear', 'unclear'])
  expect(chainAfter(MS + 4000, 56)).toBe(56)
  // Each `{}` is another handover. 6 is lower but names the chain already known, 56; 5 names a
  // different one.
  expect([chainAfter(6, 56, {}), chainAfter(5, 1, {})]).toEqual([56, 'unclear'])
  expect(chainAfter(7, 1)).toBe(1)
})

test('the end of a session counts whatever its id', () => {
  const current = followUpdates()
  const handover = {}
  current(MS, { approved: true, chainId: 1 }, handover)
  expect(current(1, { approved: false }, handover)).toEqual({ approved: false })
})
