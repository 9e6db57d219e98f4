import { promisify } from 'node:util'
import { gzip } from 'node:zlib'
import type { MiddlewareHandler } from 'hono'

/** Bytes that travel in one packet anyway. */
const SHORT = 1400

/**
 * Gzips long JSON answers: unpacked, an account's coins take a weak line many seconds. Short ones stay as they are,
 * since packing one takes longer than answering the request.
 */
export const packJson: MiddlewareHandler = async (c, next) => {
  await next()
  const { body, headers } = c.res
  const isJson = body && headers.get('Content-Type')?.startsWith('application/json')
  if (!isJson || headers.has('Content-Encoding') || !c.req.header('Accept-Encoding')?.includes('gzip')) return
  const bytes = await c.res.arrayBuffer()
  const isShort = bytes.byteLength <= SHORT
  c.res = new Response(isShort ? bytes : new Uint8Array(await promisify(gzip)(bytes)), c.res)
  if (isShort) return
  c.header('Content-Encoding', 'gzip')
  c.header('Vary', 'Accept-Encoding', { append: true })
}
