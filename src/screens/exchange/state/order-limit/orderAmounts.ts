import BigNumber from 'bignumber.js'
import { balanceText } from '@/screens/coins/models/balanceText'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { Decimal, decimalPlaces, humanAmount } from '@/utils/numbers/decimal'
import { writePlain } from '@/utils/numbers/displayNumber'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { toExactNumber, typedUnits } from '@/utils/numbers/userNumber'

/** One side of an order. Without a coin it has only an empty `amount` and `originalAmount` 0. */
export interface OrderInputAmount {
  tokenId?: string
  symbol?: string
  shadeDecimals?: number
  isMainCrypto?: boolean
  tokenData?: MaybeCoin
  /** As typed. */
  amountText?: string
  /** Base units. */
  originalAmount: number
  amount: number | ''
  /** The balance less the fees, in base units; may be negative. */
  availableOriginalAmount?: number
  /** The same in whole coins, cut to the digits that are shown. */
  availableAmountNumber?: number
  availableAmountText?: string
  usingFee?: boolean
  balanceStr?: string
}

const NO_AMOUNT: OrderInputAmount = { amount: '', originalAmount: 0 }

/** An amount as `amountVer2` shows it, as a value. */
const asShown = (units: number, decimals?: number) => toExactNumber(formatUtils.amountVer2(units, decimals), true)

/** `fees` is what the balance must pay beside the order; nothing for a side that pays none. */
export const getInputAmount = (coin: MaybeCoin, amountText = '', fees?: number): OrderInputAmount => {
  const { tokenId, symbol, shadeDecimals, isMainCrypto } = coin
  if (!tokenId) return NO_AMOUNT
  const originalAmount = typedUnits(amountText, shadeDecimals).toNumber()
  const balance = coin.amount || 0
  const availableOriginalAmount = balance - (fees ?? 0)
  const available = availableOriginalAmount > 0 ? asShown(availableOriginalAmount, shadeDecimals) : undefined
  return {
    tokenId,
    symbol,
    shadeDecimals,
    isMainCrypto,
    tokenData: coin,
    amountText,
    originalAmount,
    amount: convertUtils.toHumanAmount(originalAmount, shadeDecimals),
    availableOriginalAmount,
    availableAmountNumber: available?.toNumber() ?? 0,
    availableAmountText: available ? writePlain(available) : '',
    usingFee: fees !== undefined,
    balanceStr: `${balanceText(coin)} ${symbol}`,
  }
}

const SIGNIFICANT_DIGITS = 4

/** The pool's price as it is shown, and as the limit price with which the form starts. */
export const priceTexts = (price: number, { shadeDecimals, isQuorlanToken }: MaybeCoin = {}) => {
  const units = convertUtils.toOriginalAmount(price, shadeDecimals)
  const shown = asShown(units, shadeDecimals)
  // Cut to the digits that are shown, 0.01999 would be offered for 0.0199.
  const close = new Decimal(price).precision(SIGNIFICANT_DIGITS, BigNumber.ROUND_DOWN)
  return {
    rate: shown.isNaN() ? '' : writePlain(!isQuorlanToken && close.gt(shown) ? close : shown),
    rateStr: String(formatUtils.amountVer2(units, shadeDecimals)),
  }
}

/** What an amount costs or brings at the limit price, in `coin`. */
export const totalAt = (amount: BigNumber, rate: number, coin: MaybeCoin = {}) => {
  const total = amount.times(rate)
  const totalOriginalAmount = convertUtils.toOriginalAmount(total, coin.shadeDecimals)
  const totalAmountStr = String(formatUtils.amountVer2(totalOriginalAmount, coin.shadeDecimals))
  return {
    totalAmountToken: coin,
    totalOriginalAmount,
    totalAmount: total.toNumber(),
    totalAmountStr,
    totalStr: `${totalAmountStr} ${coin.symbol ?? ''}`,
  }
}

/** What a share of the available coins buys, in base units; 0 without a price. */
export const affordable = (paying: OrderInputAmount, rate: number, decimals?: number, percent = 100): number =>
  convertUtils.toOriginalAmount(
    new Decimal(paying.availableAmountNumber ?? 0).times(percent).dividedBy(100).dividedBy(rate),
    decimals,
  )

/** What a percent button writes into the field of a buy order. */
export const percentToBuy = (percent: number, paying: OrderInputAmount, rate: number, decimals?: number): string =>
  writePlain(humanAmount(affordable(paying, rate, decimals, percent), decimals))

/** The same for a sell order. */
export const percentToSell = (
  percent: number,
  { availableAmountNumber = 0, shadeDecimals }: OrderInputAmount,
): string =>
  writePlain(
    new Decimal(availableAmountNumber).times(percent).dividedBy(100).decimalPlaces(decimalPlaces(shadeDecimals)),
  )
