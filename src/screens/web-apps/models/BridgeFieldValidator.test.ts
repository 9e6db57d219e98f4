/*
 * Calls checks of the validator by their method names, with one value that must pass and one that
 * must fail, and compares the message that is thrown. The table covers the plain cases. The tests
 * after it cover a missing value, an empty label and a private key given where an address belongs.
 */
import { paymentAddressText } from 'chain-sdk/src/keys/address'
import { TextKind, writeKeyText } from 'chain-sdk/src/keys/text'
import { BridgeFieldValidator } from './BridgeFieldValidator'

/**
 * The address check wants 32 bytes in both parts of the key, so another length here would make the
 * good address fail.
 */
const key = new Uint8Array(32).fill(1)
const of = (value: unknown) => new BridgeFieldValidator('x', value)

// The record's `toString` is a number, so `String` would throw a TypeError on it instead of giving
// the validator's message. In the last row 999 letters are cut to 200 and an ellipsis.
test.each([
  ['string', 'a', 5, 'Must be string. Found 5 (type of number)'],
  ['array', ['a', 1], { toString: 1 }, 'Must be an array. Found [record] (type of object)'],
  ['boolean', false, ['a', [1, 2]], 'Must be boolean. Found a,1,2 (type of object)'],
  ['number', 1.5, 0, 'Must be number. Found 0 (type of number)'],
  ['intergerNumber', 1, 1.5, 'Must be an interger number. Found 1.5 (type of number)'],
  ['amount', 1, '100', 'Invalid amount. Found 100 (type of string)'],
  ['accountWallet', null, true, 'Invalid account wallet. Found true (type of boolean)'],
  ['required', '', null, 'Required. Found null (type of object)'],
  [
    'paymentAddress',
    paymentAddressText(key, key),
    'a'.repeat(999),
    `Invalid payment address. Found ${'a'.repeat(200)}… (`,
  ],
] as const)('%s tells good from bad', (check, good, bad, message) => {
  expect(() => of(good)[check]()).not.toThrow()
  // `toThrow` with a text looks for a part of the message, which is why the last row may stop at
  // the open bracket.
  expect(() => of(bad)[check]()).toThrow(`Validating "x" failed: ${message}`)
})

test('a missing value fails only where it is required', () => {
  // Passes both checks: nothing is present and `required` has not been called yet, so neither
  // predicate is run.
  const optional = of(undefined).string().amount()
  expect(() => optional.required('Give it')).toThrow('Give it. Found undefined (type of undefined)')
  expect(() => new BridgeFieldValidator('', 1)).toThrow('Missing or invalid label')
})

test('a private key is no payment address', () => {
  const privateKey = writeKeyText(TextKind.PRIVATE_KEY, key, key)
  expect(() => of(privateKey).paymentAddress()).toThrow('Invalid payment address')
})
