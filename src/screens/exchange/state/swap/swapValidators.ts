/*
 * Compares typed amounts and fees with balances and limits, and returns the message to show or
 * `undefined`. Amounts pass through `exact`, which turns a missing one into NaN; every comparison
 * with it is false, so unknown values give no error. The fee checks also stay silent while a quote
 * is running, since the fee may still change.
 */
import { QIV_ID } from '@/constants/tokenIds'
import { Decimal, type Amount } from '@/utils/numbers/decimal'
import { formatUtils, type DisplayAmount } from '@/utils/numbers/formatUtils'
import { toNumber } from '@/utils/numbers/userNumber'
import type { SwapInputAmount } from './swapAmounts'

// The swap form's own checks. Each gives a message or nothing; amounts are base units.

const INSUFFICIENT = 'Your balance is insufficient'

/** What is missing is no number, and no comparison with that holds. */
const exact = (amount: Amount) => new Decimal(amount ?? NaN)

type SellInput = Pick<SwapInputAmount, 'originalAmount' | 'availableOriginalAmount' | 'availableAmountText' | 'symbol'>

export const maxAmountValidatorForSellInput = (input?: Partial<SellInput>): string | undefined => {
  if (!input) return undefined
  const { originalAmount, availableOriginalAmount, availableAmountText, symbol } = input
  // A missing balance counts as none here, and zero fails whatever amount was typed.
  if (!availableOriginalAmount) return INSUFFICIENT
  return exact(originalAmount).gt(availableOriginalAmount)
    ? `Max amount you can convert is ${availableAmountText} ${symbol}`
    : undefined
}

interface TypedFee {
  origininalFeeAmount?: Amount
  minFeeOriginal?: Amount
  minFeeAmountText?: DisplayAmount
  symbol?: string
}

export const minFeeValidator = (fee: TypedFee | undefined, isFetching?: boolean): string | undefined =>
  fee && !isFetching && exact(fee.origininalFeeAmount).lt(exact(fee.minFeeOriginal))
    ? `Amount must be greater than ${fee.minFeeAmountText} ${fee.symbol}`
    : undefined

interface Spending {
  originalAmount?: Amount
  availableOriginalAmount?: Amount
  selltoken?: string
  feetoken?: string
  origininalFeeAmount?: Amount
  qivBalance?: Amount
  networkfee?: Amount
  isFetching?: boolean
}

/**
 * What remains of the balance that pays the fee; below zero, it falls short.
 */
const leftAfterFee = (spending: Spending) => {
  const [sold, fee] = [exact(spending.originalAmount), exact(spending.origininalFeeAmount)]
  const qivLeft = exact(spending.qivBalance).minus(fee).minus(exact(spending.networkfee))
  // QIV sold comes out of the same balance as both fees: 1130 − 30 − 100 − 1000 leaves 0.
  if (spending.selltoken === QIV_ID) return qivLeft.minus(sold)
  // With QIV as fee coin, the sold amount doesn't touch its balance. Otherwise the sold coin bears
  // amount and fee, and the QIV balance isn't looked at.
  return spending.feetoken === QIV_ID ? qivLeft : exact(spending.availableOriginalAmount).minus(sold).minus(fee)
}

export const maxFeeValidator = (spending?: Spending): string | undefined =>
  spending && !spending.isFetching && leftAfterFee(spending).lt(0) ? INSUFFICIENT : undefined

export const maxAmountValidatorForSlippageTolerance = (value?: number | string): string | undefined => {
  // An empty field and a plain 0 are accepted before any parsing.
  if (!value) return undefined
  const percent = toNumber(value, true)
  if (!percent) return 'Must be a number'
  return percent >= 100 ? `Enter a number from 0 to ${formatUtils.number(99.99)} ` : undefined
}
