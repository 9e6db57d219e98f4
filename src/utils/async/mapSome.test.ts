/*
 * Checks the limit, the order of results and the stop after a failure in mapSome.
 */
import { mapSome } from './mapSome'

test('a few are under way at a time, and the results keep the order of the items', async () => {
  const ends: (() => void)[] = []
  // Each item's resolver is kept under its number, so the test decides which one ends first.
  const work = jest.fn((item: number) => new Promise<number>(resolve => (ends[item] = () => resolve(item * 10))))
  const results = mapSome([0, 1, 2, 3], 2, work)
  const begunAfter = async (item: number) => {
    ends[item]!()
    await new Promise(setImmediate)
    return work.mock.calls.length
  }
  expect(work).toHaveBeenCalledTimes(2)
  // Ending 1 begins 2, ending 2 begins 3, and then no items are left, hence 3, 4, 4, 4.
  expect([await begunAfter(1), await begunAfter(2), await begunAfter(3), await begunAfter(0)]).toEqual([3, 4, 4, 4])
  expect(await results).toEqual([0, 10, 20, 30])
})

test('after a failure no more are begun', async () => {
  const work = jest.fn(async (item: number) => {
    if (item === 1) throw new Error('Refused.')
  })
  await expect(mapSome([0, 1, 2, 3, 4, 5, 6, 7], 2, work)).rejects.toThrow('Refused.')
  await new Promise(setImmediate)
  // The other worker may begin a few items before the rejection reaches it, so this is a bound and
  // not an exact count.
  expect(work.mock.calls.length).toBeLessThan(5)
})
