import { isKeyOrPhrase } from 'chain-sdk'
import { MESSAGES } from '@/constants/messages'
import { checkOldPaymentAddress, checkPaymentAddress } from '@/services/wallet/paymentAddress'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { separatorFault, toNumber } from '@/utils/numbers/userNumber'
import { isBtcAddress } from '@/utils/text/isBtcAddress'
import type { ValidationRule } from './state/fieldRules'

interface Options {
  /** In place of the rule's own text. */
  message?: string
}

/** What a rule about files reads of one. */
interface FileValue {
  type?: string
  size?: number
}

/** Leaves empty values, the number 0 among them, to `required`. */
const failing =
  <Value = string>(fails: (value: Value) => boolean, message: string): ValidationRule =>
  value =>
    value && fails(value as Value) ? message : undefined

const isBlank = (value: unknown) => value == null || (typeof value === 'string' && !value.trim())

const required =
  ({ message = 'Required' }: Options = {}): ValidationRule =>
  value =>
    isBlank(value) ? message : undefined

const maxLength = (limit: number, { message = `Must be ${limit} characters or less` }: Options = {}) =>
  failing(text => String(text).length > limit, message)

const minLength = (limit: number, { message = `Must be at least ${limit} characters` }: Options = {}) =>
  failing(text => String(text).length < limit, message)

const number =
  ({ message }: Options = {}): ValidationRule =>
  value => {
    const read = value ? toNumber(value) : 0
    if (Number.isNaN(read)) return message || separatorFault(String(value)) || 'Must be a number'
    return Math.abs(read) > Number.MAX_SAFE_INTEGER ? message || 'This number is too large!' : undefined
  }

const isInteger = ({ message = 'Must be a integer number' }: Options = {}) =>
  failing(text => !Number.isInteger(toNumber(text)), message)

// The limits are written when the rule fails, in the separators of that moment.
const comparing =
  (fails: (value: number, limit: number) => boolean, text: string) =>
  (limit: number, { message }: Options = {}): ValidationRule =>
  value =>
    value && fails(toNumber(value), limit) ? message || `${text} ${formatUtils.number(limit)}` : undefined

const minValue = comparing((value, limit) => value < limit, 'Must be at least')
const maxValue = comparing((value, limit) => value > limit, 'Must be less than or equal')
const largerThan = comparing((value, limit) => value <= limit, 'Must be larger than')

const pattern = (expression: RegExp, { message = 'Invalid data' }: Options = {}) =>
  failing(text => !expression.test(text), message)

const email = ({ message = 'Invalid email address' }: Options = {}) =>
  pattern(/^[a-z0-9._%+-]+@[a-z0-9.-]+\.[a-z]{2,4}$/i, { message })

const equal =
  (expected: unknown, { message = 'Not as expect' }: Options = {}): ValidationRule =>
  value =>
    value === expected ? undefined : message

/** Each entry is a pattern for the end of the file's MIME type. */
const fileTypes = (
  types: readonly string[],
  { message = `Please use a valid type (${types.join(', ')})` }: Options = {},
) => {
  const endings = types.filter(Boolean).map(type => new RegExp(`(?:${type})$`, 'i'))
  return failing<FileValue>(file => !endings.some(ending => file.type && ending.test(file.type)), message)
}

const maxFileSize =
  (kilobytes: number, { message = `Please use a file smaller than ${kilobytes}kb` }: Options = {}): ValidationRule =>
  value => {
    if (!value) return undefined
    const size = Math.ceil(Number((value as FileValue).size) / 1024)
    if (!(size > 0)) return 'Invalid file, please choose another file'
    return size > kilobytes ? message : undefined
  }

const invalidAddress =
  (text = ''): ValidationRule =>
  () =>
    text || 'Invalid address'

/** `message` is for what may be an address of another chain. */
const quorlanAddress =
  ({ message = 'Use Unshield to exit Quorlan' }: Options = {}): ValidationRule =>
  value => {
    const address = String(value || '')
    if (!address) return undefined
    if (address.length < 15) return 'Invalid address'
    // An old address can pass the general check, too.
    if (checkOldPaymentAddress(address)) return 'Require an Quorlan address V2'
    if (checkPaymentAddress(address)) return undefined
    return isKeyOrPhrase(address) ? MESSAGES.KEY_OR_PHRASE : message
  }

const btcAddress = ({ message = 'Invalid BTC address' }: Options = {}) => failing(text => !isBtcAddress(text), message)

const endsLikeAName = /\w$/

/** The rules of all forms, and ready lists of them. The first failing rule of a list speaks. */
export const validator = {
  required,
  maxLength,
  minLength,
  number,
  isInteger,
  minValue,
  maxValue,
  largerThan,
  email,
  equal,
  fileTypes,
  maxFileSize,
  invalidAddress,
  quorlanAddress,
  btcAddress,

  /** An amount in whole coins. */
  combinedAmount: [required(), number(), largerThan(0, { message: 'Please enter an amount greater than 0' })],
  /** An amount in a coin's smallest unit. */
  combinedNanoAmount: [
    required(),
    isInteger(),
    number(),
    minValue(1, { message: 'Please enter an amount greater than 1.' }),
  ],
  combinedNumber: [required(), number(), minValue(0)],
  combinedQuorlanAddress: [required(), quorlanAddress()],
  /** An address of another chain that the screen has checked itself. */
  combinedUnknownAddress: [required(), minLength(15)],
  combinedBTCAddress: [required(), btcAddress()],
  combinedTokenName: [
    required(),
    minLength(3),
    maxLength(50),
    pattern(endsLikeAName, { message: 'Please use a valid coin name (Ex: "My Coin, Coin-1,..").' }),
  ],
  combinedTokenSymbol: [
    required(),
    minLength(2),
    maxLength(10),
    pattern(/^[A-Z]+$/, { message: 'Please use a valid coin ticker (Ex: "SYM").' }),
  ],
  combinedAccountName: [
    required(),
    minLength(1),
    maxLength(50),
    pattern(endsLikeAName, { message: 'Please use a valid account name (Ex: "Cat, Account-1,..").' }),
  ],
}
