import { MESSAGES, MIN_INPUT } from '@/utils/exchange/dexConstants'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { separatorFault } from '@/utils/numbers/userNumber'

/** Amounts are base units. */
export interface AmountRules {
  inputToken: { shadeDecimals?: number }
  inputBalance: number
  inputMin?: number
  fee: number
  /** Absent where no transaction is made: then no fee rule applies. */
  qivBalance?: number
  isQiv?: boolean
}

/**
 * The one reading of typed text, for the checks and the request alike: 0 for what is no number, grouped digits
 * included. A coin without decimals keeps its fraction, so that the check can name it.
 */
export const readAmount = (text: string, decimals = 0): number =>
  convertUtils.toOriginalAmount(text, decimals, decimals !== 0)

/** Text for the field, with every digit. */
export const writeAmount = (amount: number, decimals?: number): string =>
  convertUtils.toInput(String(formatUtils.amountFull(amount, decimals)))

const lacksFee = (amount: number, min: number, { qivBalance, fee, isQiv }: AmountRules) => {
  if (qivBalance === undefined) return false
  if (!isQiv) return qivBalance < fee
  return qivBalance < min + fee || (qivBalance === min + fee && amount !== min && amount !== qivBalance)
}

/** Of a provision or a migration. With `payOnOrigin` the whole QIV balance is provided, and the fee comes out of it. */
export const checkProvideAmount = (text: string, rules: AmountRules): { error: string; payOnOrigin: boolean } => {
  const { inputToken, inputBalance, inputMin = MIN_INPUT, qivBalance, isQiv = false } = rules
  const refuse = (error: string) => ({ error, payOnOrigin: false })
  if (!text) return refuse('')
  const fault = separatorFault(text)
  if (fault) return refuse(fault)
  const amount = readAmount(text, inputToken.shadeDecimals)
  if (amount > ((isQiv ? qivBalance : undefined) ?? inputBalance)) return refuse(MESSAGES.BALANCE_INSUFFICIENT)
  if (amount < inputMin) return refuse(MESSAGES.GREATER_OR_EQUAL(inputMin, inputToken.shadeDecimals))
  if (lacksFee(amount, inputMin, rules)) return refuse(MESSAGES.NOT_ENOUGH_QIV_NETWORK_FEE)
  if (!Number.isInteger(amount)) return refuse(MESSAGES.MUST_BE_INTEGER)
  return { error: '', payOnOrigin: isQiv && amount === qivBalance }
}

export const checkWithdrawAmount = (text: string, balance: number, decimals?: number): string => {
  if (!text) return ''
  const fault = separatorFault(text)
  if (fault) return fault
  const amount = readAmount(text, decimals)
  if (amount < MIN_INPUT) return MESSAGES.GREATER_OR_EQUAL(MIN_INPUT, decimals)
  if (!Number.isInteger(amount)) return MESSAGES.MUST_BE_INTEGER
  return amount > balance ? MESSAGES.BALANCE_INSUFFICIENT : ''
}
