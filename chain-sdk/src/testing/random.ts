import { sha256 } from '@noble/hashes/sha2.js'
import { utf8ToBytes } from '@noble/hashes/utils.js'
import type { RandomSource } from '../keys/random'

/** A random source for tests that gives the same bytes in every run. */
export const repeatableRandom = (seed = 'test'): RandomSource => {
  let calls = 0
  return length => {
    const bytes = new Uint8Array(length)
    for (let start = 0; start < length; start += 32) {
      bytes.set(sha256(utf8ToBytes(`${seed} ${(calls += 1)}`)).slice(0, length - start), start)
    }
    return bytes
  }
}
