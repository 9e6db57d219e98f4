/*
 * Seals one memo from alice to bob, then opens it with three keys: both ends reach the same shared
 * secret, eve's key doesn't.
 */
import { accountKeys, accountKeyTexts } from '../keys/accountKeys'
import { setRandomSource } from '../keys/random'
import { repeatableRandom } from '../testing/random'
import { openMemo, sealMemo } from './memo'

const [alice, bob, eve] = [1, 2, 3].map(number => {
  const keys = accountKeys(new Uint8Array(32).fill(number), 0)
  return { key: keys.privateKey, address: accountKeyTexts(keys).PaymentAddress }
}) as [Party, Party, Party]
type Party = { key: Uint8Array; address: string }

test('a sealed memo opens for its sender and its receiver only', () => {
  // Must come before `sealMemo`, which draws its nonce from `randomBytes`.
  setRandomSource(repeatableRandom())
  const memo = 'für das Mittagessen 🍜'
  const sealed = sealMemo(memo, alice.key, bob.address)
  expect(sealed).not.toContain(memo)
  expect(openMemo(sealed, bob.key, bob.address, false)).toBe(memo)
  // The address stays bob's, since the sender's side takes the other key from it.
  expect(openMemo(sealed, alice.key, bob.address, true)).toBe(memo)
  expect(openMemo(sealed, eve.key, bob.address, false)).toBe('')
  // The mark matches but the rest isn't base64, so the decoding error becomes "".
  expect(openMemo('sealed: the deal', bob.key, bob.address, false)).toBe('')
  expect(openMemo('plain', eve.key, bob.address, false)).toBe('plain')
})
