import BigNumber from 'bignumber.js'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { formatDateTime, formatUnixDateTime, toMiliSecond } from '../time/dateTime'
import { Decimal, decimalPlaces, humanAmount, rescale, UNKNOWN_DECIMALS, type Amount } from './decimal'
import { cutTrailingZeros, writeGrouped, writePlain } from './displayNumber'
import { getDecimalSeparator } from './separators'
import { toNumber } from './userNumber'

export { LONG_DATE_TIME_FORMAT, SHORT_DATE_TIME_FORMAT } from '../time/dateTime'

/**
 * What the amount formatters give: a text, the number 0 for a zero amount (callers test for it),
 * or the argument itself when it isn't a finite amount.
 */
export type DisplayAmount = string | number

/** Stands for an amount that isn't known. */
export const UNKNOWN = '—'

const between = (value: BigNumber, low: number, high: number) => value.gt(low) && value.lt(high)

/** Runs a formatter of the value in whole coins; whatever can't be formatted comes back unchanged. */
const display = (amount: Amount, decimals: number | undefined, write: (human: BigNumber) => DisplayAmount) => {
  if (decimals === UNKNOWN_DECIMALS) return UNKNOWN
  try {
    const human = humanAmount(amount, decimals)
    return human.isFinite() ? write(human) : (amount as DisplayAmount)
  } catch {
    return amount as DisplayAmount
  }
}

/** The larger the value, the fewer digits. */
const clipDown = (human: BigNumber, decimals: number | undefined, limitToFive: boolean): BigNumber => {
  const places = decimalPlaces(decimals)
  let digits = limitToFive && between(human, 0, 1) ? 5 : places
  if (human.gt(1)) digits = 4
  if (human.gt(1000)) digits = 2
  if (human.gt(100000)) digits = 0
  return human.decimalPlaces(places ? Math.min(places, digits) : digits, BigNumber.ROUND_FLOOR)
}

/** Makes an amount formatter; without a limit it shows all digits. Values below 1 always show all of theirs. */
const amountCreator =
  (maxDigits?: number) =>
  (amount: Amount, decimals?: number, clip = false, limitToFive = false): DisplayAmount =>
    display(amount, decimals, exact => {
      const human = clip ? clipDown(exact, decimals, limitToFive) : exact
      if (human.isZero()) return 0
      return cutTrailingZeros(writeGrouped(human, between(human, 0, 1) ? undefined : maxDigits))
    })

const amount = amountCreator(CONSTANT_COMMONS.AMOUNT_MAX_FRACTION_DIGITS)

const balance = (value: Amount, decimals?: number, digits?: number): DisplayAmount =>
  display(value, decimals, human => (human.isZero() ? 0 : writeGrouped(human, digits)))

/**
 * Small amounts are shown whole: cut to a few digits, they could lose half of their worth. Not a number when one comes
 * without its coin's decimals.
 */
const getDecimalsFromHumanAmount = (human: number, decimals?: number): number => {
  if (human > 10) return 2
  if (human > 1) return 3
  if (human > 0.01) return 4
  return Math.max(decimals ?? NaN, 6)
}

const amountVer2 = (value: Amount, decimals?: number): DisplayAmount =>
  display(value, decimals, human =>
    human.isZero() ? 0 : cutTrailingZeros(writeGrouped(human, getDecimalsFromHumanAmount(human.toNumber(), decimals))),
  )

const SUFFIXES = [
  ['K', 1e3],
  ['M', 1e6],
  ['B', 1e9],
] as const

/** 7,305.92 → 7.3K; exactly 1,000 or 1,000,000 take no suffix. */
const amountSuffix = (value: Amount, decimals?: number): DisplayAmount =>
  display(value, decimals, human => {
    const [suffix, unit] = SUFFIXES.find(([, size]) => between(human, size, size * 1000)) ?? ['', 1]
    const short = unit === 1 ? human : human.integerValue(BigNumber.ROUND_DOWN).dividedBy(unit)
    return cutTrailingZeros(writeGrouped(short, between(short, 0, 1) ? 5 : 2)) + suffix
  })

const whenFinite = <Value>(value: Value, write: (number: BigNumber) => string): string | Value => {
  const number = new Decimal((value as Amount) ?? NaN)
  return number.isFinite() ? write(number) : value
}

/** Takes numbers in the standard form (decimal point, no grouping), not what a user typed. */
const number = <Value>(value: Value) => whenFinite(value, exact => writeGrouped(exact))

const numberWithNoGroupSeparator = <Value>(value: Value) => whenFinite(value, exact => writePlain(exact))

const toFixed = <Value>(value: Value, digits = 0): string | Value => {
  if (typeof value !== 'number' || Number.isNaN(value)) return value
  const text = cutTrailingZeros(value.toFixed(decimalPlaces(digits)).replace('.', getDecimalSeparator()))
  return text === '-0' ? '0' : text
}

/** 730,592,184 → 730.59M; smaller numbers come back as numbers. */
const formatWithNotation = (value: number, digits = 2): string | number => {
  const floor = (unit: number) => new Decimal(value).dividedBy(unit).decimalPlaces(digits, BigNumber.ROUND_FLOOR)
  if (value >= 10 ** (6 + digits)) return `${floor(1e6).toFixed()}M`
  if (value >= 10 ** (3 + digits)) return `${floor(1e3).toFixed()}K`
  return value >= 10 ** (digits - 3) ? floor(1).toNumber() : value
}

/** Cut, not rounded; 0 for anything that isn't numeric. */
const fixedNumber = (value: unknown, digits: unknown = 3): number => {
  const places = Number(digits)
  const exact = new Decimal(Number(value))
  return exact.isNaN() || Number.isNaN(places) ? 0 : exact.decimalPlaces(places, BigNumber.ROUND_DOWN).toNumber()
}

interface Rescaling {
  number: Amount
  /** Decimals of the coin on its own chain. */
  decimals?: number
  /** Decimals of the shielded coin. */
  shadeDecimals?: number
}

const convertDecimalsToShadeDecimals = ({ number, decimals, shadeDecimals }: Rescaling): number =>
  rescale(new Decimal(number ?? NaN), decimals, shadeDecimals).toNumber()

const convertDecimalsHumanAmount = ({ number, decimals, shadeDecimals }: Rescaling): DisplayAmount => {
  const read = typeof number === 'string' ? toNumber(number, true) || 0 : number
  const converted = convertDecimalsToShadeDecimals({ number: read, decimals, shadeDecimals }) || 0
  return amount(converted, shadeDecimals, true)
}

/** Amounts, numbers and times as the user reads them. Amounts are integers in a coin's smallest unit. */
export const formatUtils = {
  amountCreator,
  amount,
  amountFull: amountCreator(),
  balance,
  amountVer2,
  getDecimalsFromHumanAmount,
  amountSuffix,
  number,
  numberWithNoGroupSeparator,
  toFixed,
  formatWithNotation,
  fixedNumber,
  convertDecimalsToShadeDecimals,
  convertDecimalsHumanAmount,
  formatDateTime,
  formatUnixDateTime,
  toMiliSecond,
}
