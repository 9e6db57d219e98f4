import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type WebSocket } from 'ws'

const PATH = /^\/wallet-connect\/?(\?|$)/
const MOST_TOPICS = 1000
const MOST_HELD = 50

/** Tells whether the message was written. */
type Listener = (payload: string) => boolean

export type Relay = ReturnType<typeof openRelay>

/**
 * The WalletConnect bridge, version 1: passes sealed messages on by topic. It holds what nobody listens for, hands it
 * over newest first, and forgets a message once it is written to a connection, though that may be dead already.
 */
export const openRelay = () => {
  const held = new Map<string, string[]>()
  const listeners = new Map<string, Set<Listener>>()

  const publish = (topic: string, payload: string) => {
    const written = [...(listeners.get(topic) ?? [])].filter(listener => listener(payload))
    if (written.length) return
    held.set(topic, [payload, ...(held.get(topic) ?? [])].slice(0, MOST_HELD))
    if (held.size > MOST_TOPICS) held.delete(held.keys().next().value!)
  }

  const subscribe = (topic: string, listener: Listener) => {
    listeners.set(topic, (listeners.get(topic) ?? new Set<Listener>()).add(listener))
    const waiting = held.get(topic) ?? []
    held.delete(topic)
    waiting.forEach(listener)
    return () => {
      listeners.get(topic)?.delete(listener)
      if (!listeners.get(topic)?.size) listeners.delete(topic)
    }
  }

  const serve = (socket: WebSocket) => {
    const topics = new Map<string, () => void>()
    const writeTo = (topic: string) => (payload: string) => {
      if (socket.readyState !== socket.OPEN) return false
      socket.send(JSON.stringify({ topic, type: 'pub', payload }))
      return true
    }
    socket.on('message', text => {
      const { topic, type, payload } = readFrame(String(text))
      if (typeof topic !== 'string') return
      if (type === 'pub' && typeof payload === 'string') publish(topic, payload)
      else if (type === 'sub' && !topics.has(topic) && topics.size < MOST_HELD)
        topics.set(topic, subscribe(topic, writeTo(topic)))
    })
    socket.on('error', () => socket.terminate())
    socket.on('close', () => topics.forEach(end => end()))
  }

  const server = new WebSocketServer({ noServer: true, maxPayload: 64 * 1024 })

  return {
    publish,
    /** For a party inside this process. */
    listen: (topic: string, listener: (payload: string) => void) =>
      subscribe(topic, payload => {
        listener(payload)
        return true
      }),
    /** For the "upgrade" event of the HTTP server. */
    upgrade: (request: IncomingMessage, socket: Duplex, head: Buffer) => {
      if (PATH.test(request.url ?? '')) server.handleUpgrade(request, socket, head, serve)
      else socket.destroy()
    },
    /** Cuts every connection; the parties may come back. */
    hangUp: () => server.clients.forEach(socket => socket.terminate()),
  }
}

const readFrame = (text: string): Record<string, unknown> => {
  try {
    return Object(JSON.parse(text)) as Record<string, unknown>
  } catch {
    return {}
  }
}
