/*
 * Derives what the liquidity form shows from the stored state. The merged input feeds the error
 * check, and both feed the button's state, while the account's share of a pool feeds the removal
 * calculator. The last two selectors give functions that remember results by their arguments. A
 * change in the user's pairs makes both functions anew with empty caches, and a change in
 * `removePool` does so for the calculator.
 */
import { weakMapMemoize } from 'reselect'
import { HEADER_TABS } from '@/constants/legacyLiquidity'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { Decimal } from '@/utils/numbers/decimal'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { inputErrors, mergeInput } from './liquidityInput'
import type { LiquidityToken } from './liquidityTypes'
import { findShare, ownPart } from './shareMath'

export const liquiditySelector = (state: RootState) => state.liquidity
export const tabNameSelector = (state: RootState) => state.liquidity.tabName
export const historyTabNameSelector = (state: RootState) => state.liquidity.historyTabName

/** The payment address of the account in use. */
export const addressSelector = (state: RootState) => defaultAccountSelector(state).PaymentAddress

export const mergeInputSelector = createSelector([liquiditySelector], mergeInput)

/**
 * Merges from a copy of the state in which the history tab takes the place of the form's tab, so
 * one `mergeInput` serves both and the form's own tab stays as it is.
 */
export const mergeHistoriesFieldSelector = createSelector([liquiditySelector], liquidity =>
  mergeInput({ ...liquidity, tabName: liquidity.historyTabName }),
)

export const inputViewValidatorSelector = createSelector([mergeInputSelector], inputErrors)

/**
 * A withdrawal is the one activity that may go ahead with an output of 0; an input of 0 blocks all
 * of them.
 */
export const disableButton = createSelector(
  [liquiditySelector, mergeInputSelector, inputViewValidatorSelector],
  ({ tabName, isLoading, isFiltering }, { inputValue, outputValue }, { inputError, outputError }) =>
    !!inputError ||
    !!outputError ||
    isLoading ||
    isFiltering ||
    !inputValue ||
    (tabName !== HEADER_TABS.Withdraw && !outputValue),
)

/** Gives a function from two coins to the account's share of their pool. */
export const shareSelectorWithToken = createSelector(
  [(state: RootState) => state.liquidity.sdxState.userPairs],
  userPairs => weakMapMemoize((one?: LiquidityToken, other?: LiquidityToken) => findShare(userPairs, one, other)),
)

/** Gives a function to what a removal pays of coin B along with `valueA` of coin A. `isInput`: A is the first coin. */
export const calculatorShareWithDrawSelector = createSelector(
  [shareSelectorWithToken, (state: RootState) => state.liquidity.removePool],
  (shareOf, { maxInputShare = 0, maxOutputShare = 0 }) =>
    weakMapMemoize(
      (tokenA: LiquidityToken | undefined, valueA: number, tokenB: LiquidityToken | undefined, isInput: boolean) => {
        // Undefined means that a coin is still to be chosen; an account without a share gets an
        // answer of 0 instead.
        if (!tokenA || !tokenB) return undefined
        const own = shareOf(tokenA, tokenB)
        // A pair holds its amounts under the coins' ids. Without a pair the amount is undefined
        // and `ownPart` gives 0, which the check below catches before it could become a divisor.
        const ownA = ownPart(own, own.userPair?.[tokenA.id])
        const ownB = ownPart(own, own.userPair?.[tokenB.id])
        if (!ownA) return { outputValue: 0, outputText: '0' }

        // All of one coin is all of the other, whatever the rounding.
        const [allOfA, allOfB] = isInput ? [maxInputShare, maxOutputShare] : [maxOutputShare, maxInputShare]
        // With own parts of 200.4 and 50.7 the limits are 201 and 51. Typing 201 gives 51 at once,
        // where the ratio would give 50.85 and round down to 50.
        const exact = valueA === Math.ceil(allOfA) ? allOfB : new Decimal(valueA).times(ownB).div(ownA).toNumber()
        // An amount of the first coin rounds the second down, and an amount of the second rounds
        // the first up: 25.3 becomes 25 one way and 26 the other.
        const outputValue = isInput ? Math.floor(exact) : Math.ceil(exact)
        return { outputValue, outputText: String(formatUtils.amountFull(outputValue, tokenB.shadeDecimals)) }
      },
    ),
)
