/*
 * Turns the typed text into smallest units and tests it against one limit after another, returning
 * the first message that applies. Order matters: the amount itself is judged before the balances
 * that must pay for it.
 */
import { MESSAGES, MIN_INPUT, QIV_ID } from '@/utils/exchange/dexConstants'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { separatorFault } from '@/utils/numbers/userNumber'
import { readTyped } from '../../state/trade/amountTexts'
import { guarded } from '../../state/trade/guarded'
import type { Form } from './formProps'

export type CheckedInput = Form<
  'inputToken' | 'inputBalance' | 'inputText' | 'inputValue' | 'inputFee' | 'feeToken' | 'fee' | 'qivBalance'
>

/** Why the typed amount can't be traded; empty when it can. */
export const checkInput = guarded('TRADE VALIDATE WITH ERROR: ', (input: CheckedInput, tradingFee: number): string => {
  const { inputToken, inputBalance, inputText, inputValue, inputFee, feeToken, fee } = input
  if (!inputText) return ''

  const decimals = inputToken.shadeDecimals
  const typed = readTyped(inputText)
  // Unreadable text without a separator fault counts as 0 below, and so gets a message about the
  // minimum.
  const fault = Number.isNaN(typed) && separatorFault(inputText)
  if (fault) return fault
  // Surplus decimals are cut off, so 5.009 with 2 decimals is 500. A coin without decimals keeps
  // its fraction, which the integer check then refuses.
  const amount = Number.isNaN(typed) ? 0 : convertUtils.toOriginalAmount(typed, decimals, decimals !== 0)
  if (inputFee && amount <= inputFee) return MESSAGES.GREATER(inputFee, decimals)
  if (amount < MIN_INPUT) return MESSAGES.GREATER_OR_EQUAL(MIN_INPUT, decimals)
  if (!Number.isInteger(amount)) return MESSAGES.MUST_BE_INTEGER
  // Null means the balance is still loading, which is no fault yet.
  if (inputBalance !== null && amount > inputBalance) return MESSAGES.BALANCE_INSUFFICIENT

  const isFeeInQIV = feeToken.id === QIV_ID
  if ((input.qivBalance ?? 0) < tradingFee + (isFeeInQIV ? fee : 0)) return MESSAGES.NOT_ENOUGH_QIV_NETWORK_FEE
  // A fee in the sold coin comes on top of inputValue: 401 + 100 is too much for a balance of 500.
  if (isFeeInQIV || (inputBalance ?? 0) >= (inputValue ?? 0) + fee) return ''
  return MESSAGES.NOT_ENOUGH_BALANCE_TO_TRADE(inputToken.symbol ?? '')
})
