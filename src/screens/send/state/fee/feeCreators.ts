/*
 * Works out the payloads that need arithmetic, converting between display text and base units, and
 * hands them to the plain cases of the slice.
 */
import { QIV } from '@/constants/coins'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import type { UserFeesData } from '@/screens/shield/models/unshield'
import { toAmountText, toBaseUnits } from '../../models/amounts'
import { hasMultiLevelUsersFee } from '../../models/fee'
import { changedFee, fetchedMaxFeeQiv, fetchedMaxFeeShadeToken, fetchedUserFees } from './estimateFeeSlice'

interface TypedFee {
  value: string
  isUseTokenFee: boolean
  feeShadeDecimals: number
}

export const actionChangeFee = ({ value, isUseTokenFee, feeShadeDecimals }: TypedFee) =>
  changedFee({ value, isUseTokenFee, fee: toBaseUnits(value, feeShadeDecimals) })

export const actionFetchedMaxFeeQiv = (balance: number) =>
  fetchedMaxFeeQiv({ maxFeeQiv: balance, maxFeeQivText: toAmountText(balance, QIV.shadeDecimals) })

/**
 * A coin without an amount counts as zero. At 6 decimals, 1,234,500,000 becomes "1234.5".
 */
export const actionFetchedMaxFeeShadeToken = ({ amount = 0, shadeDecimals }: MaybeCoin) => {
  const text = toAmountText(amount, shadeDecimals)
  return fetchedMaxFeeShadeToken({ amount, amountText: text, maxFeeShadeToken: amount, maxFeeShadeTokenText: text })
}

/**
 * A missing reply becomes an empty object, which the slice takes as the end of the fetching
 * without a new quote.
 */
export const actionFetchedUserFees = (reply?: UserFeesData) =>
  fetchedUserFees({ data: { ...reply }, hasMultiLevel: hasMultiLevelUsersFee(reply) })
