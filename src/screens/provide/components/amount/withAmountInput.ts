import { useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { toNumber } from '@/utils/numbers/userNumber'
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
      onChangeInputText: typed => {
        const text = typed.includes('e-') ? String(formatUtils.toFixed(toNumber(typed, true), shadeDecimals)) : typed
        setText(text === 'NaN' ? '' : text)
      },
      onMax: () => setText(writeAmount(inputBalance, shadeDecimals)),
    }
  },
)
