/*
 * Derives what the contribute screen needs from the record of the chosen pool: coins, fee, checked
 * amounts, display rows and whether sending is allowed. Coins are read only while the stored pool
 * data matches the chosen id, and the amounts build on coins and fee, so a change of pool also
 * withdraws the coins of the old one.
 */
import { isGettingBalance } from '@/screens/coins/state/coinLists'
import { nftTokenDataSelector } from '@/screens/wallet/state/account/accountSelectors'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { getPoolSize } from '../../models/maths'
import { getDataShareByPoolIdSelector } from '../portfolio/portfolioSelectors'
import { balanceRow } from './amountInputs'
import {
  createAmountsSelector,
  createFeeSelector,
  createInputAmountSelector,
  createTokenSelector,
} from './flowSelectors'
import { formConfigsContribute } from './liquidityConstants'
import { liquiditySelector } from './liquiditySlice'

const recordSelector = (state: RootState) => liquiditySelector(state).contribute

const poolIDSelector = (state: RootState) => recordSelector(state).poolId
const statusSelector = (state: RootState) => recordSelector(state).isFetching

/** What is left of a pool that was chosen earlier counts as missing: its coins must not be sent under the new id. */
const poolDataSelector = (state: RootState) => {
  const { data, poolId } = recordSelector(state)
  return data?.poolId === poolId ? data : undefined
}

const tokenSelector = createTokenSelector(state => (poolDataSelector(state) ? recordSelector(state) : {}))
/**
 * Reads the record itself, so the fee doesn't wait for the pool data as the coins do.
 */
export const feeAmountSelector = createFeeSelector(recordSelector)
export const inputAmountSelector = createInputAmountSelector(tokenSelector, feeAmountSelector)
const amountsSelector = createAmountsSelector(inputAmountSelector, formConfigsContribute)

/** The pool as the screen shows it; empty until it is loaded. */
export const mappingDataSelector = createSelector(
  [recordSelector, poolDataSelector, tokenSelector, amountsSelector, isGettingBalance],
  ({ nftId, feeToken }, data, { inputToken, outputToken }, amounts, loadingIds) => {
    // Holds no view until the data and both coins are there. The spread comes first, so that the
    // coins replace anything of the same name in the data.
    const shown = data &&
      inputToken &&
      outputToken && {
        ...data,
        hookFactories: [
          { label: 'Pool size', value: getPoolSize(inputToken, outputToken, data.token1Value, data.token2Value) },
          balanceRow(amounts.inputToken),
          balanceRow(amounts.outputToken),
        ],
        inputToken,
        outputToken,
        token1PoolValue: data.token1Value,
        token2PoolValue: data.token2Value,
        isLoadingBalance: loadingIds.some(id => [inputToken.tokenId, outputToken.tokenId, feeToken].includes(id)),
        nftId,
      }
    // The empty object lets readers take fields from it without a check, and the type marks each
    // field as possibly undefined.
    return (shown ?? {}) as Partial<NonNullable<typeof shown>>
  },
)

/** A contribution joins the share that the user has in the pool already, if there is one. */
export const nftTokenSelector = createSelector(
  [recordSelector, getDataShareByPoolIdSelector, nftTokenDataSelector],
  ({ nftId, poolId }, shareOf, { nftToken }) => ({ nftToken: nftId || shareOf(poolId)?.nftId || nftToken }),
)

/**
 * `nftTokenAvailable` is given apart, as `isDisabled` alone doesn't tell a missing NFT from a
 * wrong amount or a running load.
 */
export const disableContribute = createSelector(
  [statusSelector, amountsSelector, nftTokenSelector],
  (isFetching, { inputToken, outputToken }, { nftToken }) => ({
    isDisabled: isFetching || !!inputToken.error || !!outputToken.error || !nftToken,
    nftTokenAvailable: !!nftToken,
  }),
)

/**
 * Groups the selectors under one name, since some, such as `feeAmountSelector`, are called the
 * same in the create-pool flow.
 */
export const contributeSelector = {
  contributeSelector: recordSelector,
  poolIDSelector,
  statusSelector,
  poolDataSelector,
  tokenSelector,
  feeAmountSelector,
  inputAmountSelector,
  amountsSelector,
  mappingDataSelector,
  nftTokenSelector,
  disableContribute,
}
