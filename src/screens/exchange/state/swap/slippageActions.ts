/*
 * Recalculates the buy field from the quote already held when the slippage changes, without asking
 * for a new quote.
 */
import { change } from '@/components/form/state/formSlice'
import type { Thunk } from '@/utils/store/state'
import { calMintAmountExpected, fieldText } from './swapAmounts'
import { FORM_SWAP, formConfigs } from './swapConstants'
import {
  feetokenDataSelector,
  inputAmountSelector,
  isQuoteCurrentSelector,
  slippagetoleranceSelector,
} from './swapFormSelectors'

/** Writes the minimum to receive anew from the held quote. An amount to buy that the user fixed stays. */
export const actionApplySlippage = (): Thunk => (dispatch, getState) => {
  const state = getState()
  const slippagetolerance = slippagetoleranceSelector(state)
  const { field, maxGet } = feetokenDataSelector(state)
  // `field` names the side that was quoted. Only if that was the sold amount is the buy field a
  // derived minimum that may be overwritten.
  if (field !== formConfigs.selltoken || !maxGet || !isQuoteCurrentSelector(state)) return
  // Beyond these bounds the minimum makes no sense: 1000 at 101 percent would leave -10.
  if (slippagetolerance < 0 || slippagetolerance > 100) return
  const { shadeDecimals } = inputAmountSelector(state)(formConfigs.buytoken)
  const minimum = calMintAmountExpected({ maxGet, slippagetolerance })
  dispatch(change(FORM_SWAP, formConfigs.buytoken, fieldText(minimum, shadeDecimals)))
}
