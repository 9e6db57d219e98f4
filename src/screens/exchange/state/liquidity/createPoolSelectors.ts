/*
 * Derives what the create-pool screen shows from the flow's record and the form: the pair, the
 * fee, the checked amounts, the coins on offer, the exchange rate and the amplifier. Coins and fee
 * feed the amounts, and the amounts feed the display rows, the comparison with the market rate and
 * the decision whether a pool may be created. The rows and the list of second coins stay empty
 * until both coins are known.
 */
import { getPrivacyDataByTokenID, type CoinView, type MaybeCoin } from '@/screens/coins/state/coinLookup'
import { allTokensIDsSelector } from '@/screens/coins/state/tokenSelectors'
import { nftTokenDataSelector } from '@/screens/wallet/state/account/accountSelectors'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { Decimal, decimalPlaces } from '@/utils/numbers/decimal'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { getExchangeRate, getPairRate } from '../../models/maths'
import { listPoolsPureSelector } from '../pools/poolsSelectors'
import { balanceRow } from './amountInputs'
import {
  createAmountsSelector,
  createFeeSelector,
  createInputAmountSelector,
  createTokenSelector,
} from './flowSelectors'
import { formConfigsCreatePool } from './liquidityConstants'
import { liquiditySelector } from './liquiditySlice'
import { convertAmount, filterTokenList } from './shareMaths'

const recordSelector = (state: RootState) => liquiditySelector(state).createPool

/**
 * The actions that pick a pair do nothing while this is set.
 */
export const isFetchingSelector = (state: RootState) => recordSelector(state).isFetching
export const focusFieldSelector = (state: RootState) => recordSelector(state).focusField
export const isTypingSelector = (state: RootState) => recordSelector(state).isTyping

export const tokenSelector = createTokenSelector(recordSelector)
export const feeAmountSelector = createFeeSelector(recordSelector)
export const inputAmountSelector = createInputAmountSelector(tokenSelector, feeAmountSelector)
const amountsSelector = createAmountsSelector(inputAmountSelector, formConfigsCreatePool)

/**
 * Drops ids for which the lookup gives no coin, and tells the type checker that the rest are full
 * ones.
 */
const isCoin = (coin: MaybeCoin): coin is CoinView => !!coin.tokenId

/** The second coin is among them: picking it swaps the two. */
export const inputTokensListSelector = createSelector(
  [allTokensIDsSelector, tokenSelector, getPrivacyDataByTokenID],
  (ids, { inputToken }, coinOf) =>
    inputToken
      ? ids
          .filter(id => id !== inputToken.tokenId)
          .map(coinOf)
          .filter(isCoin)
      : [],
)

/**
 * Offers only coins that have no pool with the first one yet. The current second coin is left out
 * too, being chosen already.
 */
export const outputTokensListSelector = createSelector(
  [allTokensIDsSelector, tokenSelector, listPoolsPureSelector, getPrivacyDataByTokenID],
  (tokenIds, { inputToken, outputToken }, pools, coinOf) => {
    if (!inputToken || !outputToken) return []
    const { tokenId } = inputToken
    const ignoreTokens = [outputToken.tokenId, tokenId]
    return filterTokenList({ tokenId, pools, tokenIds, ignoreTokens }).map(coinOf).filter(isCoin)
  },
)

export const hookFactoriesSelector = createSelector(
  [tokenSelector, feeAmountSelector, amountsSelector],
  ({ inputToken, outputToken }, { token }, { inputToken: input, outputToken: output }) => {
    if (!inputToken || !outputToken || !token.tokenId) return []
    const rate = getExchangeRate(inputToken, outputToken, input.originalInputAmount, output.originalInputAmount)
    return [{ label: 'Exchange rate', value: rate }, balanceRow(input), balanceRow(output)]
  },
)

/**
 * Also used when the coin's decimals come out as 0, because of the `||` below.
 */
const DEFAULT_DECIMALS = 9

/** `estOutputStr` is the second amount at the market rate, and is set only when the typed amounts stray from that. */
export const ampValueSelector = createSelector(
  [recordSelector, tokenSelector, amountsSelector],
  (
    { amp, rate = NaN },
    { inputToken: token1, outputToken: token2 },
    amounts,
  ): { amp?: number; estOutputStr?: string } => {
    if (!token1 || !token2) return { amp: 0 }
    const { originalInputAmount: token1Value, inputAmount = 0 } = amounts.inputToken
    const token2Value = amounts.outputToken.originalInputAmount
    const { shadeDecimals } = token2
    const typedRate = convertUtils.toNumber(getPairRate({ token1, token2, token1Value, token2Value }))
    // One unit in the last decimal place of the second coin: 0.000000001 for 9 decimals.
    const tolerance = new Decimal(1).shiftedBy(-(decimalPlaces(shadeDecimals) || DEFAULT_DECIMALS))
    // Without a stored rate the difference is NaN, which is not greater than anything, so `amp` is
    // returned without an estimate.
    if (!new Decimal(typedRate).minus(rate).abs().gt(tolerance)) return { amp }

    // At a rate of 2, 1.5 typed coins call for 3 of the second, or 3000000000 units at 9 decimals.
    // Zero is kept out of the next exit, so a zero estimate is still returned.
    const originalNum = convertUtils.toOriginalAmount(new Decimal(inputAmount).times(rate), shadeDecimals)
    // A small amount can come no nearer to the market than this.
    if (originalNum > 0 && originalNum === token2Value) return { amp }
    return { amp, estOutputStr: convertAmount({ originalNum, shadeDecimals }) }
  },
)

/**
 * `isTyping` counts here as well, so a pool can't be founded on amounts that are still being
 * edited.
 */
export const disableCreatePool = createSelector(
  [recordSelector, amountsSelector, nftTokenDataSelector],
  ({ isFetching, isTyping }, { inputToken, outputToken }, { nftToken }) => ({
    disabled: !!inputToken.error || !!outputToken.error || isFetching || !nftToken || isTyping,
    nftTokenAvailable: !!nftToken,
  }),
)

export const createPoolSelector = {
  createPoolSelector: recordSelector,
  tokenSelector,
  hookFactoriesSelector,
  feeAmountSelector,
  inputTokensListSelector,
  outputTokensListSelector,
  inputAmountSelector,
  amountsSelector,
  ampValueSelector,
  disableCreatePool,
  isFetchingSelector,
  focusFieldSelector,
  isTypingSelector,
}
