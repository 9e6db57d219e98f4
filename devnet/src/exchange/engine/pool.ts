/** One of a pool's two coins. */
export type Side = 0 | 1
export type Both<T> = [T, T]

export const SIDES: readonly Side[] = [0, 1]
export const otherSide = (side: Side): Side => (side ? 0 : 1)

/** Offers `amount` of one coin for at least `wanted` of the other. */
export interface Offer {
  amount: bigint
  wanted: bigint
  /** what is left of `amount` */
  unsold: bigint
  bought: bigint
}

/** A provider's part of a pool. */
export interface Share {
  units: bigint
  /** The pool's `feesPerUnit` when `fees` was last brought up to date. */
  counted: Map<string, bigint>
  /** by coin, in the fractions of `feesPerUnit` */
  fees: Map<string, bigint>
}

/**
 * An amplified constant-product pool. It trades as if it held its `virtual` reserves, which are the `real` ones and
 * a fixed sum on top, for as long as the real ones last. Whatever is rounded is rounded in the pool's favour.
 */
export interface Pool {
  id: string
  tokens: Both<string>
  amplifier: number
  real: Both<bigint>
  virtual: Both<bigint>
  /** of all shares together; 0 when the last provider has left */
  units: bigint
  /** What the amplifier added to the reserves when the pool got its rate, and the units of that moment. */
  opening: { added: Both<bigint>; units: bigint }
  /** by ticket */
  shares: Map<string, Share>
  /** By coin, all fees that one unit has earned since the pool was made. A swap so costs the same for any number of providers. */
  feesPerUnit: Map<string, bigint>
  /** Offers with something to sell, by the side that they sell. The next to be taken is the last, so taking it moves no other. */
  book: Both<Offer[]>
}

export const emptyPool = (id: string, tokens: Both<string>, amplifier: number): Pool => ({
  id,
  tokens,
  amplifier,
  real: [0n, 0n],
  virtual: [0n, 0n],
  units: 0n,
  opening: { added: [0n, 0n], units: 0n },
  shares: new Map(),
  feesPerUnit: new Map(),
  book: [[], []],
})

export const sideOf = ({ tokens }: Pool, tokenID: string): Side | undefined =>
  SIDES.find(side => tokens[side] === tokenID)

export const both = <T>(of: (side: Side) => T): Both<T> => [of(0), of(1)]
