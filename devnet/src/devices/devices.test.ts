/*
 * Runs the played devices end to end, with a fresh network for every test. The tests act from
 * outside, over HTTP, ZeroMQ, WebSocket and bare TCP, then read the outcome from the replies, the
 * vendor or `network.controls`. The helpers read the shared `network` when they are called, so
 * they work only inside a test, after `beforeEach` has set it.
 */
import { once } from 'node:events'
import { connect, createServer, type AddressInfo } from 'node:net'
import { WebSocket } from 'ws'
import { Request } from 'zeromq'
import { startDevnet, type Devnet } from '..'

const CODE = 'QN-2400-100001'

let network: Devnet
beforeEach(async () => {
  network = await startDevnet({ port: 0 })
})
afterEach(() => network.close())

const json = async (path: string, init?: RequestInit) =>
  (await (await fetch(network.url + path, init)).json()) as Record<string, Record<string, unknown>>

/** Hands the device a network as a phone would, and gives what the vendor then knows. */
const handOver = async (wpa: string) => {
  // The token from this signup goes to the device, which checks in with it. The same token then
  // asks the vendor for the product, so both sides meet in one account.
  const body = new URLSearchParams({ email: 'phone@example.org', password: '1' })
  const token = (await json('/vendor/v4/user/signup', { method: 'POST', body })).data?.access_token
  const phone = new Request({ linger: 0 })
  phone.connect(`tcp://127.0.0.1:${await network.controls.devicePort(CODE, 'zmq')}`)
  // The single quotes belong to the value: the device takes a name or password only in that form.
  const fields = { ssid: "'Home'", wpa, qrcode: CODE, token, verify_code: 'v.1', validatorKey: 'k'.repeat(300) }
  await phone.send(JSON.stringify({ action: 'send_wifi_info', ...fields }))
  // The device replies after it has checked in, so waiting for the reply makes the vendor's answer
  // below final. The socket closes even if receiving fails.
  await phone.receive().finally(() => phone.close())
  const headers = { Authorization: `Halvern ${String(token)}` }
  return (await json('/vendor/v4/product/verify-code?verify_code=v.1', { headers })).data?.product
}

/**
 * Resolves with false on an error instead of rejecting, so that a refused path can be compared
 * like an open one.
 */
const opens = (path: string) =>
  new Promise<boolean>(done => {
    const socket = new WebSocket(`${network.url.replace('http', 'ws')}/devices/lan/${path}`)
    socket.on('error', () => done(false))
    socket.on('open', () => {
      socket.close()
      done(true)
    })
  })

test('a device that is given its home network checks in at the vendor', async () => {
  const product = await handOver("'home-secret'")
  const { productId, wifi } = network.controls.device(CODE)
  expect(wifi).toBe('Home')
  expect(product).toMatchObject({ product_id: productId, status: 1 })
})

// The first has the right form but opens no network. The second is the right password without its
// quotes, which counts as no password at all.
test.each(["'wrong'", 'home-secret'])('with the password %s it never gets out', async wpa => {
  expect(await handOver(wpa)).toBeUndefined()
  expect(network.controls.device(CODE).wifi).toBeUndefined()
})

test('over its hotspot it moves to another network, for its own code and the right password only', async () => {
  const change = async (qrcode: string, password: string) => {
    const query = new URLSearchParams({ qrcode, ssid: "'Garden'", password })
    await json(`/devices/lan/Node-100001/10.42.0.1/5000/change-wifi?${query}`)
    return network.controls.device(CODE).wifi
  }
  // The failing attempts come first, while the device is on no network; after a success they could
  // not give undefined.
  expect(await change('other', "'garden-secret'")).toBeUndefined()
  expect(await change(CODE, "'wrong'")).toBeUndefined()
  expect(await change(CODE, "'garden-secret'")).toBe('Garden')
})

test('a request for something that is no path ends its own connection, and not the network', async () => {
  const socket = connect(await network.controls.devicePort(CODE, 'http'), '127.0.0.1')
  // The target has no leading slash. `resume` discards whatever comes back, as unread data would
  // hold up the `close` event awaited next.
  socket.resume().write('GET *[ HTTP/1.1\r\nHost: device\r\n\r\n')
  await once(socket, 'close')
  expect(await json('/devices/lan/Node-100001/10.42.0.1/5000')).toEqual({ status: 1 })
})

test('the relay leads to the devices on the named network and nowhere else', async () => {
  // A real server that listens, so a false for its port shows that the relay declined, and not
  // that nobody was there.
  const other = createServer()
  await new Promise<void>(done => other.listen(0, '127.0.0.1', done).unref())
  const { port } = other.address() as AddressInfo
  network.controls.changeDevice(CODE, { wifi: 'Home' })
  const expected = {
    'Node-100001/10.42.0.1/5004': true,
    'Home/192.168.1.21/22': true,
    'Home/192.168.1.22/22': false,
    'Home/10.42.0.1/5004': false,
    'Node-100001/192.168.1.21/22': false,
    [`Home/127.0.0.1/${port}`]: false,
    [`Home/192.168.1.21/${port}`]: false,
    '%/10.42.0.1/22': false,
  }
  // The path stands beside the result so that a failure names it.
  for (const [path, open] of Object.entries(expected)) expect([path, await opens(path)]).toEqual([path, open])
  other.close()
})
