import { concatBytes } from '@noble/hashes/utils.js'
import { bls12381 } from './curves'
import { taggedHash } from './taggedHash'
import { readKeyText, TextKind, writeKeyText } from './text'

// A node gets the validator key only: it can mine for the account, never spend its coins.

export const validatorSeed = (privateKey: Uint8Array): Uint8Array => taggedHash('quorlan/validator-key', privateKey)

export const blsPublicKeyText = (seed: Uint8Array): string => {
  const wide = concatBytes(taggedHash('quorlan/bls-key/0', seed), taggedHash('quorlan/bls-key/1', seed)).slice(0, 48)
  const { bls12_381 } = bls12381()
  const secretKey = bls12_381.utils.randomSecretKey(wide)
  return writeKeyText(TextKind.BLS_PUBLIC_KEY, bls12_381.longSignatures.getPublicKey(secretKey).toBytes())
}

/** The key that a node mines under; nothing for a text that is no validator key. */
export const blsKeyOfValidatorKey = (text: unknown): string | undefined => {
  const read = readKeyText(text)
  const seed = read?.kind === TextKind.VALIDATOR_KEY ? read.parts[0] : undefined
  return seed && blsPublicKeyText(seed)
}
