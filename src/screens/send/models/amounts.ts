import { humanAmount, type Amount } from '@/utils/numbers/decimal'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { typedUnits } from '@/utils/numbers/userNumber'

/** Base units as an input takes them: every digit, the user's decimal separator, no groups. */
export const toAmountText = (amount: Amount, decimals?: number): string =>
  String(formatUtils.numberWithNoGroupSeparator(humanAmount(amount, decimals)))

/** A typed amount in whole base units, rounded down; 0 for what isn't a number. */
export const toBaseUnits = (text: string | undefined, decimals?: number): number =>
  typedUnits(text, decimals).toNumber()

/** As `toBaseUnits`, for what is paid: digits where a number would lose some. */
export const toExactBaseUnits = (text: string | undefined, decimals?: number): number | string => {
  const units = typedUnits(text, decimals)
  return Number.isSafeInteger(units.toNumber()) ? units.toNumber() : units.toFixed(0)
}

/** The symbol by which a coin is known where it is sent to. */
export const symbolOf = (coin: { externalSymbol?: string; symbol?: string }): string =>
  coin.externalSymbol || coin.symbol || ''
