import { lanUrl } from './lan'

const CONNECT_TIME = 10_000

/**
 * A browser has no sockets: the local network relays the bytes to a played device. It accepts the WebSocket only once
 * its own connection stands.
 */
export const connectTcp: typeof import('./tcp').connectTcp = (host, port, listener) =>
  new Promise((resolve, reject) => {
    let state: 'connecting' | 'open' | 'closed' = 'connecting'
    const socket = new WebSocket(lanUrl(host, port).replace(/^http/, 'ws'))
    socket.binaryType = 'arraybuffer'
    const close = () => {
      state = 'closed'
      clearTimeout(timer)
      socket.close()
    }
    const end = () => {
      const was = state
      close()
      if (was === 'open') listener.onClose()
      else reject(new Error(`Could not connect to ${host}`))
    }
    const timer = setTimeout(end, CONNECT_TIME)
    socket.onopen = () => {
      state = 'open'
      clearTimeout(timer)
      resolve({ write: bytes => void (state === 'open' && socket.send(new Uint8Array(bytes))), close })
    }
    socket.onmessage = ({ data }) => {
      if (state === 'open' && data instanceof ArrayBuffer) listener.onData(new Uint8Array(data))
    }
    socket.onclose = end
  })
