import { cache, cachePromise, clearAllCaches, clearWalletCaches, getCache, KEYS } from './memoryCache'

beforeEach(() => {
  clearAllCaches()
  jest.useFakeTimers()
})
afterEach(() => jest.useRealTimers())

test('keeps a value until its time is over', () => {
  cache('key', 'value', 40_000)
  jest.advanceTimersByTime(39_999)
  expect(getCache('key')).toBe('value')
  jest.advanceTimersByTime(1)
  expect(getCache('key')).toBeNull()
})

test.each([
  [0, 2],
  ['', 2],
  [undefined, 2],
  [[], 1],
  [{}, 1],
])('a fetch that gives %p runs %i times for two calls', async (value, times) => {
  const fetch = jest.fn(async () => value)
  await cachePromise('key', fetch)
  expect(await cachePromise('key', fetch, 0)).toBe(value)
  expect(fetch).toHaveBeenCalledTimes(times)
})

test('keeps nothing of a failed fetch', async () => {
  await expect(cachePromise('key', () => Promise.reject(new Error('no')))).rejects.toThrow('no')
  expect(getCache('key')).toBeNull()
})

test('drops only the older exchange’s pages when the keychain changes', () => {
  cache(`${KEYS.SHADEDEX_HISTORY}-1`, [], 1000)
  cache(KEYS.FeatureConfigs, [], 1000)
  clearWalletCaches()
  expect([getCache(`${KEYS.SHADEDEX_HISTORY}-1`), getCache(KEYS.FeatureConfigs)]).toEqual([null, []])
})
