/*
 * Runs the same vectors through both modules, the one built on the browser's `crypto.subtle` and
 * the one it falls back to where that is missing.
 */
import * as browserHash from './hash.web'
import * as scriptHash from './scriptHash'

// Published vectors; every way to compute them must agree, or a stored wallet opens in one only.
test.each([
  ['the browser', browserHash],
  ['script', scriptHash],
])('%s hashes and derives keys', async (_by, { sha256Hex, pbkdf2Hex }) => {
  const input = { password: 'password', salt: 'salt', iterations: 4096 }
  expect(await sha256Hex('abc')).toBe('ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad')
  // 160 bits are 20 bytes, so 40 digits.
  expect(await pbkdf2Hex({ ...input, bits: 160, hash: 'sha1' })).toBe('4b007901b765489abead49d926f721d065a429c1')
  expect(await pbkdf2Hex({ ...input, bits: 256, hash: 'sha256' })).toBe(
    'c5e478d59288c841aa530db6845c4c8d962893a001ce4e11a4963873aa98134a',
  )
  // Twelve words, with the salt that BIP-39 gives a phrase without a passphrase; 512 bits make 128
  // digits.
  const phrase = { password: `${'abandon '.repeat(11)}about`, salt: 'mnemonic', iterations: 2048 }
  expect(await pbkdf2Hex({ ...phrase, bits: 512, hash: 'sha512' })).toBe(
    '5eb00bbddcf069084889a8ab9155568165f5c453ccb85e70811aaed6f6da5fc19a5ac40b389cd370d086206dec8aa6c43daea6690f20ad3d8d48b2d2ce9e38e4',
  )
})
