/*
 * Answers requests over plain TCP with hand-made ZMTP framing. The greeting goes out first; once
 * the peer's 64 bytes are in, READY follows, and complete frames are cut from the front of a
 * buffer that each connection keeps for itself. A request frame goes to `answer`, and its text
 * returns as an empty delimiter frame plus a body frame.
 */
import { createServer, type Server } from 'node:net'

const MORE = 1
const LONG = 2
const COMMAND = 4
const GREETING = Buffer.from('\xff\0\0\0\0\0\0\0\0\x7f\x03\0NULL'.padEnd(64, '\0'), 'latin1')
const LONGEST = 64 * 1024

const frame = (flags: number, text: string) => {
  const body = Buffer.from(text)
  if (body.length < 256) return Buffer.concat([Buffer.of(flags, body.length), body])
  // One length byte holds at most 255. A body of 300 bytes gets nine: the flags with LONG set,
  // then the length as eight big-endian bytes written over the fill.
  const head = Buffer.alloc(9, flags | LONG)
  head.writeBigUInt64BE(BigInt(body.length), 1)
  return Buffer.concat([head, body])
}

/** A ZeroMQ REP socket (ZMTP 3.0, no security) for requests of one part. */
export const zmqEnd = (answer: (request: string) => Promise<string | undefined>): Server =>
  createServer(socket => {
    let unread = Buffer.alloc(0)
    let greeted = false
    const reply = async (request: string) => {
      const text = await answer(request)
      if (text !== undefined) socket.write(Buffer.concat([frame(MORE, ''), frame(0, text)]))
    }

    socket.on('error', () => socket.destroy())
    socket.write(GREETING)
    socket.on('data', bytes => {
      unread = Buffer.concat([unread, bytes])
      // Bytes of an unfinished frame stay in the buffer, so this limit also bounds how long a
      // frame can be.
      if (unread.length > LONGEST || (!greeted && unread[0] !== 0xff)) return void socket.destroy()
      if (!greeted) {
        if (unread.length < GREETING.length) return
        greeted = true
        unread = unread.subarray(GREETING.length)
        socket.write(frame(COMMAND, '\x05READY\x0bSocket-Type\0\0\0\x03REP'))
      }
      while (unread.length > 0) {
        const flags = unread[0]!
        const start = flags & LONG ? 9 : 2
        if (unread.length < start) return
        const end = start + (flags & LONG ? Number(unread.readBigUInt64BE(1)) : unread[1]!)
        if (unread.length < end) return
        // Skips commands, such as the peer's READY, and the empty delimiter, which carries MORE.
        // The last part is the request.
        if (!(flags & (COMMAND | MORE))) reply(unread.toString('utf8', start, end)).catch(() => socket.destroy())
        unread = unread.subarray(end)
      }
    })
  })
