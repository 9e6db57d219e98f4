import { bls12381, curve25519 } from './curves'

// Building a table inverts one coordinate for each of its points, all in one batch: that tells its size on any machine.
const mockBatches: number[] = []
jest.mock('@noble/curves/abstract/modular.js', () => {
  const actual = jest.requireActual<typeof import('@noble/curves/abstract/modular.js')>(
    '@noble/curves/abstract/modular.js',
  )
  const FpInvertBatch = (...values: Parameters<typeof actual.FpInvertBatch>) => {
    mockBatches.push(values[1].length)
    return actual.FpInvertBatch(...values)
  }
  return { ...actual, FpInvertBatch }
})

test.each([
  ['Ed25519', () => curve25519().ed25519.Point.BASE],
  ['the validator curve', () => bls12381().bls12_381.G1.Point.BASE],
])('the first key of %s builds only a small table', (_, base) => {
  const point = base()
  mockBatches.length = 0
  point.multiply(5n)
  const points = Math.max(...mockBatches)
  expect(points).toBeGreaterThan(100) // or the table was not seen at all
  expect(points).toBeLessThan(400)
})
