/*
 * Runs chunkedStorage on an in-memory store whose entries are open to the test, so header and
 * parts can be checked or deleted directly. Failures are staged through memoryStore: a write is
 * cut short, the store restarts, and what survived is compared with what the caller was told. That
 * store is one shared object, hence the reset before each test and in each round of the loop.
 */
import { memoryStore } from '@/platform/testing/keyValueStore'
import { chunkedStorage } from './chunkedStorage'

/**
 * Equals PART_LENGTH in chunkedStorage.ts, which isn't exported: the two must change together.
 */
const PART = 2_000_000
const { entries } = memoryStore

/** A long text that differs from others of another letter in every part. */
const long = (letter: string, length = 2 * PART + 1) => letter.repeat(length)

beforeEach(() => {
  memoryStore.reset()
  jest.spyOn(console, 'debug').mockImplementation()
})

test('stores a value of the greatest length as it is, and a longer one in parts', async () => {
  await chunkedStorage.setItem('Plain', long('a', PART))
  expect([...entries.keys()]).toEqual(['Plain'])

  // The emoji takes two 16-bit units and starts on the last one of part 0, so the cut falls
  // between its halves; joining must restore it.
  const value = `${long('a', PART - 1)}💶\n\tb`
  await chunkedStorage.setItem('Wallet', value)
  expect(entries.get('Wallet')).toBe('{"type":"LARGEDATA","noOfParts":2}')
  expect(entries.get('Wallet-part0')).toHaveLength(PART)
  expect(await chunkedStorage.getItem('Wallet')).toBe(value)
})

test('tells an absent value from a damaged one', async () => {
  await chunkedStorage.setItem('Wallet', long('a'))
  entries.delete('Wallet-part1')
  expect(await chunkedStorage.getItem('Wallet')).toBe('')
  await chunkedStorage.removeItem('Wallet')
  expect(await chunkedStorage.getItem('Wallet')).toBeNull()
})

test.each(['fails', 'killed'] as const)(
  'keeps the old or the new value whichever write is cut short (%s)',
  async how => {
    const old = long('a', 3 * PART)
    const cut = how === 'fails' ? memoryStore.failAtWrite : memoryStore.killAtWrite
    // Moves the cut one write further each round until `at` exceeds the writes made. Writes 1 to 3
    // are the new parts and write 4 the header naming them: an error up to there rejects, a later
    // one is only logged.
    for (let at = 1, isCut = true; isCut; at++) {
      memoryStore.reset()
      await chunkedStorage.setItem('Wallet', old)

      cut(at)
      const isWritten = await chunkedStorage.setItem('Wallet', long('b')).then(
        () => true,
        () => false,
      )
      isCut = memoryStore.writes >= at
      memoryStore.restart()
      expect((await chunkedStorage.getItem('Wallet')) === (isWritten ? long('b') : old)).toBe(true)

      // The next write cleans up, and can be cut short in its turn.
      cut(2)
      const isNextWritten = await chunkedStorage.setItem('Wallet', long('c')).then(
        () => true,
        () => false,
      )
      memoryStore.restart()
      expect((await chunkedStorage.getItem('Wallet'))?.[0]).toBe(isNextWritten ? 'c' : isWritten ? 'b' : 'a')
    }
    await chunkedStorage.setItem('Wallet', long('d'))
    // No partName in the header means that the parts are back under their usual names.
    expect(entries.get('Wallet')).toBe('{"type":"LARGEDATA","noOfParts":3}')
    expect([...entries.keys()].filter(key => key.includes('new'))).toEqual([])
  },
)

test('runs the operations on one key in the order of the calls', async () => {
  const { setItem, getItem, clear } = chunkedStorage
  // Nothing is awaited until all calls are queued, so only the queue can keep them in order.
  void setItem('Wallet', long('a'))
  const first = getItem('Wallet')
  void setItem('Wallet', long('b'))
  const second = getItem('Wallet')
  void clear()
  void setItem('Wallet', 'c')
  const third = getItem('Wallet')
  expect([(await first)?.[0], (await second)?.[0], await third]).toEqual(['a', 'b', 'c'])
  expect([...entries.keys()]).toEqual(['Wallet'])
})

test('hands the outcome to the callback too, for a long value its header', async () => {
  const report = jest.fn()
  await chunkedStorage.setItem('Wallet', long('a'))
  await chunkedStorage.getItem('Wallet', report)
  // The callback hangs on the read of the key itself, before any part is fetched.
  expect(report).toHaveBeenCalledWith(undefined, '{"type":"LARGEDATA","noOfParts":3}')

  memoryStore.readError = new Error('No disk')
  await expect(chunkedStorage.getItem('Wallet', report)).rejects.toThrow('No disk')
  expect(report).toHaveBeenLastCalledWith(memoryStore.readError)
})
