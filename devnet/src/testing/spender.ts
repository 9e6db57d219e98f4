import { randomBytes } from 'node:crypto'
import { BURNER_ADDRESS } from 'chain-sdk/src/chain/addresses'
import { signTransaction, type Metadata } from 'chain-sdk/src/chain/transaction'
import { QIVIDSTR } from 'chain-sdk/src/constants'
import { paymentAddressText } from 'chain-sdk/src/keys/address'
import { getPublicKey } from 'chain-sdk/src/keys/sign'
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

  /** Spends all coins of the token and of QIV, and takes the rest back. */
  const pay = ({ to, tokenID, amount, info = '', metadata }: Payment): string => {
    const tokens = [...new Set([tokenID, QIVIDSTR])]
    const inputs = [...(chain.ledger.account(sender)?.unspent ?? [])].filter(coin => tokens.includes(coin.tokenID))
    const outputs = [{ address: to, tokenID, amount }]
    for (const token of tokens) {
      const spent = (token === tokenID ? amount : 0n) + (token === QIVIDSTR ? FEE : 0n)
      const rest = chain.balance(address, token) - spent
      if (rest) outputs.push({ address, tokenID: token, amount: rest })
    }
    const validUntil = Math.floor(Date.now() / 1000) + 60
    const ids = inputs.map(coin => coin.id)
    const { raw } = signTransaction({ sender, inputs: ids, outputs, fee: FEE, info, metadata, validUntil }, privateKey)
    return chain.submit(raw).id
  }

  return {
    address,
    pay,
    burn: (payment: Omit<Payment, 'to' | 'metadata'> & { type: number; remoteAddress: string }) =>
      pay({ ...payment, to: BURNER_ADDRESS, metadata: { Type: payment.type, RemoteAddress: payment.remoteAddress } }),
  }
}
