/*
 * Derives all that the removal of a share shows from the flow's record, the portfolio and the
 * form. The record's `shareId` finds the share, the share and the two coins give the largest
 * amounts, and these bound what is typed in either field. `disableRemovePool` joins the amounts,
 * the ticket and the loading state into one answer. A share that is no longer found passes through
 * as an empty object, so the selectors that follow need no check of their own.
 */
import { isGettingBalance } from '@/screens/coins/state/coinLists'
import { getValidRealAmountNFTSelector } from '@/screens/wallet/state/account/accountSelectors'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { getDataByShareIdSelector } from '../portfolio/portfolioSelectors'
import { getInputShareAmount } from './amountInputs'
import { createAmountsSelector, createFeeSelector, createTokenSelector, formsSelector } from './flowSelectors'
import { formConfigsRemovePool } from './liquidityConstants'
import { liquiditySelector } from './liquiditySlice'
import { getShareDataValue } from './shareMaths'

const recordSelector = (state: RootState) => liquiditySelector(state).removePool

const isFetchingSelector = (state: RootState) => recordSelector(state).isFetching

export const tokenSelector = createTokenSelector(recordSelector)
export const feeAmountSelector = createFeeSelector(recordSelector)

/** Empty when the share has left the portfolio. */
export const shareDataSelector = createSelector([recordSelector, getDataByShareIdSelector], ({ shareId }, shareOf) => {
  const share = shareOf(shareId)
  return (share ?? {}) as Partial<NonNullable<typeof share>>
})

export const poolIDSelector = (state: RootState) => shareDataSelector(state).poolId

/**
 * Until both coins are chosen, the maths gets an empty object instead of a share without coins.
 */
export const maxShareAmountSelector = createSelector([shareDataSelector, tokenSelector], (shareData, coins) =>
  getShareDataValue(coins.inputToken ? { shareData, ...coins } : {}),
)

/**
 * Unlike the other flows' shared selector, this one also passes on the share's largest amounts.
 * The arguments after the form go by position, so their order must match `getInputShareAmount`.
 */
export const inputAmountSelector = createSelector(
  [formsSelector, isGettingBalance, tokenSelector, feeAmountSelector, maxShareAmountSelector],
  (form, ...rest) => getInputShareAmount({ form }, ...rest),
)
const amountsSelector = createAmountsSelector(inputAmountSelector, formConfigsRemovePool)

/** The share's ticket while it is free. */
export const nftTokenSelector = (state: RootState) =>
  getValidRealAmountNFTSelector(state)(shareDataSelector(state).nftId)

/**
 * One field with an error, or with an amount of 0 or none, is enough to disable the removal. So is
 * a ticket that isn't free, or a load still running.
 */
export const disableRemovePool = createSelector(
  [amountsSelector, nftTokenSelector, isFetchingSelector],
  (amounts, nftToken, isFetching) => ({
    disabled:
      Object.values(amounts).some(({ error, originalInputAmount }) => error || !originalInputAmount) ||
      !nftToken ||
      isFetching,
  }),
)

export const removePoolSelector = {
  isFetchingSelector,
  feeAmountSelector,
  poolIDSelector,
  tokenSelector,
  shareDataSelector,
  inputAmountSelector,
  amountsSelector,
  maxShareAmountSelector,
  disableRemovePool,
  nftTokenSelector,
}
