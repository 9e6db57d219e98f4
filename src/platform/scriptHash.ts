import { sha1 } from '@noble/hashes/legacy.js'
import { pbkdf2Async } from '@noble/hashes/pbkdf2.js'
import { sha256, sha512 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

type Hash = typeof import('./hash')

/** The functions of `hash`, run in script for browsers without `crypto.subtle`. */
export const sha256Hex: Hash['sha256Hex'] = async text => bytesToHex(sha256(utf8ToBytes(text)))

/** Works in slices of 10 ms, so that the screen stays alive. */
export const pbkdf2Hex: Hash['pbkdf2Hex'] = async ({ password, salt, iterations, bits, hash }) =>
  bytesToHex(
    await pbkdf2Async({ sha1, sha256, sha512 }[hash], password, salt, {
      c: iterations,
      dkLen: bits / 8,
      asyncTick: 10,
    }),
  )
