import { createHash } from 'node:crypto'
import { startDevnet } from 'devnet'
import { nodeUpdateScript } from '@/settings'
import { fakeSsh } from '../testing/ssh'
import { updateFirmware } from './updateFirmware'

jest.mock('../api/ssh', () => require('../testing/ssh'))

const request = { host: '192.168.1.21', accessToken: 'access.a-1', refreshToken: 'refresh_b/2=' }

beforeEach(() => {
  Object.assign(fakeSsh, { failAt: undefined, commands: [], connects: 0, open: 0 })
  jest.spyOn(console, 'debug').mockImplementation()
})
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

test('reports success one minute after the command was taken, and then disconnects', async () => {
  jest.useFakeTimers()
  const outcome = updateFirmware(request)
  await jest.advanceTimersByTimeAsync(59_999)
  expect(fakeSsh.open).toBe(1)
  expect(fakeSsh.commands).toEqual([{ host: request.host, command: expect.stringMatching(/access\.a-1.*refresh_b/) }])
  await jest.advanceTimersByTimeAsync(1)
  expect(await outcome).toBe(true)
  expect(fakeSsh.open).toBe(0)
})

test.each(['connect', 'execute'] as const)('fails when it can not %s, and leaves nothing open', async failAt => {
  fakeSsh.failAt = failAt
  expect(await updateFirmware(request)).toBe(false)
  expect(fakeSsh.open).toBe(0)
})

test.each([
  { host: '' },
  { host: ['10.0.0.1'] },
  { host: '8.8.8.8' },
  { host: '172.32.0.1' },
  { host: '192.168.1.1.example.org' },
  { host: '010.0.0.1' },
  { host: '10.0.0.256' },
  { accessToken: null },
  { accessToken: "a'; reboot; '" },
  { refreshToken: 'a\nreboot' },
])('opens no connection for %j', async change => {
  fakeSsh.failAt = 'connect'
  expect(await updateFirmware({ ...request, ...change })).toBe(false)
  expect(fakeSsh.connects).toBe(0)
})

test('opens no connection in a build without a digest', async () => {
  fakeSsh.failAt = 'connect'
  jest.replaceProperty(nodeUpdateScript as { digest: string }, 'digest', '')
  expect(await updateFirmware(request)).toBe(false)
  expect(fakeSsh.connects).toBe(0)
})

test('the default digest is that of the script which the local network serves', async () => {
  const network = await startDevnet({ port: 0 })
  const answer = await fetch(network.url + new URL(nodeUpdateScript.url).pathname)
  const script = await answer.text().finally(network.close)
  expect(createHash('sha256').update(script).digest('hex')).toBe(nodeUpdateScript.digest)
})
