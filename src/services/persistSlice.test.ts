/*
 * Checks how stored fields are laid over a slice, first through `restore` alone, then through a
 * Redux store that redux-persist fills and writes. Fake timers move its delayed writes along.
 * `persistSlice` remembers reads and failed writes per key for as long as the module lives, so
 * each test with a store uses keys of its own.
 */
import { legacy_createStore, type UnknownAction } from 'redux'
import { persistStore } from 'redux-persist'
import { userMessages } from '@/errors/userMessages'
import { keyValueStore, memoryStore } from '@/platform/testing/keyValueStore'
import { persistSlice, restore } from '@/services/persistSlice'

test('stored fields come back without losing what the other network stored or what changed since', () => {
  const initial = { storage: { main: {}, test: {} }, list: [1, 2], kept: 'a', chosen: null as string | null }
  const current = { ...initial, kept: 'changed while reading' }
  const stored = { storage: { main: { bob: 1 } }, list: [3], kept: 'old', chosen: 'x', _persist: {} }
  // `kept` differs from its initial value, so the stored one is older and is skipped. `chosen` is
  // null in the slice, which accepts any stored value.
  expect(restore(stored, initial, current)).toEqual({
    storage: { main: { bob: 1 }, test: {} },
    list: [3],
    kept: 'changed while reading',
    chosen: 'x',
  })
})

test('what is damaged leaves the slice as it is', () => {
  const state = { list: [1], book: { main: { names: ['bob'] } } }
  // The very same object comes back, not a copy. An array counts as no record, so it is refused
  // like a text.
  for (const stored of [undefined, null, 'text', 4, []]) expect(restore(stored, state, state)).toBe(state)
  for (const book of [null, 'text', [null], { main: null }, { main: { names: null } }])
    expect(restore({ book, list: {} }, state, state)).toEqual(state)
  expect(restore({ list: [null, 2] }, state, state).list).toEqual([2])
})

test.each<[string, () => Promise<string | null>]>([
  ['slow', () => new Promise(() => undefined)],
  ['failing', () => Promise.reject(new Error('The store is busy'))],
])('what a %s store holds is not written over', async (how, getItem) => {
  jest.useFakeTimers()
  // The mock answers the second attempt as well, since `getItem` reads once more after a failure.
  const read = jest.spyOn(keyValueStore, 'getItem').mockImplementation(getItem)
  memoryStore.entries.set(`persist:${how}`, 'the address book')
  const reducer = (state = { names: 0 }, { type }: UnknownAction) =>
    type === 'add' ? { names: state.names + 1 } : state
  const store = legacy_createStore(persistSlice(how, ['names'], reducer))
  persistStore(store)
  // Beyond the five seconds after which redux-persist by default goes on without an answer;
  // `timeout: 0` turns that off. The slow read therefore never leads to a write, while the failing
  // one ends and its key in `unread` stops the write.
  await jest.advanceTimersByTimeAsync(10_000)
  store.dispatch({ type: 'add' })
  await jest.advanceTimersByTimeAsync(10_000)
  expect(memoryStore.entries.get(`persist:${how}`)).toBe('the address book')
  read.mockRestore()
  jest.useRealTimers()
})

test('a write that fails is told to the user', async () => {
  jest.useFakeTimers()
  // redux-persist logs a failed write by itself.
  jest.spyOn(console, 'error').mockImplementationOnce(() => {})
  const showError = jest.spyOn(userMessages, 'showError')
  memoryStore.failAtWrite(1)
  // No action is needed: the start hands the slice back for writing, and an empty store holds
  // nothing equal to it.
  persistStore(legacy_createStore(persistSlice('book', 'all', (state: object = {}) => state, 'Not saved')))
  await jest.advanceTimersByTimeAsync(100)
  expect(showError.mock.calls).toEqual([['Not saved']])
  jest.useRealTimers()
})

test('a start writes nothing that is stored already, and a return to that value is still written', async () => {
  jest.useFakeTimers()
  const reducer = (state = { on: false }, { type }: UnknownAction) => (type === 'flip' ? { on: !state.on } : state)
  const start = async () => {
    const store = legacy_createStore(persistSlice('lamp', ['on'], reducer))
    persistStore(store)
    await jest.advanceTimersByTimeAsync(100)
    return store
  }
  await start()
  // The first start has stored the entry, so the second reads the same text that it would write,
  // and `setItem` skips it.
  const setItem = jest.spyOn(keyValueStore, 'setItem').mockClear()
  const store = await start()
  expect(setItem).not.toHaveBeenCalled()

  // The second flip returns to the value read at the start. It is written because the first write
  // made `asRead` forget that value.
  for (const on of [true, false]) {
    store.dispatch({ type: 'flip' })
    await jest.advanceTimersByTimeAsync(100)
    // redux-persist serializes each field before the whole, so the boolean is stored as a text in
    // quotes.
    expect(memoryStore.entries.get('persist:lamp')).toContain(`"on":"${on}"`)
  }
  jest.useRealTimers()
})
