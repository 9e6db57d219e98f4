/*
 * Checks the two amount fields of a limit order against the balance of the coin being sold, giving
 * an error text or undefined when the amount will do. The sell field compares its amount with the
 * balance directly, while the buy field first works out how much the balance can buy at the
 * entered price. Both word their refusal through tooMuch.
 */
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { shortfallText } from '../../models/coinTexts'
import { affordable, type OrderInputAmount } from './orderAmounts'

/**
 * Naming a maximum helps only if there is some balance; with none, or an unknown one, the text
 * speaks of the shortfall instead.
 */
const tooMuch = (
  { availableOriginalAmount = 0, tokenData }: OrderInputAmount,
  symbol: string | undefined,
  most: string,
) =>
  availableOriginalAmount > 0
    ? `Max amount you can order is ${most}`
    : shortfallText(tokenData, `Your ${symbol} balance is insufficient.`)

/**
 * An unknown balance counts as unlimited, so nothing is refused before it has loaded. Ordering
 * exactly the whole balance passes.
 */
export const maxAmountValidatorForSellInput = (sell?: OrderInputAmount): string | undefined =>
  sell && sell.originalAmount > (sell.availableOriginalAmount ?? Infinity)
    ? tooMuch(sell, sell.symbol, `${sell.availableAmountText} ${sell.symbol}`)
    : undefined

interface BuyOrder {
  sellInputAmount?: OrderInputAmount
  customRate: number
  buyToken?: MaybeCoin
  sellToken?: MaybeCoin
  buyOriginalAmount: number
}

export const maxAmountValidatorForBuyInput = ({
  sellInputAmount,
  customRate,
  buyToken = {},
  sellToken = {},
  buyOriginalAmount,
}: BuyOrder): string | undefined => {
  // A price that is no number has an error of its own.
  if (!sellInputAmount || Number.isNaN(customRate)) return undefined
  // Counted in units of the bought coin, as buyOriginalAmount is, so the two can be compared.
  const most = affordable(sellInputAmount, customRate, buyToken.shadeDecimals)
  if (buyOriginalAmount <= most) return undefined
  return tooMuch(
    sellInputAmount,
    sellToken.symbol,
    `${formatUtils.amountVer2(most, buyToken.shadeDecimals)} ${buyToken.symbol}`,
  )
}
