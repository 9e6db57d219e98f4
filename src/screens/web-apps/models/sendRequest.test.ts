/*
 * Checks that a number from a page comes out as plain digits, in the main payment and in a further
 * one.
 */
import { BURNER_ADDRESS as address } from 'chain-sdk/protocol'
import { readSendRequest } from './sendRequest'

test('a page’s number means its shortest decimal text, not its binary value', () => {
  const paymentInfos = [{ paymentAddressStr: address, amount: 1e23 }]
  const request = readSendRequest({ toAddress: address, amount: 1e23, pendingTxId: 'a', paymentInfos })
  // `BigInt(1e23)` would give 99999999999999991611392, the double's exact value; the page wrote a
  // 1 and 23 zeros.
  const digits = `1${'0'.repeat(23)}`
  expect(request).toMatchObject({ amount: digits, paymentInfos: [{ amount: digits }] })
})
