type Hash = typeof import('./hash')

const toHex = (bytes: Uint8Array) => Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join('')
const toBytes = (text: string) => new TextEncoder().encode(text)

// Browsers offer `crypto.subtle` only on https and localhost. A phone on the same Wi-Fi opens the
// app on plain http: there the same functions run in script, in slices that keep the screen alive.
const subtle = (): SubtleCrypto | undefined => globalThis.crypto?.subtle

export const sha256Hex: Hash['sha256Hex'] = async text => {
  const native = subtle()
  if (native) return toHex(new Uint8Array(await native.digest('SHA-256', toBytes(text))))
  const { sha256 } = await import('@noble/hashes/sha2.js')
  return toHex(sha256(toBytes(text)))
}

export const pbkdf2Hex: Hash['pbkdf2Hex'] = async ({ password, salt, iterations, bits, hash }) => {
  const native = subtle()
  if (native) {
    const key = await native.importKey('raw', toBytes(password), 'PBKDF2', false, ['deriveBits'])
    const name = { sha1: 'SHA-1', sha256: 'SHA-256', sha512: 'SHA-512' }[hash]
    return toHex(
      new Uint8Array(await native.deriveBits({ name: 'PBKDF2', hash: name, salt: toBytes(salt), iterations }, key, bits)),
    )
  }
  const [{ pbkdf2Async }, { sha256, sha512 }, { sha1 }] = await Promise.all([
    import('@noble/hashes/pbkdf2.js'),
    import('@noble/hashes/sha2.js'),
    import('@noble/hashes/legacy.js'),
  ])
  const derive = { sha1, sha256, sha512 }[hash]
  return toHex(await pbkdf2Async(derive, password, salt, { c: iterations, dkLen: bits / 8, asyncTick: 10 }))
}
