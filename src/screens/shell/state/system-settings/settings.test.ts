/*
 * Runs the settings and banner thunks against a real store with faked HTTP answers, and checks
 * what the selectors give afterwards. It pins down which answers replace the stored values and
 * which leave them alone.
 */
import { answerRequests } from '@/platform/testing/http'
import { clearAllCaches } from '@/services/memoryCache'
import { sessionHttp, setTokenHeader } from '@/services/sessionHttp'
import { createAppStore } from '@/store/testing/createAppStore'
import { getBanners, getSettings } from './settingsActions'
import { setBanners, settingsSelector } from './settingsSlice'

beforeEach(() => setTokenHeader('session'))

/**
 * Without an argument the banners entry is missing altogether; with "" it is there but holds no
 * JSON. These take different paths in `getBanners`: an early return, and a parse error that is
 * caught.
 */
const switches = (Message?: string) => [
  { Name: 'send' },
  ...(Message === undefined ? [] : [{ Name: 'banners', Message }]),
]

// "null" parses well and falls back to an empty list, so it clears the banners. "{}" parses too
// but isn't a list, so it is ignored.
test.each([
  ['a list', { data: { Result: switches('[{"a":1}]') } }, [{ a: 1 }]],
  ['null', { data: { Result: switches('null') } }, []],
  ['no text', { data: { Result: switches('') } }, ['old']],
  ['no entry', { data: { Result: switches() } }, ['old']],
  ['a record', { data: { Result: switches('{}') } }, ['old']],
  ['no reply', undefined, ['old']],
])('banners after %s', async (_case, answer, expected) => {
  // An answer cached in one case must not serve the next.
  clearAllCaches()
  answerRequests(sessionHttp, () => answer)
  const store = createAppStore()
  store.dispatch(setBanners(['old']))
  await store.dispatch(getBanners())
  expect(settingsSelector.bannersSelector(store.getState())).toEqual(expected)
})

test('keeps the service’s settings, empty ones too, and rejects without an answer', async () => {
  const store = createAppStore()
  answerRequests(sessionHttp, () => undefined)
  await expect(store.dispatch(getSettings())).rejects.toThrow()
  expect(settingsSelector.settings(store.getState())).toEqual([])
  answerRequests(sessionHttp, () => ({ data: { Result: { DisableDecentralized: 1 } } }))
  await store.dispatch(getSettings())
  expect(settingsSelector.settings(store.getState())).toEqual({ disableDecentralized: 1 })
  // A reply without `Result` still counts as an answer, so it replaces the earlier settings with
  // an empty record.
  answerRequests(sessionHttp, () => ({ data: {} }))
  await store.dispatch(getSettings())
  expect(settingsSelector.settings(store.getState())).toEqual({})
})
