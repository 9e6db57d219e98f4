import { hmac } from '@noble/hashes/hmac.js'
import { sha512 } from '@noble/hashes/sha2.js'
import { concatBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { ErrorNumber, SdkError } from '../errors'

// Hierarchical derivation in the manner of BIP32, in the form published for Ed25519 (SLIP-0010): every step
// is hardened, so no child reveals anything about its parent or its siblings, and a step costs one hash.

export interface KeyNode {
  key: Uint8Array
  chainCode: Uint8Array
}

/** Greatest child number; the upper half of the 32 bits marks a step as hardened. */
const MAX_CHILD = 0x7fffffff

const split = (hash: Uint8Array): KeyNode => ({ key: hash.slice(0, 32), chainCode: hash.slice(32) })

const masterNode = (seed: Uint8Array): KeyNode => split(hmac(sha512, utf8ToBytes('ed25519 seed'), seed))

export const childNode = (parent: KeyNode, child: number): KeyNode => {
  if (!Number.isInteger(child) || child < 0 || child > MAX_CHILD) {
    throw new SdkError(ErrorNumber.INVALID_ARGUMENT, `No account can have the id ${child}.`)
  }
  const number = new Uint8Array(4)
  new DataView(number.buffer).setUint32(0, child + MAX_CHILD + 1)
  return split(hmac(sha512, parent.chainCode, concatBytes(Uint8Array.of(0), parent.key, number)))
}

export const deriveNode = (seed: Uint8Array, path: readonly number[]): KeyNode =>
  path.reduce(childNode, masterNode(seed))
