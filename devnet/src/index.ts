import { resolve } from 'node:path'
import { createAdaptorServer } from '@hono/node-server'
import type { Hono } from 'hono'
import { buildNetwork, type NetworkOptions } from './buildNetwork'
import type { NodeChain } from './chain/types'
import type { Controls } from './controls'
import type { Outside } from './outside/outside'

export interface DevnetOptions extends NetworkOptions {
  /** 0 takes a free one */
  port: number
  /** directory of everything that must survive a restart; without it all is forgotten at the end */
  folder?: string
  /** address to listen on; "" = all, so that phones on the same Wi-Fi can reach it */
  host?: string
}

export interface Devnet {
  url: string
  chain: NodeChain
  controls: Controls
  outside: Outside
  close(): Promise<void>
}

const LOOPBACK = '127.0.0.1'

/** Starts the whole local network, chain and services, on one port. */
export const startDevnet = async ({ host = LOOPBACK, port, folder, ...options }: DevnetOptions): Promise<Devnet> => {
  let handle: Hono['fetch'] = () => new Response(null, { status: 503 })
  const server = createAdaptorServer({
    fetch: (request, env) => handle(request, env),
    // Node drops a body that nobody read. The adaptor cuts the connection when that takes it half a second, as on a busy
    // machine, and the next request on it fails.
    autoCleanupIncoming: false,
    // Who asked ends an idle connection. If the server did, a busy client could meet its end with the next request.
    serverOptions: { keepAliveTimeout: 0 },
  })
  // The port comes first: a second start must fail before it touches the folder of the first.
  await new Promise<void>((done, fail) => {
    server.once('error', fail)
    server.listen(port, host || undefined, done)
  })
  const address = server.address()
  const url = `http://${host || 'localhost'}:${typeof address === 'object' ? address?.port : port}`
  const stopListening = () =>
    new Promise<void>(done => {
      server.close(() => done())
      if ('closeAllConnections' in server) server.closeAllConnections()
    })

  try {
    const network = buildNetwork(options, folder && resolve(folder))
    handle = network.app.fetch as Hono['fetch']
    server.on('upgrade', (request, socket, head) => {
      if (network.devices.upgrade(request, socket, head)) return
      if (network.realtime.upgrade(request, socket, head)) return
      network.outside.relay.upgrade(request, socket, head)
    })
    return {
      url,
      outside: network.outside,
      chain: network.chain,
      controls: network.controls,
      close: async () => {
        network.stop()
        await stopListening()
        network.close()
      },
    }
  } catch (error) {
    await stopListening()
    throw error
  }
}
