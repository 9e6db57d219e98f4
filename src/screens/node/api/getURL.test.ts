/*
 * Runs getURL against a scripted fetch, with a fake connection and a stored user whose token is
 * "old". Each test queues the replies in the order the requests should be made, then checks the
 * result and what was sent. Renewing a token takes a place in that queue like any other request.
 */
import { fakeNetwork } from '@/platform/testing/connectivity'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { LocalStore } from '@/services/LocalStore'
import { getURL, METHOD } from './getURL'

type Canned = [status: number, body?: string] | Error

const fetching = jest.spyOn(globalThis, 'fetch')

const replies = (...list: Canned[]) =>
  fetching.mockImplementation(async () => {
    // A request beyond the script fails like a lost connection, and the call count then exposes
    // it.
    const next = list.shift() ?? new Error('One request too many')
    if (next instanceof Error) throw next
    const [status, body = ''] = next
    // The body is parsed only on demand, so an empty one makes a read reject, while a write falls
    // back to status 1.
    return { status, text: async () => body, json: async () => JSON.parse(body) } as Response
  })

const tokensSent = () => fetching.mock.calls.map(([, init]) => (init?.headers as Record<string, string>).Authorization)

const DOWN = new Error('No route')
const RENEWED: Canned = [200, '{"status":1,"data":{"token":"new"}}']

beforeEach(async () => {
  fetching.mockReset()
  fakeNetwork.connected = true
  memoryStore.reset()
  await LocalStore.saveUserInfo('{"token":"old","refresh_token":"refresh"}')
})

// After a 401 the second reply belongs to the renewal: a 401 there gives undefined, and status 0
// gives null. A read whose repeat fails also gives null, since the renewal catches the error. A
// second refusal after renewal is final.
test.each<[keyof typeof METHOD, Canned[], unknown]>([
  ['GET', [[200, '{"status":1,"data":5}']], { status: 1, data: 5 }],
  ['GET', [[200]], 'rejects'],
  ['GET', [DOWN], 'rejects'],
  ['GET', [[500]], { status: 0, data: '' }],
  ['POST', [[200]], { status: 1 }],
  ['PUT', [[200, '<html>']], { status: 1 }],
  ['POST', [DOWN], { status: 0, error: 'No route' }],
  ['DELETE', [DOWN], { status: 0, error: 'No route' }],
  ['GET', [[401], [401]], undefined],
  ['GET', [[401], [200, '{"status":0}']], null],
  ['GET', [[401], DOWN], null],
  ['GET', [[401], RENEWED, DOWN], null],
  ['GET', [[401], RENEWED, [401]], { status: 0, data: '' }],
])('%s answered with %j gives %j', async (method, canned, result) => {
  replies(...canned)
  expect(await getURL(METHOD[method], 'http://peer', {}, true).catch(() => 'rejects')).toEqual(result)
  expect(fetching).toHaveBeenCalledTimes(canned.length)
})

test('a refused token is renewed, and the request repeated in the same form', async () => {
  replies([401], RENEWED, [200, '{"status":1}'])
  expect(await getURL(METHOD.POST, 'http://peer', { a: 1 }, true, false)).toEqual({ status: 1 })
  expect(tokensSent()).toEqual(['Halvern old', 'Halvern refresh', 'Halvern new'])
  // The JSON body shows that the repeat kept multipart false.
  expect(fetching.mock.lastCall?.[1]?.body).toBe('{"a":1}')
})

test('a value can’t split the query, no token goes unasked, and nothing is sent offline', async () => {
  replies([200, '{}'])
  await getURL(METHOD.GET, 'http://peer', { qrcode: 'a b&key=c#' })
  fakeNetwork.connected = false
  expect(await getURL(METHOD.GET, 'http://peer')).toEqual({ status: 0, data: { message: 'Internet is offline' } })
  // The single call is the online one.
  expect(fetching.mock.calls).toEqual([['http://peer?qrcode=a%20b%26key%3Dc%23', { headers: {} }]])
})
