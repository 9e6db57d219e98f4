/*
 * Turns the path of a request into a file below one folder and answers with its bytes, packed as
 * the browser accepts. A path without an extension that matches no file gets index.html. The
 * handler looks up the time of change, has `load` fetch or reuse the entry in `kept`, and packs
 * the bytes when an encoding is first asked for. Answers with a file are marked for the isolation
 * middleware; refusals are not, and so get sandboxed.
 */
import { createHash } from 'node:crypto'
import { readFile, stat } from 'node:fs/promises'
import { extname, join, normalize, sep } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import type { Context } from 'hono'
import { markAsWallet } from './isolation'

// Serves the wallet as it was built for the browser. Files are read and compressed once and then
// kept; a new build is noticed by its time of change.

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.webmanifest': 'application/manifest+json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.otf': 'font/otf',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
}
/**
 * Tested against the content type, not the name; `font/woff` covers woff2 as well.
 */
const PACKED_ALREADY = /^(image\/(png|jpeg|webp)|font\/woff)/
/** The bundler puts a hash of the content into these names, so they never change. */
const HASHED = /[.-][0-9a-f]{16,}\./

type Encoding = 'br' | 'gzip' | 'identity'

/**
 * The bodies are promises, so requests that come while a file is being packed wait for the same
 * work.
 */
interface Served {
  changed: number
  tag: string
  bodies: Partial<Record<Encoding, Promise<Uint8Array>>>
}

const pack: Record<Exclude<Encoding, 'identity'>, (bytes: Uint8Array) => Promise<Uint8Array>> = {
  gzip: bytes => promisify(gzip)(bytes),
  // Quality 5 packs a large script in a fraction of a second and nearly as small as the best.
  br: bytes => promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } }),
}

/**
 * A folder counts as missing too, which is how "/" ends up at index.html.
 */
const changedAt = async (path: string): Promise<number | undefined> => {
  try {
    const found = await stat(path)
    return found.isFile() ? found.mtimeMs : undefined
  } catch {
    return undefined
  }
}

export const webApp = (folder: string) => {
  // Ends in a separator: with a bare "/srv/web", the check below would let "/srv/web-old" pass as
  // inside.
  const root = normalize(folder + sep)
  const kept = new Map<string, Served>()

  const load = async (path: string, changed: number): Promise<Served> => {
    const known = kept.get(path)
    // Any other time counts as a change, an earlier one too, as when an older build is put back.
    if (known?.changed === changed) return known
    const bytes = await readFile(path)
    // The quotes belong to the syntax of an ETag. 22 characters of 6 bits keep 132 bits of the
    // hash.
    const tag = `"${createHash('sha256').update(bytes).digest('base64url').slice(0, 22)}"`
    const served: Served = { changed, tag, bodies: { identity: Promise.resolve(bytes) } }
    kept.set(path, served)
    return served
  }

  return async (c: Context): Promise<Response> => {
    let asked: string
    try {
      // Throws on a broken escape such as "%zz".
      asked = decodeURIComponent(c.req.path)
    } catch {
      return c.notFound()
    }
    let path = normalize(join(root, asked))
    // Must come after decoding and normalizing: "/..%2fsecret.txt" shows its way out of the folder
    // only then.
    if (!path.startsWith(root) || asked.includes('\0')) return c.notFound()
    let changed = await changedAt(path)
    if (changed === undefined) {
      // Screens have addresses of their own, but only one page.
      if (extname(asked)) return c.notFound()
      path = join(root, 'index.html')
      changed = await changedAt(path)
      if (changed === undefined) return c.text('The wallet has not been built for the browser yet.', 404)
    }

    const type = TYPES[extname(path)] ?? 'application/octet-stream'
    const served = await load(path, changed)
    const accepted = c.req.header('Accept-Encoding') ?? ''
    const encoding: Encoding = PACKED_ALREADY.test(type)
      ? 'identity'
      : accepted.includes('br')
        ? 'br'
        : accepted.includes('gzip')
          ? 'gzip'
          : 'identity'
    // The hash is looked for below the root, so a folder above it with such a name changes
    // nothing. Under `no-cache` a browser may keep the file but has to ask again with its tag.
    const headers: Record<string, string> = {
      'Content-Type': type,
      'Cache-Control': HASHED.test(path.slice(root.length)) ? 'public, max-age=31536000, immutable' : 'no-cache',
      ETag: served.tag,
      Vary: 'Accept-Encoding',
    }
    // Before the 304, which needs the wallet's headers as well.
    markAsWallet(c)
    // Answered before any packing; the tag is of the unpacked bytes and so the same for each
    // encoding.
    if (c.req.header('If-None-Match') === served.tag) return c.body(null, 304, headers)
    if (encoding !== 'identity') {
      served.bodies[encoding] ??= served.bodies.identity!.then(pack[encoding])
      headers['Content-Encoding'] = encoding
    }
    const body = await served.bodies[encoding]!
    return c.body(body as Uint8Array<ArrayBuffer>, 200, headers)
  }
}
