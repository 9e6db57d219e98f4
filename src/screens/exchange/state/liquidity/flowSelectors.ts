/*
 * Builds the selectors that a liquidity flow derives from its own record in the store: its two
 * coins, its fee and what is typed for each coin. A flow first makes its token and fee selectors
 * from its record, then passes them on to the one for input amounts. That one yields a function of
 * form name and field, which `createAmountsSelector` calls for both fields of one form.
 */
import { isGettingBalance } from '@/screens/coins/state/coinLists'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { getInputAmount, type LiquidityFee, type TokenPairViews } from './amountInputs'
import type { AmountField, Flow, TokenIds } from './liquiditySlice'

// The selectors that the three flows have alike, each made for one flow's record.

type Selector<Value> = (state: RootState) => Value

export const formsSelector = (state: RootState) => state.form

/** Empty until both coins are chosen. */
export const createTokenSelector = (flow: Selector<TokenIds>) =>
  createSelector(
    [(state: RootState) => flow(state).inputToken, state => flow(state).outputToken, getPrivacyDataByTokenID],
    (input, output, coinOf): TokenPairViews =>
      input && output ? { inputToken: coinOf(input), outputToken: coinOf(output) } : {},
  )

export const createFeeSelector = (flow: Selector<Flow>) =>
  createSelector([flow, getPrivacyDataByTokenID, defaultAccountSelector], (record, coinOf, account): LiquidityFee => {
    const { feeAmount, feeToken } = record
    const token = coinOf(feeToken)
    // A balance that isn't loaded yet is not a low one.
    const isKnown = typeof account.value === 'number'
    // A missing amount of the fee coin counts as 0. With a fee of 100 and a known account balance,
    // 99 shows the faucet and 100 does not.
    return {
      feeAmount,
      feeToken,
      token,
      feeAmountStr: formatUtils.amountFull(feeAmount, token.shadeDecimals),
      showFaucet: isKnown && (Number(token.amount) || 0) < feeAmount,
    }
  })

/**
 * The order of the input selectors matters: all but the form are handed on by position as the
 * later arguments of `getInputAmount`.
 */
export const createInputAmountSelector = (coins: Selector<TokenPairViews>, fee: Selector<LiquidityFee>) =>
  createSelector([formsSelector, isGettingBalance, coins, fee], (form, ...rest) => getInputAmount({ form }, ...rest))

/** The records of both fields of a form. */
export const createAmountsSelector = <Input>(
  inputAmount: Selector<(formName: string, field: AmountField) => Input>,
  { formName }: { formName: string },
): Selector<Record<AmountField, Input>> =>
  createSelector([inputAmount], inputOf => ({
    inputToken: inputOf(formName, 'inputToken'),
    outputToken: inputOf(formName, 'outputToken'),
  }))
