/*
 * Sends a text to a ZeroMQ socket and gives its reply, moving `awaited` from greeting to ready,
 * reply and nothing. `onData` gathers the bytes, checks the greeting and cuts off whole frames,
 * which `onFrame` takes as the handshake's answer or as parts of the reply. `end` closes the
 * connection, and what arrives afterwards changes nothing.
 */
import { concatBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { connectTcp } from '@/platform/tcp'

// One request and its reply in ZeroMQ's wire protocol, ZMTP 3.0, without security, as a REQ socket.

const MORE = 1
const LONG = 2
const COMMAND = 4
const GREETING_SIZE = 64
const LONGEST_REPLY = 1 << 20

/** Signature, version 3.0, the mechanism, and zeros. */
const greeting = () => {
  const bytes = new Uint8Array(GREETING_SIZE)
  bytes.set([0xff, 0, 0, 0, 0, 0, 0, 0, 0, 0x7f, 3, 0, ...utf8ToBytes('NULL')])
  return bytes
}

const frame = (flags: number, body: Uint8Array) => {
  if (body.length < 256) return concatBytes(Uint8Array.of(flags, body.length), body)
  const head = new Uint8Array(9)
  head[0] = flags | LONG
  // The length takes eight bytes, highest first, of which only the lower four are written: 256
  // gives 0 0 0 0 0 0 1 0.
  new DataView(head.buffer).setUint32(5, body.length)
  return concatBytes(head, body)
}

/** The first frame, once all of it is there. */
const firstFrame = (bytes: Uint8Array) => {
  const flags = bytes[0] ?? 0
  const start = flags & LONG ? 9 : 2
  if (bytes.length < start) return undefined
  // In a long frame, length bytes 0 0 0 0 0 0 1 0 make 256, so it ends at 9 + 256 = 265.
  const end = start + bytes.subarray(1, start).reduce((size, byte) => size * 256 + byte, 0)
  return bytes.length < end ? undefined : { flags, body: bytes.subarray(start, end), rest: bytes.subarray(end) }
}

/** Sends one text over a connection of its own. Rejects when the reply isn't there within `timeout` milliseconds. */
export const zmqRequest = (host: string, port: number, text: string, timeout: number): Promise<string> =>
  new Promise((resolve, reject) => {
    let awaited: 'greeting' | 'ready' | 'reply' | 'nothing' = 'greeting'
    let unread: Uint8Array = new Uint8Array()
    let reply: Uint8Array = new Uint8Array()

    // Uses queue up on the promise and run in the order of the calls, so a connection that opens
    // after the timeout is still closed.
    const withConnection = (use: Parameters<typeof connecting.then>[0]) => void connecting.then(use).catch(fail)
    const send = (bytes: Uint8Array) => withConnection(connection => awaited !== 'nothing' && connection.write(bytes))
    const end = () => {
      // Set first, so that writes still queued are dropped and `fail` ignores the closing of the
      // connection.
      awaited = 'nothing'
      clearTimeout(timer)
      withConnection(connection => connection.close())
    }
    const fail = (error: unknown) => {
      if (awaited === 'nothing') return
      end()
      reject(error)
    }

    const onFrame = (flags: number, body: Uint8Array) => {
      if (awaited === 'ready') {
        if (!(flags & COMMAND) || new TextDecoder().decode(body.subarray(0, 6)) !== '\x05READY')
          return fail(new Error('The Node refused the connection.'))
        awaited = 'reply'
        // An empty frame stands before every request and reply.
        send(concatBytes(frame(MORE, new Uint8Array()), frame(0, utf8ToBytes(text))))
      } else if (!(flags & COMMAND)) {
        // The empty frame before the reply adds nothing here. Parts are joined as bytes, since a
        // character may be split between them.
        reply = concatBytes(reply, body)
        if (flags & MORE) return
        end()
        resolve(new TextDecoder().decode(reply))
      }
    }

    const onData = (bytes: Uint8Array) => {
      unread = concatBytes(unread, bytes)
      if (unread.length + reply.length > LONGEST_REPLY) return fail(new Error('The reply of the Node is too long.'))
      if (awaited === 'greeting') {
        if (unread.length < GREETING_SIZE) return
        if (unread[0] !== 0xff || unread[9] !== 0x7f || unread[10]! < 3)
          return fail(new Error('The Node speaks another protocol.'))
        unread = unread.subarray(GREETING_SIZE)
        awaited = 'ready'
        send(frame(COMMAND, utf8ToBytes('\x05READY\x0bSocket-Type\0\0\0\x03REQ')))
      }
      // One chunk may hold several frames, or part of one, which stays in `unread` for the next
      // call.
      for (let next = firstFrame(unread); next && awaited !== 'nothing'; next = firstFrame(unread)) {
        unread = next.rest
        onFrame(next.flags, next.body)
      }
    }

    const timer = setTimeout(() => fail(new Error('The Node did not answer in time.')), timeout)
    const connecting = connectTcp(host, port, {
      onData,
      onClose: error => fail(error ?? new Error('The Node ended the connection.')),
    })
    send(greeting())
  })
