import { createHash, randomBytes } from 'node:crypto'
import { paymentAddressText } from 'chain-sdk/protocol'

const addressOf = (seed: Buffer) =>
  paymentAddressText(
    createHash('sha256').update('key').update(seed).digest(),
    createHash('sha256').update('transmission').update(seed).digest(),
  )

/** A payment address of the bridge. No private key exists for it: only the bridge itself can burn what lies there. */
export const newServiceAddress = (): string => addressOf(randomBytes(32))

/** Where users pay the bridge's fees. */
export const FEE_ADDRESS = addressOf(Buffer.from('bridge fees'))
