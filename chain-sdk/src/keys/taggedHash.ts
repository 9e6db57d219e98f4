import { sha256 } from '@noble/hashes/sha2.js'
import { concatBytes, utf8ToBytes } from '@noble/hashes/utils.js'

/** A hash for one purpose: no value made under one tag can be passed off under another. */
export const taggedHash = (tag: string, ...parts: Uint8Array[]): Uint8Array => {
  const tagHash = sha256(utf8ToBytes(tag))
  return sha256(concatBytes(tagHash, tagHash, ...parts))
}
