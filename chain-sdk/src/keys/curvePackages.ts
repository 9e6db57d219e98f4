// Each sets itself up when it is first asked for.

export const edwards = (): typeof import('@noble/curves/ed25519.js') => require('@noble/curves/ed25519.js')

export const pairing = (): typeof import('@noble/curves/bls12-381.js') => require('@noble/curves/bls12-381.js')
