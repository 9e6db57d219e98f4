import { convertUtils } from '@/utils/numbers/convertUtils'
import { formatUtils } from '@/utils/numbers/formatUtils'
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

/** A fraction of a coin without decimals is left as it is, for the form to refuse. */
export const baseUnits = (text: string, { shadeDecimals }: { shadeDecimals?: number }): number =>
  convertUtils.toOriginalAmount(convertUtils.toNumber(text, true), shadeDecimals, shadeDecimals !== 0)

/** Writes out a small number that came in exponent form. */
export const getText = guarded('TRADE GET INPUT TEXT WITH ERROR: ', (text: string, decimals: number): string => {
  const written = text.includes('e-') ? String(formatUtils.toFixed(convertUtils.toNumber(text, true), decimals)) : text
  return written === 'NaN' ? '' : written
})

type Input = Fees & { inputToken: TradeToken }

/** What enters the pool; below 0 when the text is less than the fees. */
export const getInputValue = guarded(
  'TRADE GET INPUT VALUE WITH ERROR: ',
  ({ inputText, inputToken, ...fees }: Input & { inputText?: string }): number =>
    fees.feeToken && inputText && convertUtils.toNumber(inputText, true) > 0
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
