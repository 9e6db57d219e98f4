/*
 * Computes the app's hashes with Node's own crypto in tests, as hex.
 */
import { createHash, pbkdf2 } from 'node:crypto'
import { promisify } from 'node:util'

type Hash = typeof import('../hash')

export const sha256Hex: Hash['sha256Hex'] = async text => createHash('sha256').update(text).digest('hex')

/**
 * Node counts the key in bytes: 256 bits become 32, which give 64 hex digits.
 */
export const pbkdf2Hex: Hash['pbkdf2Hex'] = async ({ password, salt, iterations, bits, hash }) =>
  (await promisify(pbkdf2)(password, salt, iterations, bits / 8, hash)).toString('hex')
