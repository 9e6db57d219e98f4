import {
  poolWithdrawHash,
  publicKeyOfAddress,
  publicKeyText,
  readTransaction,
  sum,
  toAmount,
  verifySignature,
} from 'chain-sdk/protocol'
import type { Chain } from '../chain/types'
import { ErrorCode, requiredText, ServiceError, textOf, type Body } from '../http/reply'
import type { Provision } from './provide'
import { findTerm, flexibleTerm, PROVIDE_ADDRESS } from './terms'

// What a request must prove before the books hear of it. A refused report leaves no trace, so nobody can shut out the
// right one with a wrong one.

const POOL = publicKeyOfAddress(PROVIDE_ADDRESS)
/** So long a payment waits for the report that names its term. */
const REPORT_TIME = 600_000

export function wrong(message: string): never {
  throw new ServiceError(ErrorCode.arguments, message)
}

const attempt = <T>(work: () => T, message: string): T => {
  try {
    return work()
  } catch {
    return wrong(message)
  }
}

export const ownerOf = (address: unknown): string =>
  publicKeyOfAddress(address) ?? wrong('The stake address is no payment address.')

const amountOf = (body: Body) => attempt(() => toAmount(body.Amount), 'Amount must be a whole number of base units.')

/** The account and the amount that it has signed. The signature names no receiver, so only the signer is ever paid. */
export const signedRequest = (body: Body) => {
  const owner = ownerOf(body.ShadeStakeAddress)
  const amount = amountOf(body)
  const signature = Buffer.from(textOf(body, 'SignEncode'), 'hex')
  if (!verifySignature(Buffer.from(owner, 'hex'), signature, poolWithdrawHash(String(amount))))
    throw new ServiceError(ErrorCode.signature, 'The signature is not that of the account.')
  if (body.PaymentAddress !== undefined && ownerOf(body.PaymentAddress) !== owner)
    wrong('Only the provider can be paid.')
  return { owner, amount }
}

const mustBeSender = (body: Body, sender?: string) => {
  const owner = ownerOf(body.ShadeStakeAddress)
  if (sender !== owner) wrong('The transaction is not one of this account.')
  if (textOf(body, 'SignPublicKeyEncode') !== publicKeyText(Buffer.from(owner, 'hex')))
    wrong('The signing key is not that of the account.')
}

const amountPaid = (body: Body, outputs: { amount: bigint }[]) => {
  const amount = amountOf(body)
  if (sum(outputs.map(output => output.amount)) !== amount)
    throw new ServiceError(ErrorCode.amount, 'The transaction does not pay the pool this amount.')
  return amount
}

/** The transaction may not be on the chain yet. Its id is the hash of what is read here; it is never sent on. */
export const reportedProvision = (body: Body): Provision => {
  const { id, signed, sender, outputs, validUntil } = attempt(
    () => readTransaction(body.RawData as string),
    'RawData is no transaction.',
  )
  if (!signed || id !== textOf(body, 'QuorlanTx')) wrong('RawData is not this transaction.')
  mustBeSender(body, sender)
  const term = findTerm(Number(body.TermID))
  if (!term || term.coin.tokenID !== body.TokenID || term.months > 0 !== !!body.Locked)
    wrong('The coin has no such term.')
  const paid = outputs.filter(coin => coin.tokenID === body.TokenID && publicKeyOfAddress(coin.address) === POOL)
  return { tx: id, term, amount: amountPaid(body, paid), validUntil: validUntil * 1000 }
}

/** The older report brings an id alone, and no token: it counts, as flexible, for a payment that has long lain here. */
export const resentProvision = (body: Body, chain: Chain, now: number): Provision => {
  const transaction = chain.transaction(requiredText(body, 'QuorlanTx'))
  if (!transaction || transaction.time > now - REPORT_TIME)
    throw new ServiceError(ErrorCode.txHash, 'The transaction is not settled yet.')
  mustBeSender(body, transaction.sender)
  const toPool = transaction.outputs.filter(({ publicKey }) => publicKey === POOL)
  const term = flexibleTerm(toPool[0]?.tokenID ?? '') ?? wrong('The transaction pays the pool no coin that it takes.')
  const paid = toPool.filter(({ tokenID }) => tokenID === term.coin.tokenID)
  return { tx: transaction.id, term, amount: amountPaid(body, paid) }
}
