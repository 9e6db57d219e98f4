/*
 * Sends real requests to a small server on this machine, so that time-outs, cancelling and
 * refusals come from axios itself. The server echoes the path it was asked for, and the tests tell
 * from it how an address was joined.
 */
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { inspect } from 'node:util'
import { createCancelHandle, createHttpClient, isCancel } from './http'

let server: Server
let address: string

beforeAll(async () => {
  server = createServer((request, response) => {
    // Never answered: the request stays open until the client times out or cancels.
    if (request.url === '/slow') return
    response.statusCode = request.url === '/refused' ? 403 : 200
    response.setHeader('Content-Type', 'application/json')
    response.end(JSON.stringify({ url: request.url }))
  })
  // Port 0 lets the system choose a free one, which is read back below.
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
})

afterAll(() => {
  // The unanswered requests may still hold connections, and `close` alone would wait for them.
  server.closeAllConnections()
  server.close()
})

test.each(['path', '/path'])('joins base address and "%s" with one slash', async path => {
  const client = createHttpClient({ baseURL: `${address}/api/` })
  expect((await client.get(path)).data).toEqual({ url: '/api/path' })
  // A full address passes over the base address.
  expect((await client.get(`${address}/other`)).data).toEqual({ url: '/other' })
})

test('a time-out has the code that the app acts on, and no response', async () => {
  const error = await createHttpClient({ timeout: 50 })
    .get(`${address}/slow`)
    .catch(caught => caught)
  expect(error).toMatchObject({ code: 'ECONNABORTED' })
  expect(error.response).toBeUndefined()
})

test('a cancelled request tells the reason', async () => {
  const handle = createCancelHandle()
  const request = createHttpClient()
    .get(`${address}/slow`, { cancelToken: handle.token })
    .catch(caught => caught)
  handle.cancel('Request cancelled')
  const error = await request
  expect(isCancel(error)).toBe(true)
  expect(error.message).toBe('Request cancelled')
})

test('an error shows no token, and still lets a caller send again', async () => {
  const client = createHttpClient()
  const error = await client
    .post(`${address}/refused`, { PrivateKey: 'secret' }, { headers: { Authorization: 'Bearer secret' } })
    .catch(caught => caught)
  expect(inspect(error, { depth: 9 }) + JSON.stringify(error) + String(error)).not.toContain('secret')
  expect(error.response.status).toBe(403)
  // Hidden from printing, but still there for a caller that reads it by name.
  expect(error.config.headers.Authorization).toBe('Bearer secret')
})
