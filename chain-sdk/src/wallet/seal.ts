import { xchacha20poly1305 } from '@noble/ciphers/chacha.js'
import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { base64, utf8 } from '@scure/base'
import { randomBytes } from '../keys/random'
import { taggedHash } from '../keys/taggedHash'

// A sealed text reads `1:<nonce>:<content>:<nonce>`. The content is encrypted and authenticated (XChaCha20-Poly1305):
// a wrong key gives nothing, never garbage. The nonce names the text, and standing at both ends it shows a write that
// was cut off, also one that left the beginning of a new text before the rest of an old one.

const FORM = /^1:([0-9a-f]{48}):([^:]*):([0-9a-f]{48})$/

// No slow hash: what comes in is either stretched already (the app's derived key) or the built-in pass phrase,
// a known constant that no stretching would protect.
const keyOf = (secret: string) => taggedHash('quorlan/wallet-file', utf8ToBytes(secret))

export const seal = (text: string, secret: string): string => {
  const nonce = randomBytes(24)
  const content = xchacha20poly1305(keyOf(secret), nonce).encrypt(utf8.decode(text))
  const name = bytesToHex(nonce)
  return `1:${name}:${base64.encode(content)}:${name}`
}

/** The text, or nothing when the secret doesn't fit or the sealed text is damaged. */
export const unseal = (sealed: string, secret: string): string | undefined => {
  const [, nonce, content] = FORM.exec(sealed) ?? []
  if (!nonce || !content) return undefined
  try {
    return utf8.encode(xchacha20poly1305(keyOf(secret), hexToBytes(nonce)).decrypt(base64.decode(content)))
  } catch {
    return undefined
  }
}

/** Name of a completely written sealed text; nothing for one that was cut off. */
export const nameOfSealed = (sealed: string): string | undefined => {
  const start = sealed.slice(0, 51)
  const end = sealed.slice(-49)
  return /^1:[0-9a-f]{48}:$/.test(start) && end === `:${start.slice(2, 50)}` && sealed.length > 100
    ? start.slice(2, 50)
    : undefined
}
