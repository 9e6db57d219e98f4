import { curve25519 } from './curves'

// The one signature scheme of the chain: Ed25519 over a 32-byte hash. A private key is 32 random bytes, a public key 32
// bytes, a signature 64 bytes.

export const getPublicKey = (privateKey: Uint8Array): Uint8Array => curve25519().ed25519.getPublicKey(privateKey)

/** The same key and hash always give the same signature; no random source is involved. */
export const signHash = (privateKey: Uint8Array, hash: Uint8Array): Uint8Array =>
  curve25519().ed25519.sign(hash, privateKey)

/** Strict check (one valid encoding for each signature, no weak keys). Malformed input is a `false`, never an error. */
export const verifySignature = (publicKey: Uint8Array, signature: Uint8Array, hash: Uint8Array): boolean => {
  try {
    return curve25519().ed25519.verify(signature, hash, publicKey, { zip215: false })
  } catch {
    return false
  }
}
