// The curve code takes long to set itself up, and opening a stored wallet needs none of it: it loads with the first key
// that is derived, used or checked.

/** Ed25519 signatures and X25519 key agreement. */
export const curve25519 = (): typeof import('@noble/curves/ed25519.js') => require('@noble/curves/ed25519.js')

/** The pairing curve of validator keys. */
export const bls12381 = (): typeof import('@noble/curves/bls12-381.js') => require('@noble/curves/bls12-381.js')
