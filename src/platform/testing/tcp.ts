/*
 * Opens real sockets, but only to ports of this machine: the address asked for is looked up in
 * `routes`, and without a route the connection is rejected.
 */
import { connect } from 'node:net'

/** Which port of this machine stands for "host:port". Everything else is unreachable. */
export const fakeTcp = { routes: new Map<string, number>() }

export const connectTcp: typeof import('../tcp').connectTcp = (host, port, listener) =>
  new Promise((resolve, reject) => {
    const local = fakeTcp.routes.get(`${host}:${port}`)
    if (!local) return reject(new Error(`Could not connect to ${host}`))
    const socket = connect(local, '127.0.0.1', () => {
      const onClose = () => listener.onClose()
      socket.on('close', onClose)
      // The close listener comes off before the socket is destroyed, so the app's own close isn't
      // reported back to it.
      resolve({ write: bytes => void socket.write(bytes), close: () => void socket.off('close', onClose).destroy() })
    })
    socket.on('data', data => listener.onData(new Uint8Array(data)))
    socket.on('error', reject)
  })
