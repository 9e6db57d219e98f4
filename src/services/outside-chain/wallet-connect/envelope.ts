import { cbc } from '@noble/ciphers/aes.js'
import { bytesToUtf8, equalBytes } from '@noble/ciphers/utils.js'
import { hmac } from '@noble/hashes/hmac.js'
import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, concatBytes, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { randomBytes } from '@/platform/random'

// What the bridge sees of a message: JSON under AES-256-CBC, and an HMAC-SHA-256 over the cipher text and the start
// vector. The protocol uses the session's one key for both.

const tag = (key: Uint8Array, data: Uint8Array, iv: Uint8Array) => hmac(sha256, key, concatBytes(data, iv))

export const seal = (message: object, keyHex: string): string => {
  const key = hexToBytes(keyHex)
  const iv = randomBytes(16)
  const data = cbc(key, iv).encrypt(utf8ToBytes(JSON.stringify(message)))
  return JSON.stringify({ data: bytesToHex(data), hmac: bytesToHex(tag(key, data, iv)), iv: bytesToHex(iv) })
}

/** Nothing for whatever wasn't sealed with this key: anybody can write to a topic. */
export const unseal = (envelope: string, keyHex: string): unknown => {
  try {
    const key = hexToBytes(keyHex)
    const fields = JSON.parse(envelope) as Record<'data' | 'hmac' | 'iv', string>
    const data = hexToBytes(fields.data)
    const iv = hexToBytes(fields.iv)
    if (!equalBytes(tag(key, data, iv), hexToBytes(fields.hmac))) return undefined
    return JSON.parse(bytesToUtf8(cbc(key, iv).decrypt(data)))
  } catch {
    return undefined
  }
}
