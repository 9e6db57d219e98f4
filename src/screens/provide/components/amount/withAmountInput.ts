/*
 * Gives a wrapped screen the state of an amount input. The typed text is the only state; the value
 * in base units is read from it at each draw, so the two can't disagree.
 */
import { useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { readAmount, writeAmount, type AmountRules } from '../../models/amountChecks'

export interface AmountInputProps {
  inputText: string
  /** Base units; 0 while the text is no amount. */
  inputValue: number
  onChangeInputText: (text: string) => void
  /** Writes the whole balance. */
  onMax: () => void
}

export const withAmountInput = screenWrapper(
  ({ inputToken, inputBalance }: Pick<AmountRules, 'inputToken' | 'inputBalance'>): AmountInputProps => {
    const { shadeDecimals } = inputToken
    const [inputText, setText] = useState('')
    return {
      inputText,
      inputValue: readAmount(inputText, shadeDecimals),
      onChangeInputText: setText,
      // Goes through the text as typing does, so the value follows by the same reading.
      onMax: () => setText(writeAmount(inputBalance, shadeDecimals)),
    }
  },
)
