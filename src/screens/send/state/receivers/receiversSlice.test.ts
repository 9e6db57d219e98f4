/*
 * Runs the address book's reducer in a real Redux store, persisted to an in-memory storage,
 * through duplicates, partial updates, failed reads and restarts. Each call of start builds a new
 * store over the same storage, so a second call plays the restart of the app. Changes have to be
 * flushed before it, or the new store may not find them.
 */
import { legacy_createStore } from 'redux'
import { persistStore } from 'redux-persist'
import { keyValueStore, memoryStore } from '@/platform/testing/keyValueStore'
import { flushPersisted } from '@/services/persistSlice'
import { EXTERNAL_RECEIVERS, IN_NETWORK_RECEIVERS as keySave } from '../../models/receiver'
import { actionCreate, actionDelete, actionUpdate, listOf, receiversReducer } from './receiversSlice'

const start = async () => {
  const store = legacy_createStore(receiversReducer)
  // The callback comes once the stored state is loaded; without the wait a test could see the
  // empty initial lists.
  await new Promise<void>(started => persistStore(store, null, started))
  return { ...store, list: (key = keySave) => listOf(store.getState(), key).receivers }
}

const ann = { name: 'Ann', address: 'a', rootNetworkName: 'Ethereum' }
const withTwo = async () => {
  const book = await start()
  for (const receiver of [ann, { name: 'Bob', address: 'b' }]) book.dispatch(actionCreate({ keySave, receiver }))
  return book
}

// Entries left by an earlier test would make withTwo fail on a duplicate.
beforeEach(memoryStore.reset)

test.each([
  ['User exist!', actionCreate({ keySave, receiver: { name: 'Other', address: 'a' } })],
  ['User exist!', actionCreate({ keySave, receiver: { name: 'ANN', address: 'c' } })],
  ['Name is existed!', actionUpdate({ keySave, receiver: { name: 'bob', address: 'a' } })],
])('%s: %j changes nothing', async (message, action) => {
  const book = await withTwo()
  const before = book.list()
  expect(() => book.dispatch(action)).toThrow(message)
  // Compares by identity: a refused action leaves the very same array, not an equal copy.
  expect(book.list()).toBe(before)
  // Duplicates count within one list only, so Ann may also stand in the external one.
  book.dispatch(actionCreate({ keySave: EXTERNAL_RECEIVERS, receiver: ann }))
  expect(book.list(EXTERNAL_RECEIVERS)).toHaveLength(1)
})

test('an update changes only what it names', async () => {
  const book = await withTwo()
  // Only the case of the name differs, which is no clash, as an entry isn't compared with itself.
  book.dispatch(actionUpdate({ keySave, receiver: { address: 'a', name: 'ANN' } }))
  expect(book.list()[0]).toMatchObject({ name: 'ANN', rootNetworkName: 'Ethereum' })
  book.dispatch(actionUpdate({ keySave, receiver: { address: 'a', rootNetworkName: 'TomoChain' } }))
  expect(book.list()).toMatchObject([
    { name: 'ANN', rootNetworkName: 'TomoChain', updatedAt: expect.any(Number) },
    { name: 'Bob', updatedAt: null },
  ])
})

test('one failed read loses nothing; after two the book takes no entry that the next start would not know', async () => {
  await flushPersisted((await withTwo()).dispatch)
  const read = jest.spyOn(keyValueStore, 'getItem').mockRejectedValueOnce(new Error('busy'))
  expect((await start()).list()).toHaveLength(2)

  for (let times = 0; times < 2; times++) read.mockRejectedValueOnce(new Error('busy'))
  const unread = await start()
  const add = () => unread.dispatch(actionCreate({ keySave, receiver: { name: 'Cid', address: 'c' } }))
  expect(add).toThrow('Your address book could not be read')
  // Flushing a book that could not be read must not write its empty lists over the two stored
  // entries.
  await flushPersisted(unread.dispatch)
  expect((await start()).list()).toHaveLength(2)
})

test('the book comes back after a restart, beside the lists of another network', async () => {
  const other = { receivers: [ann] }
  // redux-persist serializes each top-level key by itself and then the whole, hence the JSON
  // inside JSON.
  memoryStore.entries.set('persist:root', JSON.stringify({ other: JSON.stringify(other) }))
  const book = await withTwo()
  book.dispatch(actionDelete({ keySave, receiver: ann }))
  await flushPersisted(book.dispatch)

  const again = await start()
  expect(again.list()).toMatchObject([{ name: 'Bob' }])
  expect(again.getState()['other']).toEqual(other)
})
