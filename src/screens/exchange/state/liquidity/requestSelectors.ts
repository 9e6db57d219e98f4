/*
 * Reads the liquidity forms out of the store and shapes them into the request objects for adding
 * to a pool, opening a new one and removing a share. The two forms that pay in both coins share
 * one helper for the fee, the coin ids and the amounts; removal builds its own request, because
 * its fee goes whole and its ids go as a pair. Each call builds a new object, so two results are
 * never the same reference, even when the state has not changed.
 */
import type { ContributeRequest, RemoveLiquidityRequest } from 'chain-sdk'
import type { RootState } from '@/utils/store/state'
import { digitsOf } from './amountInputs'
import { contributeSelector } from './contributeSelectors'
import { createPoolSelector } from './createPoolSelectors'
import type { NewPoolRequest } from './liquidityTransactions'
import { removePoolSelector } from './removePoolSelectors'

// What each form would send as it stands. What is missing goes as empty, and the client refuses it with a sentence.

type TwoCoinFlow = Pick<typeof createPoolSelector, 'amountsSelector' | 'feeAmountSelector'>

/**
 * Index 1 is the input coin and index 2 the output coin, for ids and amounts alike; swapping one
 * without the other would send an amount under the wrong coin. A form fee of 200 gives `fee` 100,
 * which both transactions then pay.
 */
const halvesOf = (state: RootState, flow: TwoCoinFlow) => {
  const { inputToken, outputToken } = flow.amountsSelector(state)
  return {
    // Each coin goes in a transaction of its own.
    fee: flow.feeAmountSelector(state).feeAmount / 2,
    tokenId1: inputToken.tokenId ?? '',
    tokenId2: outputToken.tokenId ?? '',
    amount1: digitsOf(inputToken),
    amount2: digitsOf(outputToken),
  }
}

export const contributionSelector = (state: RootState): ContributeRequest => ({
  ...halvesOf(state, contributeSelector),
  poolPairID: contributeSelector.poolIDSelector(state),
  amp: contributeSelector.mappingDataSelector(state).amp ?? 0,
  nftID: contributeSelector.nftTokenSelector(state).nftToken,
})

export const newPoolSelector = (state: RootState): NewPoolRequest => ({
  ...halvesOf(state, createPoolSelector),
  amp: createPoolSelector.ampValueSelector(state).amp ?? 0,
})

/**
 * The order of `poolTokenIDs` must match `amount1` and `amount2`.
 */
export const removalSelector = (state: RootState): RemoveLiquidityRequest => {
  const { inputToken, outputToken } = removePoolSelector.amountsSelector(state)
  return {
    fee: removePoolSelector.feeAmountSelector(state).feeAmount,
    poolTokenIDs: [inputToken.tokenId ?? '', outputToken.tokenId ?? ''],
    poolPairID: removePoolSelector.poolIDSelector(state) ?? '',
    shareAmount: inputToken.withdraw ?? 0,
    nftID: removePoolSelector.nftTokenSelector(state) ?? '',
    amount1: digitsOf(inputToken),
    amount2: digitsOf(outputToken),
  }
}
