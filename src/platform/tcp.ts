export interface TcpListener {
  onData(bytes: Uint8Array): void
  /** Once, when a connection that stood ends for any reason but `close`. */
  onClose(error?: Error): void
}

export interface TcpConnection {
  write(bytes: Uint8Array): void
  close(): void
}

const CONNECT_TIME = 10_000

/** Resolves once the connection stands, and rejects when it doesn't within ten seconds. No data comes before. */
export const connectTcp = async (host: string, port: number, listener: TcpListener): Promise<TcpConnection> => {
  const { default: TcpSocket } = await import('react-native-tcp-socket')
  return new Promise((resolve, reject) => {
    let state: 'connecting' | 'open' | 'closed' = 'connecting'
    const close = () => {
      if (state === 'closed') return
      state = 'closed'
      clearTimeout(timer)
      socket.destroy()
    }
    const end = (error?: Error) => {
      const was = state
      close()
      if (was === 'open') listener.onClose(error)
      else reject(error ?? new Error(`Could not connect to ${host}`))
    }
    // The socket throws on a write before "connect", so nobody gets it earlier.
    const socket = TcpSocket.createConnection({ host, port, connectTimeout: CONNECT_TIME }, () => {
      if (state !== 'connecting') return void socket.destroy()
      state = 'open'
      clearTimeout(timer)
      resolve({ write: bytes => void (state === 'open' && socket.write(bytes)), close })
    })
    const timer = setTimeout(end, CONNECT_TIME)
    socket.on('data', data => {
      if (state === 'open' && typeof data !== 'string') listener.onData(new Uint8Array(data))
    })
    socket.on('error', error => end(error instanceof Error ? error : new Error(String(error))))
    socket.on('close', () => end())
  })
}
