import { bytesToHex } from '@noble/hashes/utils.js'

type Hash = typeof import('./hash')

const toHex = (bytes: ArrayBuffer) => bytesToHex(new Uint8Array(bytes))
const toBytes = (text: string) => new TextEncoder().encode(text)

// Browsers offer `crypto.subtle` only on https and localhost. A phone on the same Wi-Fi opens the
// app on plain http, where script has to do.
const subtle = (): SubtleCrypto | undefined => globalThis.crypto?.subtle

export const sha256Hex: Hash['sha256Hex'] = async text => {
  const native = subtle()
  if (!native) return (await import('./scriptHash')).sha256Hex(text)
  return toHex(await native.digest('SHA-256', toBytes(text)))
}

export const pbkdf2Hex: Hash['pbkdf2Hex'] = async options => {
  const native = subtle()
  if (!native) return (await import('./scriptHash')).pbkdf2Hex(options)
  const { password, salt, iterations, bits, hash } = options
  const key = await native.importKey('raw', toBytes(password), 'PBKDF2', false, ['deriveBits'])
  const name = { sha1: 'SHA-1', sha256: 'SHA-256', sha512: 'SHA-512' }[hash]
  return toHex(await native.deriveBits({ name: 'PBKDF2', hash: name, salt: toBytes(salt), iterations }, key, bits))
}
