/*
 * Checks phrases and seeds against known BIP39 values, with the random source and the PBKDF2
 * function swapped through their setters. Both setters change state that outlasts a test, so a
 * test sets what it depends on before it calls the code.
 */
import { pbkdf2Sync } from 'node:crypto'
import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js'
import { newMnemonic, phraseToSeed, setPbkdf2, type Pbkdf2 } from './phrase'
import { setRandomSource } from './random'

const PHRASE = 'abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon about'

// 16 bytes of entropy make twelve words: 128 bits and a checksum of 4 give 132, at 11 bits a word.
test.each([
  ['7f7f7f7f7f7f7f7f7f7f7f7f7f7f7f7f', 'legal winner thank year wave sausage worth useful legal winner thank yellow'],
  [
    '80808080808080808080808080808080',
    'letter advice cage absurd amount doctor acoustic avoid letter advice cage above',
  ],
  ['ffffffffffffffffffffffffffffffff', 'zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong'],
  ['9e885d952ad362caeb4efe34a8e91bd2', 'ozone drill grab fiber curtain grace pudding thank cruise elder eight picnic'],
])('BIP39: entropy %s', (entropy, phrase) => {
  setRandomSource(() => hexToBytes(entropy))
  expect(newMnemonic()).toBe(phrase)
})

/**
 * Node counts the key length in bytes, hence the division by 8.
 */
const native: Pbkdf2 = async ({ password, salt, iterations, bits, hash }) =>
  pbkdf2Sync(password, salt, iterations, bits / 8, hash).toString('hex')

// Without this, a failing platform function would stay set for the tests that follow.
afterEach(() => setPbkdf2(undefined))

// All four rows expect the same seed: a platform function that rejects or answers too little must
// not change the result or make the call fail.
test.each<[string, Pbkdf2 | undefined]>([
  ['in script', undefined],
  ['by the platform', native],
  ['when the platform fails', () => Promise.reject(new Error('No such module'))],
  ['when the platform gives too little', async () => ''],
])('BIP39: the seed of a phrase, %s', async (_, pbkdf2) => {
  setPbkdf2(pbkdf2)
  expect(bytesToHex(await phraseToSeed(PHRASE))).toBe(
    '5eb00bbddcf069084889a8ab9155568165f5c453ccb85e70811aaed6f6da5fc19a5ac40b389cd370d086206dec8aa6c43daea6690f20ad3d8d48b2d2ce9e38e4',
  )
})

// In the first row every word is known, but the last one also carries the checksum: `about` is
// word 3 of the list and `abandon` word 0, so only the checksum bits differ.
test.each([
  ['a wrong checksum', PHRASE.replace('about', 'abandon')],
  ['an unknown word', PHRASE.replace('about', 'aboot')],
  ['two blanks', PHRASE.replace(' ', '  ')],
  ['a blank at the end', `${PHRASE} `],
  ['capitals', PHRASE.toUpperCase()],
  ['nothing', ''],
])('a phrase with %s is refused, and not repeated in the error', async (_, phrase) => {
  // Errors may end up in logs or on a screen, so the message must not carry the words.
  await expect(phraseToSeed(phrase)).rejects.toMatchObject({
    name: 'WEB_JS_ERROR',
    message: expect.not.stringContaining('abandon'),
  })
})

// A buffer of zeros is what a source returns when it never wrote to it; its length alone would not
// give that away.
test.each([
  ['too few bytes', () => new Uint8Array(3)],
  ['an untouched buffer', () => new Uint8Array(16)],
])('a random source that gives %s makes no phrase', (_, source) => {
  setRandomSource(source)
  expect(newMnemonic).toThrow('random source failed')
})
