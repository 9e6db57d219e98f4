import { restore } from '@/services/persistSlice'

test('stored fields come back without losing what the other network stored or what changed since', () => {
  const initial = { storage: { main: {}, test: {} }, list: [1, 2], kept: 'a', chosen: null as string | null }
  const current = { ...initial, kept: 'changed while reading' }
  const stored = { storage: { main: { bob: 1 } }, list: [3], kept: 'old', chosen: 'x', _persist: {} }
  expect(restore(stored, initial, current)).toEqual({
    storage: { main: { bob: 1 }, test: {} },
    list: [3],
    kept: 'changed while reading',
    chosen: 'x',
  })
})

test('a damaged entry leaves the slice as it is', () => {
  const state = { list: [1] }
  for (const stored of [undefined, null, 'text', 4, []]) expect(restore(stored, state, state)).toBe(state)
})
