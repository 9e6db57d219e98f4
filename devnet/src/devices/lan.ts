/*
 * Turns a network name, a host and a factory port into one server of one played device, and
 * carries traffic to it. Plain requests come through the router and are fetched again from the
 * device; WebSocket upgrades become a two-way stream of bytes. Both resolve their path with
 * `target` and get the real port from `ports`, which starts a server on first use. The owner of
 * the HTTP server has to pass its upgrade events to `upgrade`, and call `close` at the end.
 */
import { once } from 'node:events'
import type { IncomingMessage } from 'node:http'
import { connect } from 'node:net'
import type { Duplex } from 'node:stream'
import { Hono } from 'hono'
import { createWebSocketStream, WebSocketServer } from 'ws'
import { FACTORY, HOME_NETWORKS } from './catalog'
import type { PlayedDevice } from './playedDevice'
import { openPorts, type PortName } from './ports'

// Wi-Fi and sockets for a browser, which has neither. It names its network, a host and a port. These only choose among
// the played devices' own servers: no address from outside is ever connected to.

const LAN_PATH = /^\/devices\/lan\/([^/]+)\/([^/]+)\/(\d+)(\/.*)?$/
const PORT_NAMES = Object.keys(FACTORY.ports) as PortName[]

export const openLan = (devices: PlayedDevice[]) => {
  const ports = openPorts()
  // `noServer` because the sockets come from `upgrade`. A message above 64 KiB makes the library
  // close that connection.
  const webSockets = new WebSocketServer({ noServer: true, maxPayload: 64 * 1024 })

  const homeNetwork = (name: unknown) => HOME_NETWORKS.find(network => network.name === name)
  const hotspotOwner = (name: unknown) => devices.find(device => device.label.hotspot === name)

  const deviceAt = (network: string, host: string) => {
    // Either home network finds a device that is on either of them: one on Garden answers under
    // Home too. Without Wi-Fi it has no address here.
    if (homeNetwork(network)) return devices.find(device => device.state().wifi && device.label.lanAddress === host)
    // All hotspots share one address, so the network's name picks the device. This works with or
    // without home Wi-Fi.
    return host === FACTORY.hotspotAddress ? hotspotOwner(network) : undefined
  }

  const target = (path: string) => {
    const [, network = '', host = '', port, rest = '/'] = LAN_PATH.exec(path) ?? []
    const device = deviceAt(decodeURIComponent(network), host)
    const name = PORT_NAMES.find(name => FACTORY.ports[name] === Number(port))
    return device && name && { device, name, rest }
  }

  const relay = async (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    const found = target(request.url ?? '')
    if (!found) return void socket.destroy()
    const tcp = connect(await ports.portOf(found.device, found.name), '127.0.0.1')
    // Stays for the life of the connection, since an `error` event without a listener would be
    // thrown.
    tcp.on('error', () => socket.destroy())
    // The upgrade is accepted only after this, so a socket that opens in the browser has really
    // reached the device's server.
    await once(tcp, 'connect')
    // The browser may have left during the waits above. Its `close` event is then past, and the
    // listener below would not run.
    if (socket.destroyed) return void tcp.destroy()
    socket.on('close', () => tcp.destroy())
    webSockets.handleUpgrade(request, socket, head, webSocket => {
      const stream = createWebSocketStream(webSocket).on('error', () => tcp.destroy())
      tcp.pipe(stream).pipe(tcp)
    })
  }

  const router = new Hono()
    .post('/wifi/join', async c => {
      const { name, password } = await c.req.json<{ name?: string; password?: string }>()
      const wanted = hotspotOwner(name) ? FACTORY.hotspotPassword : homeNetwork(name)?.password
      // Tests for undefined and not for falsy, so a hotspot set to an empty password still counts
      // as found.
      if (wanted === undefined) return c.json({ joined: false, reason: 'There is no such network in reach.' })
      return c.json(password === wanted ? { joined: true } : { joined: false, reason: 'The password is wrong.' })
    })
    .on(['GET', 'POST'], '/lan/*', async c => {
      const { pathname, search } = new URL(c.req.url)
      const found = target(pathname)
      if (found?.name !== 'http') return c.text('Nothing answers at this address.', 502)
      const port = await ports.portOf(found.device, 'http')
      const answer = await fetch(`http://127.0.0.1:${port}${found.rest}${search}`, {
        method: c.req.method,
        body: c.req.method === 'POST' ? await c.req.text() : undefined,
        // A phone's request to a silent device ends too, when its system gives up.
        signal: AbortSignal.timeout(30_000),
      }).catch(() => undefined)
      // A failed fetch and the timeout both arrive here as undefined.
      return answer ? c.json((await answer.json()) as object) : c.text('The device does not answer.', 504)
    })

  return {
    router,
    portOf: ports.portOf,
    /** For the "upgrade" event of the HTTP server. Tells whether the request was one for a device. */
    upgrade: (request: IncomingMessage, socket: Duplex, head: Buffer): boolean => {
      // False leaves the request to the caller. Any other path under `/devices/` is claimed, even
      // if it leads to no device and is cut off.
      if (!request.url?.startsWith('/devices/')) return false
      socket.on('error', () => socket.destroy())
      relay(request, socket, head).catch(() => socket.destroy())
      return true
    },
    close: () => {
      // `terminate` drops the connections at once, without waiting for the closing handshake.
      webSockets.clients.forEach(webSocket => webSocket.terminate())
      ports.close()
    },
  }
}
