import type { Thunk } from '@/utils/store/state'
import {
  calculateInputQuorlanNetWork,
  calculateOutputQuorlanNetWork,
  calculatorOriginalOutputSlippage,
} from './poolMath'
import { actionUpdatePriority, actionUpdateSlippage, actionUpdateTextValue } from './tradeSlice'
import { PRIORITY_SHADEDEX } from './tradeState'
import type { PriorityList } from './tradeTypes'

// One side of the form worked out from the other, on the chain's own pools.

interface Used {
  newPriorityList: PriorityList
  lastUsedSlippage: number
  slippage: number
}

/** Notes the fee levels and the slippage that an amount was worked out with. */
export const actionUpdateNeededValueWhenChangeText =
  ({ newPriorityList, lastUsedSlippage, slippage }: Used): Thunk =>
  dispatch => {
    dispatch(actionUpdatePriority({ priorityList: newPriorityList }))
    if (lastUsedSlippage !== slippage) dispatch(actionUpdateSlippage({ lastUsedSlippage: slippage }))
  }

export const getOutputQuorlanNetwork =
  ({ inputValue, inputText }: { inputValue: number; inputText: string }): Thunk =>
  (dispatch, getState) => {
    const { pair, inputToken, outputToken, slippage, lastUsedSlippage } = getState().trade
    const output = outputToken && calculateOutputQuorlanNetWork({ pair, inputToken, inputValue, outputToken, slippage })
    if (!output) return
    dispatch(actionUpdateNeededValueWhenChangeText({ newPriorityList: PRIORITY_SHADEDEX, lastUsedSlippage, slippage }))
    dispatch(actionUpdateTextValue({ inputText, inputValue, ...output }))
  }

/** The typed output is the least that the user accepts, so the input is that of the output before slippage. */
export const getInputQuorlanNetwork =
  ({ outputValue, outputText }: { outputValue: number; outputText: string }): Thunk =>
  (dispatch, getState) => {
    const { outputToken, slippage, lastUsedSlippage, ...trade } = getState().trade
    const wanted = calculatorOriginalOutputSlippage(outputValue, slippage)
    const input = outputToken && calculateInputQuorlanNetWork({ ...trade, outputToken, outputValue: wanted })
    if (!input) return
    dispatch(actionUpdateNeededValueWhenChangeText({ newPriorityList: PRIORITY_SHADEDEX, lastUsedSlippage, slippage }))
    dispatch(actionUpdateTextValue({ ...input, minimumAmount: outputValue, outputText }))
  }
