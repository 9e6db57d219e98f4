/*
 * Runs each check of `Validator` against values it must let through and values it must refuse. One
 * table drives all checks but `required`, which has a test of its own because it alone refuses
 * absent values. Refusals are matched by error name and by the label in the message.
 */
import { sha256 } from '@noble/hashes/sha2.js'
import { accountKeys, accountKeyTexts } from './keys/accountKeys'
import { Validator } from './Validator'

/**
 * `paymentInfoList` decodes the address, so a made-up text would fail; this one comes from keys of
 * a fixed seed.
 */
const { PaymentAddress } = accountKeyTexts(accountKeys(sha256(new Uint8Array(1)), 0))
type Check = Exclude<keyof Validator, 'required'>
const payment = { PaymentAddress, Amount: 5 }

test.each<[Check, unknown[], unknown[]]>([
  ['string', ['', 'a'], [1, {}]],
  ['number', [0, -1.5], ['1', NaN]],
  ['boolean', [false], [0, 'true']],
  ['object', [{}, [], new Date()], ['a', 1]],
  ['array', [[]], [{}, 'a']],
  ['amount', [0, 5, '12345678901234567890', 7n], [-1, 1.5, '1e5', '', 'a', {}]],
  [
    'paymentInfoList',
    [[], [payment], [{ ...payment, Message: 'memo', Amount: '7' }]],
    [
      payment,
      [{ ...payment, PaymentAddress: 'abc' }],
      [{ ...payment, Amount: -1 }],
      [null],
      [{ ...payment, Message: 5 }],
    ],
  ],
])('%s', (check, passing, failing) => {
  // Absent values join every row's passing list: an optional argument needs no check of its own.
  for (const value of [undefined, null, ...passing]) expect(() => new Validator('label', value)[check]()).not.toThrow()
  for (const value of failing) {
    expect(() => new Validator('send-fee', value)[check]()).toThrow(
      expect.objectContaining({ name: 'WEB_JS_ERROR', message: expect.stringContaining('send-fee') }),
    )
  }
})

test('required refuses absent and empty values, and hands on the others', () => {
  for (const value of [undefined, null, ''])
    expect(() => new Validator('x', value).required()).toThrow('"x" is required.')
  for (const value of [0, false, [], {}]) expect(() => new Validator('x', value).required()).not.toThrow()
  // 5 passes `required` and `number`, then fails at `string`, so each check must return the
  // validator for the next.
  expect(() => new Validator('x', 5).required().number().string()).toThrow('must be a text')
})
