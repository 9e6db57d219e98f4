import { toAmount } from '../chain/amounts'
import { sealMemo } from '../chain/memo'
import type { Output } from '../chain/transaction'
import { ErrorNumber, SdkError } from '../errors'
import { isPaymentAddress } from '../keys/address'
import type { AccountWallet } from './AccountWallet'
import type { Payment } from './types'

interface PaymentOptions {
  tokenID: string
  /** seals the memos to their receivers */
  seal?: boolean
}

/**
 * The outputs that a list of payments asks for, in either spelling. A payment of 0 (a service without
 * a fee) is left out; a receiver without a valid address refuses the whole list.
 */
export const outputsOf = (
  account: AccountWallet,
  payments: Payment[] | undefined,
  { tokenID, seal }: PaymentOptions,
): Output[] =>
  (payments ?? []).flatMap(payment => {
    const [address, value, memo] =
      'PaymentAddress' in payment
        ? [payment.PaymentAddress, payment.Amount, payment.Message]
        : [payment.paymentAddress, payment.amount, payment.message]
    const amount = toAmount(value, 'Amount')
    if (!isPaymentAddress(address)) {
      throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'A payment needs a payment address in the current format.')
    }
    if (!amount) return []
    if (!memo) return [{ address, tokenID, amount }]
    const message = seal ? sealMemo(String(memo), account.keys.privateKey, address) : String(memo)
    return [{ address, tokenID, amount, message }]
  })

/** Refuses a transaction that would cost its fee and move nothing. */
export const someOutputs = (outputs: Output[]): Output[] => {
  if (!outputs.length) throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'The amount must be above 0.')
  return outputs
}
