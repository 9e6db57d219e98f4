export const min = (a: bigint, b: bigint) => (a < b ? a : b)

export const divideUp = (a: bigint, b: bigint) => (a + b - 1n) / b

export const greatestDivisor = (a: bigint, b: bigint): bigint => (b ? greatestDivisor(b, a % b) : a)

/** Rounded down. Newton's steps, from a power of two above the root. */
export const squareRoot = (value: bigint): bigint => {
  if (value < 2n) return value
  let root = 1n << BigInt(value.toString(16).length * 2)
  for (;;) {
    const next = (root + value / root) >> 1n
    if (next >= root) return root
    root = next
  }
}
