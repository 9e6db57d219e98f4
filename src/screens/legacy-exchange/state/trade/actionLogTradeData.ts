/*
 * Builds one log record from a single read of the trade state, so that its figures belong to the
 * same moment. The fields are picked by name instead of spreading `trade`, which also holds the
 * name and payment address of the last account.
 */
import { actionLogEvent } from '@/screens/settings/state/actionLogEvent'
import type { Thunk } from '@/utils/store/state'
import { getSlippagePercent } from './poolMath'
import { getTradingFee } from './tradeFees'

/** Writes the form's amounts and fees to the developer log; nothing of the account. */
export const actionLogTradeData = (): Thunk => (dispatch, getState) => {
  const { trade } = getState()
  // `outputValue` is the minimum after slippage. The two quote figures appear only while there is
  // a quote, since spreading null adds nothing.
  const desc = {
    inputText: trade.inputText,
    inputValue: trade.inputValue,
    outputText: trade.outputText,
    outputValue: trade.minimumAmount,
    fee: `${trade.fee} ${trade.feeToken?.symbol}`,
    tradingFee: `${getTradingFee(trade.priority, trade.priorityList)} QIV`,
    originalFee: `${trade.originalFee} ${trade.originalFeeToken?.symbol}`,
    slippage: trade.slippage,
    lastSlippage: trade.lastUsedSlippage,
    slippagePercent: getSlippagePercent(trade.slippage),
    priority: trade.priority,
    priorityList: JSON.stringify(trade.priorityList),
    ...(trade.quote && { expectAmount: trade.quote.expectAmount, maxAmountOut: trade.quote.maxAmountOut }),
  }
  dispatch(actionLogEvent({ desc }))
}
