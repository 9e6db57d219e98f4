import type BigNumber from 'bignumber.js'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { Decimal, humanAmount } from '@/utils/numbers/decimal'
import { cutTrailingZeros, writePlain } from '@/utils/numbers/displayNumber'
import { formatUtils, type DisplayAmount } from '@/utils/numbers/formatUtils'

/** Base units as the chain gives them: a number while that is exact, else digits. */
export type Units = number | string

export const exact = (units: Units | undefined): BigNumber => new Decimal(units || 0)

export const toUnits = (value: BigNumber): Units =>
  value.abs().lte(Number.MAX_SAFE_INTEGER) ? value.toNumber() : value.toFixed()

export const sumOf = (amounts: readonly (Units | undefined)[]): Units =>
  toUnits(amounts.reduce<BigNumber>((sum, amount) => sum.plus(amount || 0), exact(0)))

export const isZero = (units: Units | undefined): boolean => exact(units).isZero()

export const fullText = (units: Units | undefined, coin: MaybeCoin): DisplayAmount =>
  formatUtils.amountFull(units, coin.shadeDecimals)

export const withSymbol = (text: DisplayAmount, coin: MaybeCoin): string => `${text} ${coin.symbol ?? ''}`

/** As an amount field takes it: every digit, no grouping. */
export const fieldText = (units: Units, coin: MaybeCoin): string =>
  cutTrailingZeros(writePlain(humanAmount(units, coin.shadeDecimals)))
