/*
 * Asks the quote service for one side of a trade from the other, and turns the answer into an
 * amount in the coin's shade decimals, the text for its box and the fee levels. Both directions
 * catch a failure themselves and return the same shape as a success, so a caller can write either
 * into the form.
 */
import { TRADING } from '@/constants/trading'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { apiGetQuote } from '../../api/erc20QuoteApi'
import { amountText } from './amountTexts'
import { afterSlippage } from './poolMath'
import type { PriorityList, TradeQuote, TradeToken } from './tradeTypes'

// Amounts as an outside exchange quotes them. Without a quote they are 0.

interface Coins {
  inputToken: TradeToken
  outputToken: TradeToken
}

const protocol = TRADING.PROTOCOLS.KYBER

/**
 * Quotes count in the coin's outside decimals: 2e9 at 9 decimals becomes 2e6 at 6 shade decimals.
 * A missing or unusable number ends as 0.
 */
const shielded = (number: number | undefined, { decimals, shadeDecimals }: TradeToken) =>
  formatUtils.convertDecimalsToShadeDecimals({ number, decimals, shadeDecimals }) || 0

const withLevels = (quote: TradeQuote | null): { quote: TradeQuote | null; newPriorityList: PriorityList } => ({
  quote,
  newPriorityList: quote?.priorityList ?? {},
})

export const calculateOutputERC20NetWork = async (trade: Coins & { inputValue: number; slippage: number }) => {
  const { inputToken, outputToken, inputValue, slippage } = trade
  try {
    const quote = await apiGetQuote({ inputToken, outputToken, protocol, amountIn: inputValue })
    // Slippage comes off after the conversion, so the rounding down happens in shade units:
    // 2,000,000 at 1% gives 1,980,000.
    const minimumAmount = afterSlippage(shielded(quote.maxAmountOut, outputToken), slippage)
    return { minimumAmount, outputText: amountText(minimumAmount, outputToken), ...withLevels(quote) }
  } catch {
    return { minimumAmount: 0, outputText: '0', ...withLevels(null) }
  }
}

/**
 * Takes no slippage: the caller passes an output already raised to its value before slippage.
 */
export const calculatorInputERC20Network = async (trade: Coins & { outputValue: number }) => {
  const { inputToken, outputToken, outputValue } = trade
  try {
    const quote = await apiGetQuote({ inputToken, outputToken, protocol, amountOut: outputValue })
    const inputValue = shielded(quote.maxAmountIn, inputToken)
    return { inputValue, inputText: amountText(inputValue, inputToken), ...withLevels(quote) }
  } catch (error) {
    console.debug('CALCULATOR INPUT ERC20 NETWORK WITH ERROR: ', error)
    return { inputValue: 0, inputText: '0', ...withLevels(null) }
  }
}
