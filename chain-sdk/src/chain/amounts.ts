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
  if (typeof value === 'number' && Number.isInteger(value) && value >= 0) return BigInt(value)
  const text = textOf(value)
  if (text !== undefined && DIGITS.test(text)) return BigInt(text)
  throw new SdkError(ErrorNumber.INVALID_ARGUMENT, `"${name}" must be a whole number of base units.`)
}

const textOf = (value: unknown): string | undefined => {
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
