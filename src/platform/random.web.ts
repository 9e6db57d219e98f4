import { bytesToHex } from '@noble/hashes/utils.js'

const MOST_BYTES_PER_CALL = 65_536

export const randomBytes: typeof import('./random').randomBytes = count => {
  const bytes = new Uint8Array(count)
  for (let at = 0; at < count; at += MOST_BYTES_PER_CALL) {
    crypto.getRandomValues(bytes.subarray(at, at + MOST_BYTES_PER_CALL))
  }
  return bytes
}

// `crypto.randomUUID` is missing on plain http, where a phone on the same Wi-Fi opens the app.
export const uuid: typeof import('./random').uuid = () => {
  const bytes = randomBytes(16)
  bytes[6] = (bytes[6]! & 0x0f) | 0x40
  bytes[8] = (bytes[8]! & 0x3f) | 0x80
  const hex = bytesToHex(bytes)
  return [hex.slice(0, 8), hex.slice(8, 12), hex.slice(12, 16), hex.slice(16, 20), hex.slice(20)].join('-')
}
