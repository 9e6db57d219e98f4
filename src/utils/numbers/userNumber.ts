import type BigNumber from 'bignumber.js'
import { baseUnits, Decimal, type Amount } from './decimal'
import { getDecimalSeparator, getGroupSeparator } from './separators'

/** Numbers as a user types them, in the separators of the settings. */

// A text with an exponent was written by the system itself and has a decimal point already.
const toPointConvention = (text: string): string =>
  getDecimalSeparator() === ',' && !text.includes('e+') && !text.includes('e-')
    ? text.replace(/[.,]/g, sign => (sign === '.' ? ',' : '.'))
    : text

const normalise = (text: string, removeGroups: boolean): string => {
  const pointed = toPointConvention(text)
  return removeGroups ? pointed.replaceAll(',', '') : pointed
}

// `Number` alone would read "0x10", "0o20" and "0b10000" as 16.
const readDecimal = (text: string): number => (/^\s*0[box]/i.test(text) ? NaN : Number(text))

/**
 * Reads typed text; a text that isn't a number gives NaN, an empty one 0. Grouped digits are read
 * only with `removeGroups`. Numbers of a service have a decimal point whatever the settings say:
 * don't read those with this.
 */
export const toNumber = (value: unknown, removeGroups = false): number =>
  typeof value === 'string' ? readDecimal(normalise(value, removeGroups)) : Number(value)

const SIGN_NAMES = { '.': 'point', ',': 'comma' }

/**
 * What to say of a text that is no number and holds the other sign; nothing of any other text. A phone's keypad may
 * have only the sign of its region, and nothing else on a form leads to the setting.
 */
export const separatorFault = (text: string): string | undefined => {
  if (!text.includes(getGroupSeparator()) || !Number.isNaN(toNumber(text))) return undefined
  // "1,000.5" would be no number with the other setting either.
  return text.split(/[.,]/).length > 2
    ? `Must be a number without ${SIGN_NAMES[getGroupSeparator()]}s`
    : `Must be a number. Decimal separator: ${SIGN_NAMES[getDecimalSeparator()]} (see Settings)`
}

/** As `toNumber`, with every digit of a long text. */
export const toExactNumber = (value: unknown, removeGroups = false): BigNumber => {
  if (typeof value !== 'string') return new Decimal((value as Amount) ?? NaN)
  const number = toNumber(value, removeGroups)
  return new Decimal(number ? normalise(value, removeGroups) : number)
}

/** A typed amount in whole coins; 0 for what the fields refuse as no number, grouped digits among it. */
export const typedCoins = (text: string | undefined): BigNumber => {
  const coins = toExactNumber(text)
  return coins.isFinite() ? coins : new Decimal(0)
}

/** The same in the coin's smallest unit, rounded down: what a form sends. */
export const typedUnits = (text: string | undefined, decimals?: number): BigNumber =>
  baseUnits(typedCoins(text), decimals).integerValue(Decimal.ROUND_FLOOR)

/** The text as an input field takes it: without grouping, the decimal separator stays. */
export const toInput = <Value>(value: Value): Value =>
  typeof value === 'string' ? (value.replaceAll(getGroupSeparator(), '') as Value) : value
