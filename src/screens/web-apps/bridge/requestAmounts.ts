import { CONSTANT_COMMONS } from '@/constants/commons'
import { formatUtils } from '@/utils/numbers/formatUtils'
import type { ShownRequest } from './RequestSendTx'

const { CRYPTO_SYMBOL, DECIMALS } = CONSTANT_COMMONS

// With every digit: what is cut off would be paid unseen.
const amountText = (amount: bigint | string | number, decimals = 0, symbol = '') =>
  `${formatUtils.amountFull(String(amount), decimals)} ${symbol}`

export const qivText = (amount: bigint | string | number) =>
  amountText(amount, DECIMALS.MAIN_CRYPTO_CURRENCY, CRYPTO_SYMBOL.QIV)

const coinText = ({ amount, selectedPrivacy }: ShownRequest) =>
  amountText(amount, selectedPrivacy?.shadeDecimals, selectedPrivacy?.symbol)

/** What all receivers get together. Only the fee leaves beside it. */
export const totalText = (request: ShownRequest): string => {
  const { amount, paymentInfos, selectedPrivacy } = request
  const further = paymentInfos.reduce((sum, payment) => sum + BigInt(payment.amount), 0n)
  if (!further) return coinText(request)
  return selectedPrivacy?.isMainCrypto
    ? qivText(BigInt(amount) + further)
    : `${coinText(request)} + ${qivText(further)}`
}

/** One receiver and what it gets, the page's main one first. */
export const receiverText = (request: ShownRequest, place: number): string => {
  const further = request.paymentInfos[place - 1]
  return further
    ? `${qivText(further.amount)}\n${further.paymentAddressStr}`
    : `${coinText(request)}\n${request.toAddress}`
}
