/*
 * Puts one account, made from a constant seed, through its written texts and back, then through
 * signing. The table gives each text to three readers and states which of them may accept it, so a
 * kind of text that passes for another shows up as a failed row. The tests share `account` and
 * `texts` and change neither.
 */
import { sha256 } from '@noble/hashes/sha2.js'
import { accountKeys, accountKeyTexts, readAccountKeys, readPrivateKey } from './accountKeys'
import { isOldPaymentAddress, isPaymentAddress } from './address'
import { KeyWallet } from './KeyWallet'
import { signHash, verifySignature } from './sign'

/**
 * The 7 returns below: the private key's text has to give it back as `id`.
 */
const account = accountKeys(sha256(new Uint8Array(1)), 7)
const texts = accountKeyTexts(account)

test('an account comes back from its texts', () => {
  expect(readAccountKeys(texts)).toEqual(account)
})

// name, text, current address, old address, holds a private key
test.each<[string, unknown, boolean, boolean, boolean]>([
  ['payment address', texts.PaymentAddress, true, false, false],
  ['old payment address', texts.PaymentAddressV1, false, true, false],
  ['private key', texts.PrivateKey, false, false, true],
  ['read-only key', texts.ReadonlyKey, false, false, false],
  ['OTA key', texts.OTAKey, false, false, false],
  ['public key', texts.PublicKeyCheckEncode, false, false, false],
  ['mistyped address', texts.PaymentAddress.replace(/.$/, last => (last === '2' ? '3' : '2')), false, false, false],
  ['address with a blank', `${texts.PaymentAddress} `, false, false, false],
  ['empty text', '', false, false, false],
  ['nothing', undefined, false, false, false],
  ['very long text', 'a'.repeat(100000), false, false, false],
])('%s', (_, text, current, old, secret) => {
  // These three calls must answer even for `undefined` and for 100000 characters; only
  // `readPrivateKey` is expected to throw.
  expect(isPaymentAddress(text)).toBe(current)
  expect(isOldPaymentAddress(text)).toBe(old)
  expect(Boolean(KeyWallet.base58CheckDeserialize(text)?.KeySet.PrivateKey)).toBe(secret)
  if (secret) expect(readPrivateKey(text).id).toBe(7)
  else expect(() => readPrivateKey(text)).toThrow()
})

test('an address gives its two keys, 32 bytes each', () => {
  const { Pk, Tk } = KeyWallet.base58CheckDeserialize(texts.PaymentAddress)!.KeySet.PaymentAddress!
  // `PublicKeyBytes` holds the bytes as numbers joined by commas, so `Pk` is compared in that
  // form.
  expect([Pk.length, Tk.length, Pk.join(',')]).toEqual([32, 32, texts.PublicKeyBytes])
})

test('a signature holds for its key and hash only', () => {
  const hash = sha256(new Uint8Array(2))
  const signature = signHash(account.privateKey, hash)
  const other = accountKeys(sha256(hash), 0).publicKey
  // A copy, because the intact signature is still needed. Byte 40 lies in the second 32 bytes, the
  // scalar of an Ed25519 signature.
  const bent = signature.slice()
  bent[40]! ^= 1
  expect(verifySignature(account.publicKey, signature, hash)).toBe(true)
  expect(verifySignature(other, signature, hash)).toBe(false)
  expect(verifySignature(account.publicKey, signature, sha256(hash))).toBe(false)
  expect(verifySignature(account.publicKey, bent, hash)).toBe(false)
  expect(verifySignature(new Uint8Array(32), new Uint8Array(64), hash)).toBe(false)
  // Three bytes can't be a signature; the answer must be `false`, not an error.
  expect(verifySignature(account.publicKey, new Uint8Array(3), hash)).toBe(false)
})
