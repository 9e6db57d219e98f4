/*
 * Runs the token service together with the real API client and `authApi`, over a scripted service,
 * an in-memory store and a fake push service. The scripted service numbers its tokens by the token
 * requests it has received: the first gets `token 1`, and other addresses accept only the token
 * with the latest number. So `bodies` is both the record of what was sent and the state that
 * decides which token is valid.
 */
import type { InternalAxiosRequestConfig } from 'axios'
import { ANALYTICS } from '@/constants/analytics'
import { http } from '@/platform/http'
import { answerRequests } from '@/platform/testing/http'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { pushService } from '@/platform/testing/push'
import { apiServiceClient } from './apiServiceClient'
import { authApi } from './authApi'
import { authTokenService } from './authTokenService'
import { clearAllCaches } from './memoryCache'
import { sessionHttp } from './sessionHttp'

let bodies: Record<string, string>[]
/**
 * While true, requests get no reply at all, which the client reports as a network failure.
 */
let isDown: boolean

beforeEach(() => {
  memoryStore.reset()
  // The token is cached for the whole run, so without this a later test would be given an earlier
  // one's token and send no request.
  clearAllCaches()
  pushService.error = undefined
  pushService.isSilent = false
  bodies = []
  isDown = false
  answerRequests(sessionHttp, ({ url, data, headers }: InternalAxiosRequestConfig) => {
    if (isDown) return undefined
    if (url !== '/auth/new-token') {
      return headers.Authorization === `Bearer token ${bodies.length}` ? { data: { Result: 'fine' } } : { status: 401 }
    }
    bodies.push(JSON.parse(data))
    return { data: { Result: { Token: `token ${bodies.length}`, Expired: '' } } }
  })
})

afterEach(() => jest.useRealTimers())

test('asks for one token per run and remembers the device id once that has worked', async () => {
  isDown = true
  await expect(authTokenService.getToken()).rejects.toMatchObject({ code: 'KNOWN_ERROR(-9)' })
  // The device id is saved only after the service has given a token, so a failed request leaves
  // the store empty.
  expect(memoryStore.entries.size).toBe(0)

  isDown = false
  await authTokenService.getToken()
  expect(await authTokenService.login()).toBe('token 1')
  expect(bodies).toEqual([{ DeviceID: 'unique-id', DeviceToken: 'push-token' }])
  expect(memoryStore.entries.get('$device_id')).toBe('unique-id')
})

test('gives the stored device id, and a random push token where there is no push service', async () => {
  memoryStore.entries.set('$device_id', 'stored')
  pushService.error = new Error('No push service')
  // Goes past the cache, so two calls make two token requests and each needs a push token of its
  // own.
  await authTokenService.getTokenNoCache()
  await authTokenService.getTokenNoCache()
  expect(bodies.map(({ DeviceID }) => DeviceID)).toEqual(['stored', 'stored'])
  expect(bodies[0]!.DeviceToken).not.toBe(bodies[1]!.DeviceToken)
})

test('waits two seconds for a push service that never answers', async () => {
  jest.useFakeTimers()
  pushService.isSilent = true
  const asking = authTokenService.getTokenNoCache()
  await jest.advanceTimersByTimeAsync(1999)
  expect(bodies).toEqual([])
  // Completes the limit of 2 seconds; the request then goes out with a random push token.
  await jest.advanceTimersByTimeAsync(1)
  expect(bodies).toEqual([{ DeviceID: 'unique-id', DeviceToken: expect.not.stringMatching('push-token') }])
  await asking
})

// All but the last fail because `Token` is absent, no text or empty. `{ Error: {} }` takes another
// path: an error with neither code nor message is given the same sentence.
test.each([
  '<html>Log in to this Wi-Fi</html>',
  { Result: null },
  { Result: {} },
  { Result: { Token: 7 } },
  { Result: { Token: '' } },
  { Error: {} },
])('fails with a sentence for the answer %j', async data => {
  answerRequests(sessionHttp, () => ({ data }))
  await expect(authTokenService.getToken()).rejects.toThrow('an answer that the app can’t read')
})

test('replaces a token that the service refuses', async () => {
  await authTokenService.login()
  bodies.push({}) // from now on only "token 3" counts
  // The login got `token 1`, but two entries now make `token 2` the valid one, so this request is
  // refused. The renewal drops the cached token, its request becomes the third entry, and the
  // repeat succeeds with `token 3`.
  expect(await apiServiceClient.get('auth/profile')).toBe('fine')
  expect(await authTokenService.getToken()).toBe('token 3')
})

test('reports uses of the app without naming the user', async () => {
  const reports: Record<string, unknown>[] = []
  let arrive = () => {}
  answerRequests(http, ({ url, data }) => {
    reports.push({ url, ...JSON.parse(data) })
    arrive()
    return {}
  })
  const send = (metrics: Parameters<typeof authApi.updateMetrics>[0]) =>
    authApi.updateMetrics(metrics)(jest.fn(), () => ({}) as never, undefined)
  // An empty payment address sends no report, which is why a single entry is expected below.
  send({ userId: 7, type: 5, paymentAddress: '' })
  send({ userId: 7, type: 5, paymentAddress: '12Raw' })
  // `updateMetrics` returns before its report is sent, so the test waits for the handler to be
  // called.
  await new Promise<void>(resolve => (arrive = resolve))
  const hash = expect.stringMatching(/^[0-9a-f]{64}$/)
  expect(reports).toEqual([
    {
      url: ANALYTICS.ANALYTIC_ENDPOINT,
      created_at: expect.any(Number),
      user_id: hash,
      type_id: 5,
      payment_address: hash,
    },
  ])
})
