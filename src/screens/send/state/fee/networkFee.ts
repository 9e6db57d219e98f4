/*
 * Turns raw fee estimates into amounts and display text, writes them to the fee slice, and mirrors
 * the resulting total in the fee field of a form of its own. An estimate passes through feesOf,
 * which scales it and, for an unshield whose bridge fees have arrived, has the bridge's part
 * added; the calling thunk then stores the result and fills the field if its unit is the one that
 * pays. Changing the level or the unit works out the total again from the stored fee, without a
 * new estimate.
 */
import { change, focus } from '@/components/form/state/formSlice'
import { QIV } from '@/constants/coins'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import type { Thunk } from '@/utils/store/state'
import { symbolOf, toAmountText } from '../../models/amounts'
import { getMaxAmount, getUnshieldTotal, MAX_FEE_PER_TX, type FeeData } from '../../models/fee'
import {
  actionAddFeeType,
  actionChangeFeeType,
  actionFetchedFee,
  actionFetchedMinShadeTokenFee,
  actionFetchedShadeTokenFee,
  actionFetchingFee,
  actionRemoveFeeType,
  actionToggleFastFee,
} from './estimateFeeSlice'
import { feeDataSelector } from './feeSelectors'

// The fee and its totals, worked out of what the store holds: nothing here asks a service.

export const formName = 'formEstimateFee'

const fillFeeField =
  (text: string): Thunk =>
  (dispatch, getState) => {
    // The flag is read when this thunk runs, so a fee that the caller stored just before counts.
    // Until one is fetched the field keeps its text.
    if (!feeDataSelector(getState()).isFetched) return
    dispatch(change(formName, 'fee', text))
    dispatch(focus(formName, 'fee'))
  }

const feesOf = (feeData: FeeData, estimate: number, isQIV: boolean) => {
  // Scaled first, then rounded down to whole base units: an estimate of 101 at a rate of 1.5 gives
  // 151.
  const fee = Math.floor(estimate * feeData.rate)
  const feeText = toAmountText(fee, isQIV ? QIV.shadeDecimals : feeData.shadeDecimals)
  // For a plain send, or before the bridge's fees are there, the total is the network fee alone
  // and userFee is null.
  const total =
    feeData.isUnShield && feeData.userFees.isFetched
      ? getUnshieldTotal(feeData, isQIV, fee, feeData.fast2x)
      : { totalFee: fee, totalFeeText: feeText, userFee: null }
  return { fee, feeText, ...total }
}

/** Sets the fee in QIV, which ends a fee step. */
export const actionHandleFeeEst =
  ({ feeEst }: { feeEst: number }): Thunk =>
  (dispatch, getState) => {
    const feeData = feeDataSelector(getState())
    // The same scaled amount is stored below both as the fee and as the smallest fee.
    const { fee, feeText, totalFee, totalFeeText, userFee } = feesOf(feeData, feeEst, true)
    dispatch(
      actionFetchedFee({
        feeQiv: fee,
        feeQivText: feeText,
        minFeeQiv: fee,
        minFeeQivText: feeText,
        totalFeeQiv: totalFee,
        totalFeeQivText: totalFeeText,
        userFeeQiv: userFee,
      }),
    )
    if (feeData.isUsedQIVFee) dispatch(fillFeeField(totalFeeText))
  }

/** Sets the fee in the selected coin. */
export const actionHandleFeeShadeTokenEst =
  ({ feeShadeTokenEst }: { feeShadeTokenEst: number }): Thunk =>
  (dispatch, getState) => {
    const feeData = feeDataSelector(getState())
    const { fee, feeText, totalFee, totalFeeText, userFee } = feesOf(feeData, feeShadeTokenEst, false)
    dispatch(
      actionFetchedShadeTokenFee({
        feeShadeToken: fee,
        feeShadeTokenText: feeText,
        totalFeeShadeToken: totalFee,
        totalFeeShadeTokenText: totalFeeText,
        userFeeShadeToken: userFee,
      }),
    )
    if (feeData.isUseTokenFee) dispatch(fillFeeField(totalFeeText))
  }

/** Sets the smallest fee in the selected coin, and offers that coin as a unit unless the bridge takes QIV only. */
export const actionHandleMinFeeEst =
  ({ minFeeShadeTokenEst }: { minFeeShadeTokenEst: number }): Thunk =>
  (dispatch, getState) => {
    const coin = selectedPrivacy(getState())
    const { tokenId } = coin
    // Without a token id there is no unit to offer, so the store stays as it is.
    if (!tokenId) return
    const feeData = feeDataSelector(getState())
    const { fee, feeText } = feesOf(feeData, minFeeShadeTokenEst, false)
    dispatch(actionFetchedMinShadeTokenFee({ minFeeShadeToken: fee, minFeeShadeTokenText: feeText }))
    dispatch(actionAddFeeType({ tokenId, symbol: symbolOf(coin) }))
    const { isFetched, data } = feeData.userFees
    // This has to follow the add above: removed first, the coin would be put straight back among
    // the units.
    if (feeData.isUnShield && isFetched && data?.PrivacyFees && !data.TokenFees)
      dispatch(actionRemoveFeeType({ tokenId }))
  }

/** The text for the Max button; nothing while a fee step runs. Sets the fee if there is none yet. */
export const actionFetchFeeByMax = (): Thunk<string | undefined> => (dispatch, getState) => {
  const { isFetching, isFetched, maxAmountText } = feeDataSelector(getState())
  if (isFetching) return undefined
  if (isFetched) return maxAmountText
  // Marked as running before the fee is set, so that another call meanwhile gets undefined.
  dispatch(actionFetchingFee())
  // No estimate exists yet, so the constant cap takes its place, and the Max text below is worked
  // out from the same cap in QIV.
  dispatch(actionHandleFeeEst({ feeEst: MAX_FEE_PER_TX }))
  const coin = selectedPrivacy(getState())
  return getMaxAmount({ selectedPrivacy: coin, isUseTokenFee: false, totalFee: MAX_FEE_PER_TX }).maxAmountText
}

/** Chooses the bridge's fast or normal level. */
export const actionChooseFeeLevel =
  (fast2x: boolean): Thunk =>
  (dispatch, getState) => {
    const feeData = feeDataSelector(getState())
    const { isUsedQIVFee, fee } = feeData
    // The new level is passed in by hand, because feeData still holds the old one until the
    // dispatch below.
    const total = getUnshieldTotal(feeData, isUsedQIVFee, fee, fast2x)
    dispatch(actionToggleFastFee({ ...total, fast2x, isUsedQIVFee }))
    dispatch(fillFeeField(total.totalFeeText))
  }

/** Chooses the unit that pays. */
export const actionChooseFeeUnit =
  (tokenId: string): Thunk =>
  (dispatch, getState) => {
    dispatch(actionChangeFeeType(tokenId))
    // Read after the unit has changed, so the flag and the texts belong to the new unit.
    const { isUnShield, fast2x, isUsedQIVFee, feeQivText, feeShadeTokenText } = feeDataSelector(getState())
    // An unshield goes through the level again, unchanged, to get the bridge's total in the new
    // unit. A send has no bridge fee, so the stored text will do.
    if (isUnShield) dispatch(actionChooseFeeLevel(fast2x))
    else dispatch(fillFeeField(isUsedQIVFee ? feeQivText : feeShadeTokenText))
  }
