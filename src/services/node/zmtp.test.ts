/*
 * Runs `zmqRequest` against real sockets on this machine: a ZeroMQ reply socket for exchanges that
 * succeed, plain TCP servers for those that fail. `fakeTcp.routes` leads the made-up address
 * `device:1` to the port that the system gave.
 */
import { once } from 'node:events'
import { createServer, type AddressInfo, type Socket } from 'node:net'
import { Reply } from 'zeromq'
import { fakeTcp } from '@/platform/testing/tcp'
import { zmqRequest } from './zmtp'

const ask = (text: string, timeout = 60_000) => zmqRequest('device', 1, text, timeout)

test('talks to a ZeroMQ reply socket, in short and long frames', async () => {
  const device = new Reply({ linger: 0 })
  await device.bind('tcp://127.0.0.1:*')
  fakeTcp.routes.set('device:1', Number(device.lastEndpoint?.split(':').pop()))
  try {
    // A body of 255 bytes is the longest for a short frame; its reply, one byte longer, already
    // needs a long one.
    for (const text of ['Café', 'x'.repeat(255), 'x'.repeat(256), 'é'.repeat(100_000)]) {
      const reply = ask(text)
      const [request] = await device.receive()
      await device.send(`${request}!`)
      expect(await reply).toBe(`${text}!`)
    }
  } finally {
    device.close()
  }
})

test.each<[string, (socket: Socket) => unknown, number, RegExp]>([
  ['is silent', () => {}, 300, /in time/],
  ['hangs up', socket => socket.end(), 60_000, /ended the connection/],
  ['answers nonsense', socket => socket.write('HTTP/1.1 400 '.repeat(10)), 60_000, /another protocol/],
])('gives up on a device that %s, and closes the connection', async (_, behave, timeout, failure) => {
  const server = createServer(socket => behave(socket.on('error', () => {}).resume())).listen(0, '127.0.0.1')
  await once(server, 'listening')
  fakeTcp.routes.set('device:1', (server.address() as AddressInfo).port)
  await expect(ask('{}', timeout)).rejects.toThrow(failure)
  // The server's `close` event waits for its connections to end, so one left open would hang the
  // test here.
  await once(server.close(), 'close')
})
