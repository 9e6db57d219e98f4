import { randomUUID } from 'node:crypto'
import type { WebSocket } from 'ws'
import type { Mailboxes } from './mailboxes'

/** `r` numbers the request, `a` is what it asks, `p` the path and `d` the value. */
interface Request {
  r?: number
  a?: string
  b?: { p?: string; d?: unknown; cred?: string }
}

/** Nothing for a frame that is no request, such as the client's sign of life. */
const requestIn = (frame: string): Request | undefined => {
  try {
    const { t, d } = JSON.parse(frame) as { t?: string; d?: Request }
    return t === 'd' ? d : undefined
  } catch {
    return undefined
  }
}

/**
 * One client's connection, in the database's own protocol: signing in, listening to a mailbox, writing a message and
 * removing. Any account may use any mailbox: all have one password, and a phone that asks several devices at once
 * changes accounts while it listens.
 */
export const serve = (socket: WebSocket, host: string, mailboxes: Mailboxes, accepts: (token: unknown) => boolean) => {
  const listens = new Map<string, () => void>()
  let isSignedIn = false

  const send = (t: 'c' | 'd', d: object) => socket.send(JSON.stringify({ t, d }))
  const tell = (p: string, d: unknown) => send('d', { a: 'd', b: { p, d } })

  const obey = ({ a: action, b: body }: Request): boolean => {
    if (action === 's') return true // the client's statistics
    if (action === 'auth' || action === 'gauth') return (isSignedIn = accepts(body?.cred))
    if (action === 'unauth') return !(isSignedIn = false)

    const [uid, name, key, ...deeper] = String(body?.p).split('/').filter(Boolean)
    const box = `${uid}/${name}`
    if (action === 'n' || action === 'q') listens.get(box)?.()
    if (action === 'n') return true
    if (!isSignedIn || !name || deeper.length) return false

    if (action === 'q' && !key) {
      const stop = mailboxes.listen(box, (child, value) => tell(child ? `${box}/${child}` : box, value))
      listens.set(box, stop)
      tell(box, mailboxes.read(box))
    } else if (action === 'p' && body?.d == null) mailboxes.remove(box, key)
    else if (action === 'p' && key) mailboxes.write(box, key, body?.d)
    else return false
    return true
  }

  socket.on('message', frame => {
    const request = requestIn(String(frame))
    if (request) send('d', { r: request.r, b: obey(request) ? { s: 'ok', d: {} } : { s: 'permission_denied', d: '' } })
  })
  socket.on('error', () => socket.terminate())
  socket.on('close', () => listens.forEach(stop => stop()))
  send('c', { t: 'h', d: { ts: Date.now(), v: '5', h: host, s: randomUUID() } })
}
