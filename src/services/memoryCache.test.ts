/*
 * Checks how long the memory cache keeps values and how callers share one request for a key. Fake
 * timers drive both the clock and the five-second limit on sharing, and `service` hands each
 * request to the test to settle at a chosen moment. Cache and running requests are module-wide, so
 * they are cleared before each test.
 */
import { cache, cachePromise, clearAllCaches, clearCache, clearWalletCaches, getCache, KEYS } from './memoryCache'

beforeEach(() => {
  clearAllCaches()
  jest.useFakeTimers()
})
afterEach(() => jest.useRealTimers())

test('keeps a value until its time is over', () => {
  cache('key', 'value', 40_000)
  jest.advanceTimersByTime(39_999)
  expect(getCache('key')).toBe('value')
  // At an age of exactly 40,000 ms the entry has ended: the age must be below the lifetime.
  jest.advanceTimersByTime(1)
  expect(getCache('key')).toBeNull()
})

test('a value has ended once the clock was set back to before it', () => {
  cache('key', 'value', 40_000)
  // The entry's age is now minus one hour, and a negative age counts as expired.
  jest.setSystemTime(Date.now() - 3_600_000)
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
  // The lifetime of 0 has no effect on a list or record: the first call has already stored it for
  // the default time.
  expect(await cachePromise('key', fetch, 0)).toBe(value)
  expect(fetch).toHaveBeenCalledTimes(times)
})

/** Requests that end when the test says so, in the order in which they were sent. */
const service = () => {
  const sent: { resolve: (value: string) => void; reject: (error: Error) => void }[] = []
  const ask = (key = 'key') =>
    cachePromise(key, () => new Promise<string>((resolve, reject) => sent.push({ resolve, reject })))
  // `sent.length` counts the real requests, however many callers asked.
  return { sent, ask }
}

test('callers share a request under way', async () => {
  const { sent, ask } = service()
  const answers = [ask(), ask()]
  sent[0]!.resolve('value')
  expect(await Promise.all([...answers, ask()])).toEqual(['value', 'value', 'value'])
  expect(sent).toHaveLength(1)
})

test.each<[string, (reject: (error: Error) => void) => void]>([
  ['fails', reject => reject(new Error('no'))],
  ['hangs', () => jest.advanceTimersByTime(5000)],
])('all who share a request that %s share one more', async (_case, happen) => {
  const { sent, ask } = service()
  const first = ask().catch(String)
  const answers = [ask(), ask()]
  await jest.advanceTimersByTimeAsync(0)
  // Both waiting callers now want a new request. The first to ask starts it, and the other finds
  // it under way and joins.
  happen(sent[0]!.reject)
  await jest.advanceTimersByTimeAsync(0)
  sent[1]!.resolve('value')
  expect(await Promise.all(answers)).toEqual(['value', 'value'])
  // In the hanging case the first request ends only here. It is no longer the one under way, so
  // its failure reaches its own caller and leaves the cached value alone.
  sent[0]!.reject(new Error('no'))
  expect([await first, await ask(), sent.length]).toEqual(['Error: no', 'value', 2])
})

test('nobody waits longer for a request that hangs because the clock was set back', async () => {
  const { sent, ask } = service()
  void ask()
  jest.setSystemTime(Date.now() - 3_600_000)
  void ask()
  // By the new clock the request would have 3,605,000 ms left to be shared; the wait is capped at
  // 5000.
  await jest.advanceTimersByTimeAsync(5000)
  expect(sent).toHaveLength(2)
})

test('a service that fails gets no request for each who waits', async () => {
  const { sent, ask } = service()
  const answers = [ask(), ask(), ask()].map(answer => answer.catch(String))
  for (const place of [0, 1]) {
    await jest.advanceTimersByTimeAsync(0)
    sent[place]!.reject(new Error(`no ${place}`))
  }
  // The first caller gets its own failure. The other two share the second request and its failure,
  // and no third is sent.
  expect([await Promise.all(answers), sent.length]).toEqual([['Error: no 0', 'Error: no 1', 'Error: no 1'], 2])
})

const PAGE = `${KEYS.SHADEDEX_HISTORY}-1`
test.each<[string, () => void]>([
  ['its key was cleared', () => clearCache(PAGE)],
  ['everything was cleared', clearAllCaches],
  ['the keychain changed', clearWalletCaches],
])('once %s, a request is no longer shared, nor its late answer kept', async (_case, happen) => {
  const { sent, ask } = service()
  const before = ask(PAGE)
  // The page has no cached value yet, so clearWalletCaches can find its key only among the
  // requests under way.
  happen()
  const after = [ask(PAGE), ask(PAGE)]
  sent[1]!.resolve('new')
  expect(await Promise.all(after)).toEqual(['new', 'new'])
  // The late answer still goes to the caller who asked for it, but isn't cached over the new one.
  sent[0]!.resolve('old')
  expect([await before, await ask(PAGE), sent.length]).toEqual(['old', 'new', 2])
})

// Clearing a key and storing a value both forget the request under way, so its answer is no longer
// kept.
test.each<[string, () => unknown, string | null]>([
  ['nothing', () => clearCache('key'), null],
  ['a newer value', () => cache('key', 'newer', 1000), 'newer'],
])('a late answer leaves %s in its place', async (_case, happen, kept) => {
  const { sent, ask } = service()
  const answer = ask()
  happen()
  sent[0]!.resolve('old')
  await answer
  expect(getCache('key')).toBe(kept)
})

test('drops only the older exchange’s pages when the keychain changes', () => {
  cache(`${KEYS.SHADEDEX_HISTORY}-1`, [], 1000)
  cache(KEYS.FeatureConfigs, [], 1000)
  clearWalletCaches()
  expect([getCache(`${KEYS.SHADEDEX_HISTORY}-1`), getCache(KEYS.FeatureConfigs)]).toEqual([null, []])
})
