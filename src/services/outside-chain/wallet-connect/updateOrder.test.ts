import { followUpdates } from './updateOrder'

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
  expect(chains.findLast(Boolean)).toBe(expected)
})

test('whatever its id, an update counts after an earlier handover, and an end always does', () => {
  const current = followUpdates()
  const [first, second] = [{}, {}]
  current(MS, { approved: true, chainId: 1 }, first)
  expect(current(5, { approved: true, chainId: 56 }, second)).toMatchObject({ chainId: 56 })
  expect(current(4, { approved: true, chainId: 1 })).toMatchObject({ chainId: 1 })
  expect(current(1, { approved: false }, second)).toEqual({ approved: false })
})
