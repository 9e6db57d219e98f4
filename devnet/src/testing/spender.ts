/*
 * Builds, signs and submits transactions directly on the chain object, without a wallet or HTTP.
 * Payments and burns are both turned into outputs for `send`, which adds the inputs, the fee and
 * the change. Keys are random, so each spender is a new account that owns nothing until a test
 * gives it coins.
 */
import { randomBytes } from 'node:crypto'
import {
  BURNER_ADDRESS,
  getPublicKey,
  paymentAddressText,
  QIVIDSTR,
  signTransaction,
  sum,
  type Metadata,
  type Output,
} from 'chain-sdk/protocol'
import type { NodeChain } from '../chain/types'

const FEE = 100n

interface Payment {
  to: string
  tokenID: string
  amount: bigint
  info?: string
  metadata?: Metadata
}

/** An account that really signs, for tests of what the services make of its transactions. */
export const createSpender = (chain: NodeChain) => {
  const privateKey = randomBytes(32)
  const publicKey = getPublicKey(privateKey)
  const address = paymentAddressText(publicKey, randomBytes(32))
  const sender = Buffer.from(publicKey).toString('hex')

  /** Spends all coins of the tokens that it pays and of QIV, and takes the rest back. */
  const send = (payments: Output[], metadata?: Metadata, info = ''): string => {
    // QIV is always among them, because the fee is paid in it even when only another token is
    // sent.
    const tokens = [...new Set([...payments.map(({ tokenID }) => tokenID), QIVIDSTR])]
    const inputs = [...(chain.ledger.account(sender)?.unspent ?? [])].filter(coin => tokens.includes(coin.tokenID))
    const outputs = [...payments]
    for (const token of tokens) {
      const paid = sum(payments.filter(({ tokenID }) => tokenID === token).map(({ amount }) => amount))
      // All coins of the token go in, so whatever is not paid has to come back as an output. With
      // 1000 QIV and a payment of 300, 600 return after the fee of 100. Nothing left means no
      // output.
      const rest = chain.balance(address, token) - paid - (token === QIVIDSTR ? FEE : 0n)
      if (rest) outputs.push({ address, tokenID: token, amount: rest })
    }
    const validUntil = Math.floor(Date.now() / 1000) + 60
    const ids = inputs.map(coin => coin.id)
    const { raw } = signTransaction({ sender, inputs: ids, outputs, fee: FEE, info, metadata, validUntil }, privateKey)
    return chain.submit(raw).id
  }
  const pay = ({ to, tokenID, amount, info, metadata }: Payment) =>
    send([{ address: to, tokenID, amount }], metadata, info)

  return {
    address,
    send,
    pay,
    // The type and the remote address travel as metadata; `pay` ignores them as fields.
    burn: (payment: Omit<Payment, 'to' | 'metadata'> & { type: number; remoteAddress: string }) =>
      pay({ ...payment, to: BURNER_ADDRESS, metadata: { Type: payment.type, RemoteAddress: payment.remoteAddress } }),
  }
}
