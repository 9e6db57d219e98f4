import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { getFeeData } from '../../models/fee'

export const estimateFeeSelector = (state: RootState) => state.estimateFee

export const feeDataSelector = createSelector([estimateFeeSelector, selectedPrivacy], getFeeData)

/** Gives a function that tells whether the fee step of this moment is still the newest one. */
export const watchStep = (getState: () => RootState): (() => boolean) => {
  const { step } = estimateFeeSelector(getState())
  return () => estimateFeeSelector(getState()).step === step
}
