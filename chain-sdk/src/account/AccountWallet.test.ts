/*
 * Tests what an account keeps in storage and what it signs, without any network. The accounts come
 * from fixed seeds and share one in-memory storage, so a second object with the same seed and
 * network finds what the first one saved. Tests that change stored data use different seeds, which
 * keeps them apart.
 */
import { sha256 } from '@noble/hashes/sha2.js'
import { hexToBytes } from '@noble/hashes/utils.js'
import { accountKeys } from '../keys/accountKeys'
import { poolWithdrawHash } from '../keys/poolWithdrawHash'
import { verifySignature } from '../keys/sign'
import { readKeyText } from '../keys/text'
import { MemoryStorage } from '../testing/memoryStorage'
import { AccountWallet } from './AccountWallet'
import { hasUnsettled } from './unsettled'

const storage = new MemoryStorage()
const account = (seed: number, network = 'mainnet') => {
  const wallet = new AccountWallet('Anon', accountKeys(sha256(Uint8Array.of(seed)), 0), network)
  wallet.setStorageServices(storage)
  return wallet
}

test('followed tokens last, in order, for each account and network', async () => {
  const first = account(1)
  expect([await first.getListFollowingTokens(), await first.isFollowedDefaultTokens()]).toEqual([[], false])
  // The four changes start together, yet none may overwrite another. Taken in order: b, a; then b,
  // a, c, since a is already there; then a, c; then a, c, d.
  await Promise.all([
    first.addListFollowingToken({ tokenIDs: ['b', 'a'] }),
    first.addListFollowingToken({ tokenIDs: ['a', 'c'] }),
    first.removeFollowingToken({ tokenID: 'b' }),
    first.followingDefaultTokens({ tokenIDs: ['d', 'a'] }),
  ])
  // A new object with the same keys: the list must come from storage, not from the first object's
  // memory.
  const later = account(1)
  expect([await later.getListFollowingTokens(), await later.isFollowedDefaultTokens()]).toEqual([['a', 'c', 'd'], true])
  expect(await account(2).getListFollowingTokens()).toEqual([])
  expect(await account(1, 'testnet').getListFollowingTokens()).toEqual([])
})

test.each(['', 'null', '"x"', '["a"', '[null]'])('entries damaged to %j count as lost ones', async text => {
  const wallet = account(3)
  await wallet.followingDefaultTokens({ tokenIDs: ['a'] })
  // Written past the wallet, under the exact keys it reads; if their format changes, this damage
  // lands elsewhere and the expectations below no longer test it.
  storage.entries.set(`$followed-tokens-mainnet-${wallet.texts.PublicKeyCheckEncode}`, text)
  storage.entries.set(`unsettled-cached-mainnet-${wallet.texts.PublicKey}`, text)
  expect([await wallet.getListFollowingTokens(), await wallet.isFollowedDefaultTokens()]).toEqual([[], false])
  expect(await hasUnsettled(wallet)).toBe(false)
})

test('a service can check the signature of a withdrawal', () => {
  const signer = account(1)
  const publicKey = readKeyText(signer.getSignPublicKeyEncode())!.parts[0]!
  const signature = hexToBytes(signer.signPoolWithdraw({ amount: '0' }))
  // The signature covers the amount, so one made for 0 must not pass for 1.
  expect(verifySignature(publicKey, signature, poolWithdrawHash('0'))).toBe(true)
  expect(verifySignature(publicKey, signature, poolWithdrawHash('1'))).toBe(false)
})
