/*
 * Encrypts JSON messages with AES-256-CBC and tags them with HMAC-SHA256, both under the same hex
 * key. seal tags the ciphertext followed by the IV, and unseal checks that tag before it decrypts
 * anything.
 */
import { createCipheriv, createDecipheriv, createHmac, randomBytes, timingSafeEqual } from 'node:crypto'

// The sealed messages of WalletConnect 1, as the played wallet writes and reads them.

const CIPHER = 'aes-256-cbc'
const bytes = (hex: string) => Buffer.from(hex, 'hex')
const tag = (key: string, data: Buffer, iv: Buffer) => createHmac('sha256', bytes(key)).update(data).update(iv).digest()

export const seal = (message: object, key: string): string => {
  const iv = randomBytes(16)
  const cipher = createCipheriv(CIPHER, bytes(key), iv)
  // The message is spread last, so a jsonrpc field of its own would win.
  const data = Buffer.concat([cipher.update(JSON.stringify({ jsonrpc: '2.0', ...message })), cipher.final()])
  return JSON.stringify({
    data: data.toString('hex'),
    hmac: tag(key, data, iv).toString('hex'),
    iv: iv.toString('hex'),
  })
}

/** An empty record for whatever wasn't sealed with the key. */
export const unseal = (envelope: string, key: string): Record<string, unknown> => {
  try {
    const { data, hmac, iv } = JSON.parse(envelope) as Record<'data' | 'hmac' | 'iv', string>
    // Buffers of unequal length make this throw, and the catch below answers that with an empty
    // record too.
    if (!timingSafeEqual(tag(key, bytes(data), bytes(iv)), bytes(hmac))) return {}
    const decipher = createDecipheriv(CIPHER, bytes(key), bytes(iv))
    const text = Buffer.concat([decipher.update(bytes(data)), decipher.final()]).toString()
    return Object(JSON.parse(text)) as Record<string, unknown>
  } catch {
    return {}
  }
}
