import BigNumber from 'bignumber.js'
import { getDecimalSeparator, getGroupSeparator } from './separators'

const write = (value: BigNumber, digits: number | undefined, groupSize: number): string => {
  const rounded = digits === undefined ? value : value.decimalPlaces(digits, BigNumber.ROUND_DOWN)
  const format = { decimalSeparator: getDecimalSeparator(), groupSeparator: getGroupSeparator(), groupSize }
  // A small negative value that rounds to nothing has no sign.
  const shown = rounded.isZero() ? rounded.abs() : rounded
  return digits === undefined ? shown.toFormat(format) : shown.toFormat(digits, BigNumber.ROUND_DOWN, format)
}

/** With the user's separators, rounded toward zero to exactly `digits` fraction digits; all digits without a count. */
export const writeGrouped = (value: BigNumber, digits?: number): string => write(value, digits, 3)

export const writePlain = (value: BigNumber, digits?: number): string => write(value, digits, 0)

/** 1.2300 → 1.23, 5.000 → 5; zeros of a whole number stay. */
export const cutTrailingZeros = (text: string): string => {
  const separator = getDecimalSeparator()
  if (!text.includes(separator)) return text
  const cut = text.replace(/0+$/, '')
  return cut.endsWith(separator) ? cut.slice(0, -1) : cut
}
