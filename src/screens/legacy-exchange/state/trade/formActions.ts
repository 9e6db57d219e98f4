/*
 * Carries out what the user does in the trade form: typing on either side, changing coins or
 * slippage, and refreshing the fee. Typed amounts take one of three ways: a void entry resets the
 * other side, a route through the outside network waits for a debounced quote, and a pool route is
 * reckoned at once. Finding a route, and leaving a slippage of 100, go back through the input
 * text. Quotes for older amounts are dropped before new amounts are written.
 */
import type { Dispatch, Thunk } from '@/utils/store/state'
import { getInputTextAndInputValue, getOutputTextAndOutputValue } from './amountTexts'
import { guarded } from './guarded'
import { getInputQuorlanNetwork, getOutputQuorlanNetwork } from './poolActions'
import { calculatorOutputWithSlippage } from './poolMath'
import { asyncActionDebounced, debouncedInputQuote, debouncedOutputQuote, dropQuotes } from './quoteActions'
import { calculatorFee } from './tradeFees'
import { checkMethodGetNetworkTrading, filterOutputToken, getCouplePair } from './tradeRoute'
import {
  actionClearFee,
  actionUpdateCouplePair,
  actionUpdateLoadingBox,
  actionUpdateOutputToken,
  actionUpdateSlippage,
  actionUpdateTextValue,
  actionUpdateTradeFee,
} from './tradeSlice'
import { TRADE_LOADING_VALUE } from './tradeState'
import type { LoadingBox, TradeState } from './tradeTypes'

// What the form's controls do. Each has made all its changes when its dispatch returns.

const step =
  (line: string, run: (dispatch: Dispatch, trade: TradeState) => unknown): Thunk =>
  (dispatch, getState) => {
    // The step works on the trade state as it was at the start; a dispatch inside it doesn't
    // refresh that object. Whatever `run` returns goes no further.
    guarded(line, run)(dispatch, getState().trade)
  }

/** A calculator without a result fails the step that asked. */
const needed = <Result>(result: Result | null | undefined): Result => {
  // Any falsy result counts as missing, so this suits objects but not amounts, where 0 is valid.
  if (!result) throw new Error('No result')
  return result
}

/** Forgets the quotes for older amounts, and marks the box that waits for a new one, if any. */
const waitIn = (box: LoadingBox, dispatch: Dispatch, { loadingBox }: TradeState) => {
  // Comes before the new amounts, because a pending quote could otherwise overwrite them.
  dropQuotes()
  if (box !== loadingBox) dispatch(actionUpdateLoadingBox(box))
}

export const actionChangeInputText = (newText: string): Thunk =>
  step('GETTING INPUT TEXT ERROR', (dispatch, trade) => {
    // Fails before `waitIn`, so text that can't be worked out leaves the pending quotes and the
    // marked box as they were.
    const input = needed(getInputTextAndInputValue({ ...trade, newText }))
    const { validToken, isERC20NetWork } = checkMethodGetNetworkTrading(trade.inputToken, trade.outputToken)
    // Only exactly 0 is void. An amount below 0, where the fees exceed the input, still goes on to
    // the route.
    const isVoid = !input.inputValue || trade.slippage >= 100
    const isOutside = !isVoid && validToken && isERC20NetWork
    waitIn(isOutside ? TRADE_LOADING_VALUE.OUTPUT : null, dispatch, trade)

    // The old quote goes too, since it was given for another amount.
    if (isVoid) return dispatch(actionUpdateTextValue({ ...input, minimumAmount: 0, quote: null, outputText: '0' }))
    // Carries on to the last line, so the typed amount shows at once while the quote is still to
    // come.
    if (isOutside) dispatch(asyncActionDebounced({ inputValue: input.inputValue }, debouncedOutputQuote))
    else if (validToken) return dispatch(getOutputQuorlanNetwork(input))
    return dispatch(actionUpdateTextValue(input))
  })

export const actionChangeOutputText = (newText: string): Thunk =>
  step('CHANGE OUTPUT TEXT ERROR', (dispatch, trade) => {
    const { validToken, isERC20NetWork } = checkMethodGetNetworkTrading(trade.inputToken, trade.outputToken)
    // Here the text decides, not the value: a typed "0" is not void.
    const isVoid = !newText || trade.slippage >= 100
    const isOutside = !isVoid && validToken && isERC20NetWork
    waitIn(isOutside ? TRADE_LOADING_VALUE.INPUT : null, dispatch, trade)

    // `minimumAmount` is left out, so the earlier minimum stays.
    if (isVoid) return dispatch(actionUpdateTextValue({ outputText: newText, inputText: '', inputValue: 0 }))
    const { outputText, outputValue } = getOutputTextAndOutputValue({ newText, outputToken: trade.outputToken })
    if (isOutside) dispatch(asyncActionDebounced({ outputValue }, debouncedInputQuote))
    else if (validToken) return dispatch(getInputQuorlanNetwork({ outputValue, outputText }))
    // A typed output is taken as the least the user accepts, so it becomes the minimum without
    // slippage coming off.
    return dispatch(actionUpdateTextValue({ outputText, minimumAmount: outputValue }))
  })

export const actionFilterOutputToken = (): Thunk =>
  step('FILTER OUTPUT LIST', (dispatch, trade) => {
    const { newOutputToken, outputList } = needed(filterOutputToken(trade))
    dispatch(actionUpdateOutputToken({ outputToken: newOutputToken, outputList }))
  })

/** Finds the route; the amounts follow it. */
export const actionGetCouplePair = (): Thunk =>
  step('GETTING PAIR WITH ERROR', (dispatch, trade) => {
    // Without a route, null clears the earlier one. This must come before the amounts, because the
    // next step reads the route from the state.
    dispatch(actionUpdateCouplePair(getCouplePair(trade) ?? null))
    if (trade.inputText) dispatch(actionChangeInputText(trade.inputText))
  })

/** Also puts the priority back to the lowest. */
export const actionGetNetworkFee = (): Thunk =>
  step('GETTING SINGLE PAIR WITH ERROR', dispatch => {
    // Clears first, since the other order would wipe the fee just reckoned.
    dispatch(actionClearFee())
    dispatch(actionUpdateTradeFee(calculatorFee()))
  })

export const actionChangeSlippage = (newSlippageValue: number, lastSlippageValue: number): Thunk =>
  step('CHANGE SLIPPAGE WITH ERROR: ', (dispatch, { minimumAmount, outputToken, inputText }) => {
    // The minimum already includes the last slippage, so both percentages are needed to move it:
    // 4945 at 1 percent becomes 4895 at 2.
    const change = { newSlippageValue, lastSlippageValue, outputValue: minimumAmount, outputToken: needed(outputToken) }
    const { outputValue, outputText } = needed(calculatorOutputWithSlippage(change))
    // Nothing can be won back from a minimum of 0: start again from the input.
    if (newSlippageValue !== 100 && outputValue === 0) return dispatch(actionChangeInputText(inputText))
    // Stored along with the new minimum, because the next change has to start from the slippage
    // which that minimum contains.
    dispatch(actionUpdateSlippage({ lastUsedSlippage: newSlippageValue }))
    return dispatch(actionUpdateTextValue({ outputText, minimumAmount: outputValue }))
  })
