import { readKeyText, TextKind, writeKeyText } from './text'

export interface PaymentAddressKeys {
  /** Owner of what is sent to the address. */
  publicKey: Uint8Array
  /** Memos to the owner are sealed to this key. */
  transmissionKey: Uint8Array
  version: 1 | 2
}

/** Screens ask about the same few texts on every draw. */
const LONGEST_MEMORY = 500
const known = new Map<string, PaymentAddressKeys | undefined>()

/** The keys behind a payment address of either format, or nothing for any other value. Never throws. */
export const readPaymentAddress = (text: unknown): PaymentAddressKeys | undefined => {
  if (typeof text !== 'string') return undefined
  if (known.has(text)) return known.get(text)
  const read = readKeyText(text)
  const [publicKey, transmissionKey] = read?.parts ?? []
  const version =
    read?.kind === TextKind.PAYMENT_ADDRESS ? 2 : read?.kind === TextKind.PAYMENT_ADDRESS_V1 ? 1 : undefined
  const address =
    version && publicKey && transmissionKey ? ({ publicKey, transmissionKey, version } as const) : undefined
  // Only addresses are kept: nothing that a user types by mistake, such as a private key, stays in memory.
  if (address) {
    if (known.size >= LONGEST_MEMORY) known.clear()
    known.set(text, address)
  }
  return address
}

/** A payment address in the current format. */
export const isPaymentAddress = (text: unknown): boolean => readPaymentAddress(text)?.version === 2

/** A payment address in the old format: valid text, told apart so that a screen can ask for a current one. */
export const isOldPaymentAddress = (text: unknown): boolean => readPaymentAddress(text)?.version === 1

export const paymentAddressText = (publicKey: Uint8Array, transmissionKey: Uint8Array): string =>
  writeKeyText(TextKind.PAYMENT_ADDRESS, publicKey, transmissionKey)
