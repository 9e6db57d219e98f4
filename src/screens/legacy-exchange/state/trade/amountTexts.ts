import { convertUtils } from '@/utils/numbers/convertUtils'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { getGroupSeparator } from '@/utils/numbers/separators'
import { guarded } from './guarded'
import { feesPaidIn, type Fees } from './tradeFees'
import type { TradeToken } from './tradeTypes'

/** Base units with every digit, in the user's separators. */
export const amountText = (value: number, token: TradeToken): string =>
  String(formatUtils.amountFull(value, token.shadeDecimals))

/** What one bought coin costs in the sold one. */
export const priceText = (price: number, soldSymbol = '', boughtSymbol = ''): string => {
  const figure = price >= 1 ? formatUtils.amount(price, 0, true) : formatUtils.toFixed(price, 9)
  return `${figure} ${soldSymbol} / ${boughtSymbol}`
}

/** Reads grouped digits, since the form itself writes them. Other commas stand for a decimal point: "0,05" is not 5. */
export const readTyped = (text: string): number => {
  const [first = '', ...groups] = text.trim().split(getGroupSeparator())
  const isGrouped = /^[1-9]\d{0,2}$/.test(first) && groups.every(group => /^\d{3}(?!\d)/.test(group))
  return convertUtils.toNumber(text, isGrouped)
}

/** A fraction of a coin without decimals is left as it is, for the form to refuse. */
export const baseUnits = (text: string, { shadeDecimals }: { shadeDecimals?: number }): number =>
  convertUtils.toOriginalAmount(readTyped(text), shadeDecimals, shadeDecimals !== 0)

/** Writes out a small number that came in exponent form. One that is still being typed stays. */
export const getText = guarded('TRADE GET INPUT TEXT WITH ERROR: ', (text: string, decimals: number): string => {
  const value = text.includes('e-') ? readTyped(text) : NaN
  return Number.isNaN(value) ? text : String(formatUtils.toFixed(value, decimals))
})

type Input = Fees & { inputToken: TradeToken }

/** What enters the pool; below 0 when the text is less than the fees. */
export const getInputValue = guarded(
  'TRADE GET INPUT VALUE WITH ERROR: ',
  ({ inputText, inputToken, ...fees }: Input & { inputText?: string }): number =>
    fees.feeToken && inputText && readTyped(inputText) > 0
      ? baseUnits(inputText, inputToken) - feesPaidIn(inputToken, fees)
      : 0,
)

export const getInputTextAndInputValue = guarded(
  'TRADE GET INPUT TEXT & VALUE WITH ERROR: ',
  ({ newText, ...input }: Input & { newText: string }) => {
    const inputText = (input.feeToken && getText(newText, input.inputToken.shadeDecimals)) || ''
    return { inputText, inputValue: getInputValue({ ...input, inputText }) ?? 0 }
  },
)

const readOutput = guarded('CONVERT TO ORIGINAL OUTPUT WITH ERROR: ', (text: string, token: TradeToken) => {
  const outputText = getText(text, token.shadeDecimals)
  return outputText === undefined ? undefined : { outputText, outputValue: baseUnits(outputText, token) }
})

export const getOutputTextAndOutputValue = ({
  newText,
  outputToken,
}: {
  newText: string
  outputToken?: TradeToken | null
}) => (outputToken && readOutput(newText, outputToken)) || { outputText: '0', outputValue: 0 }
