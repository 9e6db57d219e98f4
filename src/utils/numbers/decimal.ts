import BigNumber from 'bignumber.js'

/** Decimals for amounts: exact, quotients with 20 fraction digits, not-a-number in place of a thrown error. */
export const Decimal = BigNumber.clone({
  DECIMAL_PLACES: 20,
  ROUNDING_MODE: BigNumber.ROUND_HALF_UP,
  STRICT: false,
})

/** An integer in a coin's smallest unit. A plain number is exact up to 2^53 only. */
export type Amount = number | string | BigNumber | null | undefined

/**
 * The decimals of a coin whose record couldn't be read. Its amounts are written as "—" and count as 0, typed ones too:
 * with guessed decimals a payment would be up to a billion times too large. Infinity equals itself and outlives `|| 0`.
 */
export const UNKNOWN_DECIMALS = Infinity

/** Decimals that are absent, unknown or not numeric count as 0. */
export const decimalPlaces = (decimals: unknown): number => (decimals === UNKNOWN_DECIMALS ? 0 : Number(decimals) || 0)

/** The amount in whole coins, with every digit. An empty amount, or one that is no number, is 0. */
export const humanAmount = (amount: Amount, decimals?: number): BigNumber => {
  const value = new Decimal(amount || 0)
  return value.isNaN() || decimals === UNKNOWN_DECIMALS ? new Decimal(0) : value.shiftedBy(-decimalPlaces(decimals))
}

/** Whole coins in the coin's smallest unit, not rounded. */
export const baseUnits = (coins: BigNumber, decimals?: number): BigNumber =>
  decimals === UNKNOWN_DECIMALS ? new Decimal(0) : coins.shiftedBy(decimalPlaces(decimals))

/** The same amount counted in units of other decimals; a part of a unit is dropped. */
export const rescale = (amount: BigNumber, from: unknown, to: unknown): BigNumber =>
  amount.shiftedBy(decimalPlaces(to) - decimalPlaces(from)).integerValue(BigNumber.ROUND_DOWN)

/** A balance that is kept as a number was rounded beyond 2^53, perhaps upwards; this much of it is there for certain. */
export const certainPart = (balance: number): number =>
  balance > Number.MAX_SAFE_INTEGER ? balance * (1 - 2 * Number.EPSILON) : balance
