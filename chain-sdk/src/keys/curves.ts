import { curveCode } from './curveCode'

// The curve code takes long to set itself up, and opening a stored wallet needs none of it: it loads with the first key
// that is derived, used or checked.

type Curve25519 = typeof import('@noble/curves/ed25519.js')
type Bls12381 = typeof import('@noble/curves/bls12-381.js')

/**
 * A curve builds a table of points for its first key, in one piece. The usual sizes suit thousands of keys and freeze a
 * phone for a quarter of a second. The size changes no result.
 */
const TABLE_WINDOW = 2

let edwards: Curve25519 | undefined
let pairing: Bls12381 | undefined

/** Ed25519 signatures and X25519 key agreement. */
export const curve25519 = (): Curve25519 => {
  if (!edwards) {
    edwards = curveCode().edwards()
    edwards.ed25519.Point.BASE.precompute(TABLE_WINDOW)
  }
  return edwards
}

/** The pairing curve of validator keys. */
export const bls12381 = (): Bls12381 => {
  if (!pairing) {
    pairing = curveCode().pairing()
    pairing.bls12_381.G1.Point.BASE.precompute(TABLE_WINDOW)
  }
  return pairing
}
