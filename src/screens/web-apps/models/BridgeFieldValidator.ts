import { AccountWallet, KeyWallet } from 'chain-sdk'

const KEY_LENGTH = 32
/** A failure is shown as a toast, which a page must not be able to fill the screen with. */
const LONGEST_FOUND = 200

const textOf = (value: unknown): string => {
  if (Array.isArray(value)) return value.map(textOf).join(',')
  // Not by `String`: a page's record can have a `toString` of its own.
  return value && typeof value === 'object' ? '[record]' : String(value)
}

const isText = (value: unknown) => typeof value === 'string'
const isPositive = (value: unknown) => Number.isFinite(value) && (value as number) > 0
const isPositiveWhole = (value: unknown) => Number.isInteger(value) && isPositive(value)

const isAddress = (value: unknown) => {
  const { PaymentAddress, PrivateKey } = KeyWallet.base58CheckDeserialize(value)?.KeySet ?? {}
  // A private key holds an address too, but is none.
  return !PrivateKey && PaymentAddress?.Pk.length === KEY_LENGTH && PaymentAddress.Tk.length === KEY_LENGTH
}

/** Checks one value that came from a page. Checks chain, and the first that fails throws. */
export class BridgeFieldValidator {
  isRequired = false

  constructor(
    readonly label: string,
    readonly value: unknown,
  ) {
    if (!label || !isText(label)) throw new Error('Missing or invalid label')
  }

  required(message = 'Required'): this {
    this.isRequired = true
    return this.check(() => this.isPresent, message)
  }

  string(message = 'Must be string'): this {
    return this.check(isText, message)
  }

  array(message = 'Must be an array'): this {
    return this.check(Array.isArray, message)
  }

  boolean(message = 'Must be boolean'): this {
    return this.check(value => typeof value === 'boolean', message)
  }

  number(message = 'Must be number'): this {
    return this.check(isPositive, message)
  }

  intergerNumber(message = 'Must be an interger number'): this {
    return this.check(isPositiveWhole, message)
  }

  paymentAddress(message = 'Invalid payment address'): this {
    return this.check(isAddress, message)
  }

  privateKey(message = 'Invalid private key'): this {
    return this.check(isText, message)
  }

  accountWallet(message = 'Invalid account wallet'): this {
    return this.check(value => value instanceof AccountWallet, message)
  }

  amount(message = 'Invalid amount'): this {
    return this.check(isPositiveWhole, message)
  }

  private get isPresent(): boolean {
    return this.value !== undefined && this.value !== null
  }

  private check(holds: (value: unknown) => boolean, message: string): this {
    const { label, value } = this
    if (!(this.isPresent || this.isRequired) || holds(value)) return this
    const text = textOf(value)
    const found = text.length > LONGEST_FOUND ? `${text.slice(0, LONGEST_FOUND)}…` : text
    throw new Error(`Validating "${label}" failed: ${message}. Found ${found} (type of ${typeof value})`)
  }
}
