import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type WebSocket } from 'ws'

const PATH = /^\/wallet-connect\/?(\?|$)/
const MOST_TOPICS = 1000
const MOST_HELD = 50

type Listener = (payload: string) => void

export type Relay = ReturnType<typeof openRelay>

/**
 * The WalletConnect bridge, version 1: passes sealed messages on by topic. It holds each until its receiver has
 * acknowledged it, since a phone's connection dies unnoticed while its user is in another app.
 */
export const openRelay = () => {
  const held = new Map<string, string[]>()
  const listeners = new Map<string, Set<Listener>>()

  const publish = (topic: string, payload: string) => {
    held.set(topic, [...(held.get(topic) ?? []), payload].slice(-MOST_HELD))
    if (held.size > MOST_TOPICS) held.delete(held.keys().next().value!)
    listeners.get(topic)?.forEach(listener => listener(payload))
  }

  const acknowledge = (topic: string) => {
    held.get(topic)?.shift()
    if (!held.get(topic)?.length) held.delete(topic)
  }

  const subscribe = (topic: string, listener: Listener) => {
    listeners.set(topic, (listeners.get(topic) ?? new Set<Listener>()).add(listener))
    for (const payload of [...(held.get(topic) ?? [])]) listener(payload)
    return () => {
      listeners.get(topic)?.delete(listener)
      if (!listeners.get(topic)?.size) listeners.delete(topic)
    }
  }

  const serve = (socket: WebSocket) => {
    const topics = new Map<string, () => void>()
    socket.on('message', text => {
      const { topic, type, payload } = readFrame(String(text))
      if (typeof topic !== 'string') return
      if (type === 'pub' && typeof payload === 'string') publish(topic, payload)
      else if (type === 'ack' && topics.has(topic)) acknowledge(topic)
      else if (type === 'sub' && !topics.has(topic) && topics.size < MOST_HELD) {
        const pass: Listener = message => socket.send(JSON.stringify({ topic, type: 'pub', payload: message }))
        topics.set(topic, subscribe(topic, pass))
      }
    })
    socket.on('error', () => socket.terminate())
    socket.on('close', () => topics.forEach(end => end()))
  }

  const server = new WebSocketServer({ noServer: true, maxPayload: 64 * 1024 })

  return {
    publish,
    /** For a party inside this process, which loses nothing. */
    listen: (topic: string, listener: Listener) =>
      subscribe(topic, payload => {
        acknowledge(topic)
        listener(payload)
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
