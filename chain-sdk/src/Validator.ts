import { toAmount } from './chain/amounts'
import { ErrorNumber, SdkError } from './errors'
import { readPaymentAddress } from './keys/address'

/**
 * Checks one argument. Chain the checks that it must pass; the first that fails throws.
 * An absent value (undefined or null) passes every check but `required`.
 */
export class Validator {
  private readonly label: string
  private readonly value: unknown

  constructor(label: string, value: unknown) {
    this.label = label
    this.value = value
  }

  /** Refuses undefined, null and "". 0, false and empty lists are values. */
  required() {
    const missing = this.value === undefined || this.value === null || this.value === ''
    return missing ? this.fail('is required') : this
  }

  string() {
    return this.expect(typeof this.value === 'string', 'must be a text')
  }

  number() {
    return this.expect(typeof this.value === 'number' && !Number.isNaN(this.value), 'must be a number')
  }

  boolean() {
    return this.expect(typeof this.value === 'boolean', 'must be true or false')
  }

  /** A class instance is an object, too. */
  object() {
    return this.expect(typeof this.value === 'object', 'must be an object')
  }

  array() {
    return this.expect(Array.isArray(this.value), 'must be a list')
  }

  /** Base units: a whole number from 0 on, as a number, digits, or a big number. */
  amount() {
    return this.expect(isAmount(this.value), 'must be a whole number of base units')
  }

  /** Payments as sends take them. An address that can't be paid is refused here, before any chain work. */
  paymentInfoList() {
    const valid = (payment: unknown) => {
      const { PaymentAddress, Amount, Message } = Object(payment) as Record<string, unknown>
      const memo = Message === undefined || Message === null || typeof Message === 'string'
      return readPaymentAddress(PaymentAddress) !== undefined && isAmount(Amount) && memo
    }
    return this.expect(
      Array.isArray(this.value) && this.value.every(valid),
      'must be a list of payments, each with a payment address and an amount',
    )
  }

  private expect(holds: boolean, problem: string) {
    return holds || this.value === undefined || this.value === null ? this : this.fail(problem)
  }

  /** The value itself stays out of the text: it may be a key. */
  private fail(problem: string): never {
    throw new SdkError(ErrorNumber.INVALID_ARGUMENT, `"${this.label}" ${problem}.`)
  }
}

const isAmount = (value: unknown): boolean => {
  try {
    toAmount(value)
    return true
  } catch {
    return false
  }
}
