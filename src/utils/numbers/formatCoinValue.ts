import { convertUtils } from './convertUtils'
import { Decimal, type Amount } from './decimal'
import { formatUtils, type DisplayAmount } from './formatUtils'

const PRICE_DECIMALS = 9

/** What the user reads in the text: a value is the product of the price and the amount as the screen shows them. */
const shown = (text: DisplayAmount): number => convertUtils.toNumber(text, true) || 0

type AmountArguments = [
  price: unknown,
  amount: Amount,
  decimals?: number,
  outDecimals?: number,
  /** Limits values below 1 to five digits. */
  decimalDigits?: boolean,
]

interface FormatPrice {
  (price: unknown, asNumber?: false): DisplayAmount
  (price: unknown, asNumber: true): number
}

interface FormatAmount {
  (...args: AmountArguments): DisplayAmount
  (...args: [...Required<AmountArguments>, asNumber: true]): number
}

/** The price of one coin. It may be a number, or a text in the user's own number form. */
export const formatPrice = ((price: unknown, asNumber = false) => {
  const text = formatUtils.amountVer2(convertUtils.toOriginalAmount(price, PRICE_DECIMALS), PRICE_DECIMALS)
  return asNumber ? shown(text) : text
}) as FormatPrice

/** The value of an amount, which is given in smallest units, at a price. */
export const formatAmount = ((
  ...[price, amount, decimals, outDecimals, decimalDigits, asNumber]: [...AmountArguments, boolean?]
) => {
  const value = new Decimal(shown(formatUtils.amountVer2(amount, decimals))).times(formatPrice(price, true))
  const text = formatUtils.amount(convertUtils.toOriginalAmount(value, outDecimals), outDecimals, true, decimalDigits)
  return asNumber ? shown(text) : text
}) as FormatAmount
