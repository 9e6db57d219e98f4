import { ErrorNumber, SdkError } from '../errors'

/** What callers hand over as an amount of base units: a number, digits, or any big number with `toFixed`. */
export type AmountLike = number | string | bigint | { toFixed: () => string }

const DIGITS = /^\d{1,78}$/

/**
 * The exact whole number of base units. Fractions, negative amounts, exponents and empty
 * texts are refused: a guess here would move the wrong sum.
 */
export const toAmount = (value: unknown, name = 'amount'): bigint => {
  if (typeof value === 'bigint' && value >= 0n) return value
  const text = textOf(value)
  if (text !== undefined && DIGITS.test(text)) return BigInt(text)
  throw new SdkError(ErrorNumber.INVALID_ARGUMENT, `"${name}" must be a whole number of base units.`)
}

/** A number means its shortest decimal text. Its binary value may be another: that of 1e23 is 99999999999999991611392. */
const decimalText = (value: number): string =>
  String(value).replace(
    /^(\d)\.?(\d*)e\+(\d+)$/,
    (_, first: string, rest: string, exponent: string) => first + rest.padEnd(Number(exponent), '0'),
  )

const textOf = (value: unknown): string | undefined => {
  if (typeof value === 'number') return decimalText(value)
  if (typeof value === 'string') return value
  if (value && typeof value === 'object' && 'toFixed' in value && typeof value.toFixed === 'function') {
    return String(value.toFixed())
  }
  return undefined
}

/** The amount as callers read it: a number while that is exact, else its digits. */
export const fromAmount = (amount: bigint): number | string =>
  amount <= BigInt(Number.MAX_SAFE_INTEGER) ? Number(amount) : amount.toString()

export const sum = (amounts: Iterable<bigint>): bigint => {
  let total = 0n
  for (const amount of amounts) total += amount
  return total
}
