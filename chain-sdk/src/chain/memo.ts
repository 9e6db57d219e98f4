import { xchacha20poly1305 } from '@noble/ciphers/chacha.js'
import { bytesToUtf8, concatBytes, utf8ToBytes } from '@noble/ciphers/utils.js'
import { base64 } from '@scure/base'
import { transmissionKeyOf, viewKeyOf } from '../keys/accountKeys'
import { readPaymentAddress } from '../keys/address'
import { curve25519 } from '../keys/curves'
import { randomBytes } from '../keys/random'
import { taggedHash } from '../keys/taggedHash'

// A sealed memo can be read by its receiver and its sender, on every phone that holds their keys.
// Text: "sealed:" and base64 of the sender's transmission key, a nonce and the encrypted memo.

const MARK = 'sealed:'
const KEY_LENGTH = 32
const NONCE_LENGTH = 24

const cipher = (viewKey: Uint8Array, otherKey: Uint8Array, nonce: Uint8Array) =>
  xchacha20poly1305(taggedHash('quorlan/memo', curve25519().x25519.getSharedSecret(viewKey, otherKey)), nonce)

export const sealMemo = (memo: string, privateKey: Uint8Array, receiver: string): string => {
  const keys = readPaymentAddress(receiver)
  if (!keys) throw new Error('A memo is sealed to a payment address.')
  const viewKey = viewKeyOf(privateKey)
  const nonce = randomBytes(NONCE_LENGTH)
  const sealed = cipher(viewKey, keys.transmissionKey, nonce).encrypt(utf8ToBytes(memo))
  return MARK + base64.encode(concatBytes(transmissionKeyOf(viewKey), nonce, sealed))
}

/**
 * The memo as text; "" when it is sealed to somebody else. `receiver` is the address that it was
 * sent to: the sender's copy opens with the receiver's key, the receiver's with the sender's.
 */
export const openMemo = (message: string, privateKey: Uint8Array, receiver: string, isSender: boolean): string => {
  if (!message.startsWith(MARK)) return message
  try {
    const bytes = base64.decode(message.slice(MARK.length))
    const otherKey = isSender ? readPaymentAddress(receiver)?.transmissionKey : bytes.slice(0, KEY_LENGTH)
    if (!otherKey) return ''
    const nonce = bytes.slice(KEY_LENGTH, KEY_LENGTH + NONCE_LENGTH)
    return bytesToUtf8(cipher(viewKeyOf(privateKey), otherKey, nonce).decrypt(bytes.slice(KEY_LENGTH + NONCE_LENGTH)))
  } catch {
    return ''
  }
}
