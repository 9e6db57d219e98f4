import { change } from '@/components/form/state/formSlice'
import { QIV_ID } from '@/constants/tokenIds'
import { ExHandler } from '@/errors/ExHandler'
import { loadBalance } from '@/screens/coins/state/loadBalance'
import type { Thunk } from '@/utils/store/state'
import { amountToSell, calMintAmountExpected, fieldText } from './swapAmounts'
import { FORM_SWAP, formConfigs } from './swapConstants'
import {
  feetokenDataSelector,
  inputAmountSelector,
  isQuoteForPairSelector,
  qivBalanceSelector,
  slippagetoleranceSelector,
} from './swapFormSelectors'
import { isPairSupportedTradeOnPancakeSelector, platformIdSelectedSelector, swapSelector } from './swapSelectors'
import {
  actionChangeEstimateData,
  actionChangeSelectedPlatform,
  actionFetched,
  actionSetFeeToken,
  KEYS_PLATFORMS_SUPPORTED,
  NO_QUOTES,
} from './swapSlice'
import type { PlatformKey, SwapSide } from './swapTypes'

// From the held quotes into the form. Nothing here asks for a new quote.

export const NOT_ON_PANCAKE = 'This pair is not existed on pancake'

/** Nothing can be sent until the next quote, and one that is running comes too late. */
export const forgetQuotes = (): Thunk => dispatch => {
  dispatch(actionChangeEstimateData(NO_QUOTES))
  dispatch(actionFetched(false))
}

/** Writes amounts and fee in one go, all from the quote of the selected platform and fee coin; "0" without one. */
const fillForm = (): Thunk => (dispatch, getState) => {
  const state = getState()
  const {
    field,
    useMax,
    question,
    maxGet = 0,
    sellAmount = 0,
    leastSellAmount,
    minFeeAmountFixed,
  } = feetokenDataSelector(state)
  if (!field || !question || !isQuoteForPairSelector(state)) return
  const inputOf = inputAmountSelector(state)
  const slippagetolerance = slippagetoleranceSelector(state)
  const write = (side: SwapSide, amount: number) =>
    dispatch(change(FORM_SWAP, side, fieldText(amount, inputOf(side).shadeDecimals)))

  dispatch(change(FORM_SWAP, formConfigs.feetoken, minFeeAmountFixed))
  // Another amount is being typed, and this quote isn't its answer.
  if (!useMax && inputOf(field).originalAmount !== question.amount) return
  if (useMax && sellAmount) write('selltoken', sellAmount)
  if (field === 'selltoken') write('buytoken', calMintAmountExpected({ maxGet, slippagetolerance }))
  else write('selltoken', amountToSell({ sellAmount, leastSellAmount }, slippagetolerance))
}

const payFeeInSoldCoin = (): Thunk => (dispatch, getState) => {
  dispatch(actionSetFeeToken(swapSelector(getState()).selltoken))
  dispatch(fillForm())
}

/** Sells the whole balance. The fee comes out of it unless it is to be paid in QIV, and can be. */
export const actionEstimateTradeForMax = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const { question, payFeeByQIV, minFeeOriginalQIV, minFeeOriginalToken } = feetokenDataSelector(getState())
  if (question?.selltoken === QIV_ID || !minFeeOriginalToken) return dispatch(fillForm())
  if (!payFeeByQIV || !minFeeOriginalQIV) return dispatch(payFeeInSoldCoin())

  // Before the wait, so that the fee field never holds another coin's amount.
  dispatch(fillForm())
  await dispatch(loadBalance(QIV_ID))
  const state = getState()
  const isUnchanged =
    swapSelector(state).data.question === question &&
    isQuoteForPairSelector(state) &&
    platformIdSelectedSelector(state) === KEYS_PLATFORMS_SUPPORTED.quorlan
  if (isUnchanged && qivBalanceSelector(state) <= minFeeOriginalQIV) dispatch(payFeeInSoldCoin())
}

export const actionHandleInjectEstDataForShadeDex = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const { useMax, canNotPayFeeByQIV } = feetokenDataSelector(getState())
  if (useMax) return dispatch(actionEstimateTradeForMax())
  dispatch(canNotPayFeeByQIV ? payFeeInSoldCoin() : fillForm())
}

export const actionHandleInjectEstDataForPancake = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  dispatch(actionSetFeeToken(QIV_ID))
  if (!isPairSupportedTradeOnPancakeSelector(getState())) throw new Error(NOT_ON_PANCAKE)
  dispatch(fillForm())
}

/** Shows a failure, and passes it on. */
export const actionSwitchPlatform =
  (platform: PlatformKey): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { field, question } = swapSelector(getState()).data
    dispatch(actionChangeSelectedPlatform(platform))
    if (!field) return
    try {
      const isPancake = platform === KEYS_PLATFORMS_SUPPORTED.pancake
      await dispatch(isPancake ? actionHandleInjectEstDataForPancake() : actionHandleInjectEstDataForShadeDex())
    } catch (error) {
      if (swapSelector(getState()).data.question === question) new ExHandler(error).showErrorToast()
      throw error
    }
  }
