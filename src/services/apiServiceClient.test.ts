/*
 * Checks how `apiServiceClient` unwraps replies, turns failures into errors, renews a refused
 * session token and cancels replaced requests, all without a network. `answer` puts a handler on
 * `sessionHttp` that notes each request in `requests` and then decides the reply, often by the
 * token the request carries. The client keeps its token and login hook between calls, so both are
 * reset before each test; tests about renewal then set a hook of their own.
 */
import type { InternalAxiosRequestConfig } from 'axios'
import { answerRequests, type Answer } from '@/platform/testing/http'
import { sleep, until } from '@/utils/async/wait'
import { later } from '@/utils/testing/later'
import { apiServiceClient, setLoginHook } from './apiServiceClient'
import { isApiAddress, sessionHttp } from './sessionHttp'

const { get, post, setTokenHeader } = apiServiceClient

/**
 * In the order of sending, with repeats after a renewal included, so its length tells how often
 * the service was asked.
 */
let requests: { address: string; token: unknown }[]

const answer = (handler: (request: InternalAxiosRequestConfig, token: unknown) => Answer | Promise<Answer>) =>
  answerRequests(sessionHttp, request => {
    // The whole header text, so handlers compare with `Bearer new`, not with `new`.
    const token = request.headers.Authorization
    requests.push({ address: sessionHttp.getUri(request), token })
    return handler(request, token)
  })

/**
 * The status 401 is what starts a renewal. The -2 in the body reaches a caller only where no
 * renewal is tried, as for the token request.
 */
const refused: Answer = { status: 401, data: { Error: { Code: -2, Message: 'expired' } } }
/** Comes after all that waits for no timer, however slow the machine. */
const nextTurn = () => sleep(0)

beforeEach(() => {
  requests = []
  // Must not be empty: with a login hook set, the client would then log in before its first
  // request and `old` would never be refused.
  setTokenHeader('old')
  setLoginHook(undefined)
  jest.spyOn(console, 'debug').mockImplementation()
})

test('reaches the same address with and without a slash, and hands over the result alone', async () => {
  answer(() => ({ data: { Result: { a: 1 } } }))
  expect(await get('system/configs')).toEqual({ a: 1 })
  await get('/system/configs')
  // The character before the path must be something other than a slash, so a doubled slash after
  // the base address fails here.
  expect(requests[0]).toEqual({ address: expect.stringMatching(/[^/]\/system\/configs$/), token: 'Bearer old' })
  expect(requests[1]).toEqual(requests[0])
})

test('sends the token to no other host', async () => {
  answer(() => ({ data: { Result: null } }))
  await post('https://example.org/node', {})
  expect(requests[0]!.token).toBeUndefined()
  // This host begins with the whole text of the API address, so a mere comparison of prefixes
  // would let it pass.
  expect(isApiAddress('https://api.x.organic/auth', 'https://api.x.org')).toBe(false)
  // What stands before the `@` is a user name; the host that would receive the token is
  // `example.org`.
  expect(isApiAddress('https://api.x.org@example.org/auth', 'https://api.x.org')).toBe(false)
})

test.each<[string, Answer, object]>([
  [
    'a service failure',
    { status: 500, data: { Error: { Code: -2009, Message: 'Closed' } } },
    { code: 'API_ERROR(-2009)', message: 'Closed' },
  ],
  [
    'a failure that calls itself a success',
    { data: { Error: { Code: -5, Message: 'No' } } },
    { code: 'API_ERROR(-5)', message: 'No' },
  ],
  [
    'a failure that has a result too',
    { status: 400, data: { Result: false, Error: { Code: -7, Message: 'No' } } },
    { code: 'API_ERROR(-7)', message: 'No' },
  ],
  ['a broken service', { status: 500, data: '<html>' }, { name: 'AxiosError', status: 500 }],
  ['no reply', undefined, { code: 'KNOWN_ERROR(-9)' }],
])('rejects for %s', async (_case, reply, error) => {
  answer(() => reply)
  await expect(get('x')).rejects.toMatchObject(error)
})

test('resolves with nothing for a reply that holds neither a result nor an error', async () => {
  answer(() => ({ data: {} }))
  expect(await get('x')).toBeUndefined()
})

