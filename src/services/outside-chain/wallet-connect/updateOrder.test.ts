import { followUpdates } from './updateOrder'

const MS = 1_700_000_000_000_000

test.each<[string, unknown[], unknown]>([
  ['times', [MS + 3000, MS + 1500, MS + 2000], 'first'],
  ['times of one millisecond, their last digits by chance', [MS + 900, MS + 100], 'unclear'],
  ['a counter, as text', ['10', '9'], 'first'],
  ['no ids', [null, undefined, null], 'unclear'],
  ['names', ['b5f0', 'a3c1'], 'unclear'],
])('what the bridge held comes newest first; ids: %s', (_name, ids, expected) => {
  const current = followUpdates()
  const chains = ids.map(
    (id, place) => current(id, { approved: true, chainId: place ? 'later' : 'first' })?.['chainId'],
  )
  expect(chains.findLast(Boolean)).toBe(expected)
})

test('without ids a later move counts, and an end always does', () => {
  jest.useFakeTimers()
  const current = followUpdates()
  current(null, { approved: true, chainId: 1 })
  jest.advanceTimersByTime(5000)
  expect(current(null, { approved: true, chainId: 56 })).toMatchObject({ chainId: 56 })
  current(MS, { approved: true, chainId: 1 })
  expect(current(1, { approved: false })).toEqual({ approved: false })
  jest.useRealTimers()
})
