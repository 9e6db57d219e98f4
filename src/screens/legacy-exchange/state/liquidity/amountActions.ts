import { Validator } from 'chain-sdk'
import { QIV } from '@/constants/coins'
import { INPUT_FIELDS } from '@/constants/legacyLiquidity'
import { dexAccountHelpers } from '@/services/wallet/dexAccountHelpers'
import type { RootState, Thunk } from '@/utils/store/state'
import { parseInputWithText } from './liquidityInput'
import { calculatorShareWithDrawSelector, mergeInputSelector } from './liquiditySelectors'
import { actionUpdateFieldValue } from './liquiditySlice'
import type { FieldName, FieldUpdate } from './liquidityTypes'

/** The typed amount, and what goes with it of the other coin. A pool that doesn't exist yet sets no price. */
const reckon = (state: RootState, name: FieldName, text: string, isInput: boolean) => {
  const { inputToken, outputToken, pair } = state.liquidity[name]
  const [token, otherToken] = isInput ? [inputToken, outputToken] : [outputToken, inputToken]
  const value = parseInputWithText({ text, token })
  if (!pair) return { value }
  const other =
    name === INPUT_FIELDS.ADD_POOL
      ? token && dexAccountHelpers.calculateValue(token, value, otherToken, pair, isInput)
      : calculatorShareWithDrawSelector(state)(token, value, otherToken, isInput)
  return { value, other: { value: other?.outputValue ?? 0, text: String(other?.outputText ?? '0') } }
}

/** What a typed text changes in the record of that name. */
export type Typing = (state: RootState, name: FieldName, text: string) => FieldUpdate

export const typedInput: Typing = (state, name, inputText) => {
  const { value, other } = reckon(state, name, inputText, true)
  return { name, inputText, inputValue: value, ...(other && { outputValue: other.value, outputText: other.text }) }
}

const typedOutput: Typing = (state, name, outputText) => {
  const { value, other } = reckon(state, name, outputText, false)
  return { name, outputText, outputValue: value, ...(other && { inputValue: other.value, inputText: other.text }) }
}

export const typedWithdrawFee: Typing = (_state, name, text) => ({
  name,
  withdrawFeeText: text,
  withdrawFeeValue: parseInputWithText({ text, token: QIV }),
})

/** The change is in the state when `dispatch` returns; the promise is only there to reject. */
const typing =
  <Label extends string>(label: Label, typed: Typing) =>
  ({ [label]: text }: Record<Label, string>): Thunk<Promise<void>> =>
  (dispatch, getState) =>
    new Promise(resolve => {
      // An emptied box is a text like any other.
      if (text !== '') new Validator(label, text).required().string()
      const state = getState()
      dispatch(actionUpdateFieldValue(typed(state, mergeInputSelector(state).name, text)))
      resolve()
    })

export const actionChangeInputText = typing('newInputText', typedInput)
export const actionChangeOutputText = typing('newOutputText', typedOutput)
export const actionChangeWithdrawFeeValue = typing('newWithdrawFeeText', typedWithdrawFee)
