import { toAmount } from 'chain-sdk'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { BridgeFieldValidator } from './BridgeFieldValidator'

/** A payment that a page asks for, checked. Amounts are base units in digits: the same text is shown and sent. */
export interface SendRequest {
  toAddress: string
  amount: string
  /** The page's own name for the request. */
  pendingTxId: string
  info?: string
  /** Further payments, always in QIV. */
  paymentInfos: { paymentAddressStr: string; amount: string }[]
}

type Fields = Record<string, unknown>

const field = (name: string, value: unknown) => new BridgeFieldValidator(`onRequestSendTx ${name}`, value)

const digitsOf = (amount: unknown) => toAmount(amount).toString()

/** Checked like the main payment: behind a negative or unreadable amount a page could hide others from the total. */
const readPayment = (entry: Fields | null): SendRequest['paymentInfos'][number] => {
  const { paymentAddressStr, amount } = entry ?? {}
  const isDigits = typeof amount === 'string' && /^\d+$/.test(amount)
  field('paymentInfos paymentAddressStr', paymentAddressStr).required().paymentAddress()
  field('paymentInfos amount', isDigits ? Number(amount) : amount)
    .required()
    .amount()
  return { paymentAddressStr: paymentAddressStr as string, amount: digitsOf(amount) }
}

/** Takes what a request may hold out of a page's payload, or throws. */
export const readSendRequest = ({ toAddress, amount, pendingTxId, info, paymentInfos }: Fields): SendRequest => {
  field('toAddress', toAddress).required().paymentAddress()
  field('amount', amount).required().amount()
  field('pendingTxId', pendingTxId).required().string()
  field('info', info).string()
  field('paymentInfos', paymentInfos).array()
  return {
    toAddress: toAddress as string,
    amount: digitsOf(amount),
    pendingTxId: pendingTxId as string,
    info: (info ?? undefined) as string | undefined,
    paymentInfos: ((paymentInfos ?? []) as Fields[]).map(readPayment),
  }
}

/** All the QIV that leaves beside the amount. */
export const totalFeeOf = ({ paymentInfos }: SendRequest): bigint =>
  paymentInfos.reduce((sum, { amount }) => sum + BigInt(amount), BigInt(MAX_FEE_PER_TX))
