/*
 * Joins an amount and its coin's symbol into one text, in full or short form; a coin without a
 * symbol leaves a trailing space.
 */
import type { Amount } from '@/utils/numbers/decimal'
import { formatUtils } from '@/utils/numbers/formatUtils'

export interface ShownCoin {
  symbol?: string
  shadeDecimals?: number
}

export const fullAmount = (amount: Amount, { symbol = '', shadeDecimals }: ShownCoin): string =>
  `${formatUtils.amountFull(amount, shadeDecimals)} ${symbol}`

export const shortAmount = (amount: Amount, { symbol = '', shadeDecimals }: ShownCoin): string =>
  `${formatUtils.amount(amount, shadeDecimals)} ${symbol}`
