import { Hono } from 'hono'
import { streamSSE } from 'hono/streaming'

// Push messages for the browser, as a stream of server-sent events:
//
//   GET /push/events?topic=<topic>&device=<push token>
//
// `topic` may be repeated or left out, `device` is the token that the wallet also sends as
// DeviceToken when it logs in. Each event has the type "push"; its data is the JSON text of
// {"data": {ID, Title, Content, CreatedAt, TypeNotification, TokenID, PublicKey, Screen, …}},
// all of them texts. Comments keep the connection alive. A message reaches whoever listens when it
// is sent; nothing is kept for later.

export type PushMessage = Record<string, string>

interface Listener {
  topics: string[]
  device?: string
  send(message: PushMessage): void
}

const ALIVE_EVERY = 20_000

export type Push = ReturnType<typeof openPush>

export const openPush = (now: () => number) => {
  const listeners = new Set<Listener>()
  const closers = new Set<() => void>()
  let lastID = now()

  const complete = (message: PushMessage): PushMessage => ({
    ID: String(++lastID),
    CreatedAt: String(Math.floor(now() / 1000)),
    ...message,
  })

  const router = new Hono().get('/events', c =>
    streamSSE(c, async stream => {
      let end = () => {}
      const ended = new Promise<void>(resolve => (end = resolve))
      const listener: Listener = {
        topics: c.req.queries('topic') ?? [],
        device: c.req.query('device'),
        send: message => void stream.writeSSE({ event: 'push', data: JSON.stringify({ data: message }) }),
      }
      const alive = setInterval(() => void stream.write(': alive\n\n'), ALIVE_EVERY)
      stream.onAbort(end)
      closers.add(end)
      listeners.add(listener)
      await stream.write(': listening\n\n')
      await ended
      clearInterval(alive)
      listeners.delete(listener)
      closers.delete(end)
    }),
  )
  return {
    router,
    /** To everyone who listens to any topic, or to one. */
    broadcast: (message: PushMessage, topic?: string) => {
      const sent = complete(message)
      for (const { topics, send } of listeners) if (topic ? topics.includes(topic) : topics.length) send(sent)
    },
    toDevice: (device: string, message: PushMessage) => {
      const sent = complete(message)
      for (const listener of listeners) if (listener.device === device) listener.send(sent)
    },
    close: () => closers.forEach(end => end()),
  }
}