test('a success with a result counts, whatever error stands beside it', async () => {
  // `false` is a result: after a successful status the client looks at `Error` only when `Result`
  // is null or undefined.
  answer(() => ({ data: { Result: false, Error: { Code: 0 } } }))
  expect(await get('x')).toBe(false)
})

test('renews an expired token once for all requests under way and sends them again in their order', async () => {
  answer(async ({ url }, token) => {
    // Holds the refusals back until all twenty requests have left with the old token.
    await nextTurn()
    return token === 'Bearer new' ? { data: { Result: url } } : refused
  })
  const login = jest.fn(async () => {
    await nextTurn()
    return 'new'
  })
  setLoginHook(login)
  const paths = Array.from({ length: 20 }, (_, index) => `path/${index}`)
  expect(await Promise.all(paths.map(path => get(path)))).toEqual(paths)
  expect(login).toHaveBeenCalledTimes(1)
  // Entries 0 to 19 are the refused requests, 20 to 39 their repeats with the new token.
  expect(requests.slice(20).map(({ address }) => address)).toEqual(requests.slice(0, 20).map(({ address }) => address))
})

test('gives up on a token that is refused for good', async () => {
  answer(() => refused)
  let count = 0
  const login = async () => `token ${count++}`
  setLoginHook(login)
  await expect(get('x')).rejects.toMatchObject({ message: 'We have an authorization issue.' })
  // Sent with `old`, `token 0` and `token 1`: after two renewals the third refusal is final.
  expect(requests).toHaveLength(3)
})

test('a failed renewal ends every waiting request, and the next one starts afresh', async () => {
  answer((_request, token) => (token === 'Bearer new' ? { data: { Result: 'fine' } } : refused))
  setLoginHook(async () => {
    await nextTurn()
    throw new Error('No connection')
  })
  const results = await Promise.allSettled([get('a'), get('b')])
  expect(results.map(result => result.status === 'rejected' && result.reason.message)).toEqual([
    'No connection',
    'No connection',
  ])
  // The failed login never replaced the token, so this request still goes out with `old`, is
  // refused and starts a renewal of its own.
  setLoginHook(async () => 'new')
  expect(await get('a')).toBe('fine')
})

test('ends when nobody can log in, and the token request waits for no token', async () => {
  answer(() => refused)
  await expect(get('x')).rejects.toMatchObject({ message: 'We have an authorization issue.' })
  // Without `isTokenRequest` the refused login would wait for the renewal that is itself waiting
  // for this login, and neither would end.
  setLoginHook(() => post('/auth/new-token', {}, { isTokenRequest: true }))
  await expect(get('x')).rejects.toMatchObject({ code: 'API_ERROR(-2)' })
})

test('a newer request to the same address replaces the older one', async () => {
  answer(async ({ url }) => {
    await nextTurn()
    return { data: { Result: url } }
  })
  const older = get('pools?cancelPrevious')
  // The whole path with its query is the key, so `id=1` makes this a different address and the
  // third request leaves it alone.
  const other = get('pools?id=1&cancelPrevious')
  const newer = get('pools?cancelPrevious')
  await expect(older).rejects.toMatchObject({ code: 'API_ERROR(-80007)' })
  expect(await newer).toBe('pools?cancelPrevious')
  expect(await other).toBe('pools?id=1&cancelPrevious')
})

test('an older request that waited for a token doesn’t replace the newer one', async () => {
  answer(async ({ url }, token) => (token === 'Bearer old' ? refused : { data: { Result: url } }))
  const token = later<string>()
  const login = jest.fn(() => token.promise)
  setLoginHook(login)
  const older = get('pools?cancelPrevious')
  // From here on the older request has been refused and hangs on the login.
  await until(() => login.mock.calls.length > 0)
  const newer = get('pools?cancelPrevious')
  await until(() => requests.length === 2)
  // Both requests are now sent again. The repeat keeps its first cancel handle, which the newer
  // request has already cancelled, so the older one ends instead of cancelling in turn.
  token.give('new')
  await expect(older).rejects.toMatchObject({ code: 'API_ERROR(-80007)' })
  expect(await newer).toBe('pools?cancelPrevious')
})
