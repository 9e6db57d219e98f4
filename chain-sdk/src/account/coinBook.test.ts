/*
 * Checks when followCoins sends a second request, with fake timers and a fetch that by default
 * stays unanswered. A first look may take 15 seconds and still makes one request; a later look
 * asks again after 5.
 */
import { sha256 } from '@noble/hashes/sha2.js'
import { accountKeys } from '../keys/accountKeys'
import { AccountWallet } from './AccountWallet'
import { balanceOf, followCoins } from './coinBook'

jest.useFakeTimers()
afterEach(() => jest.restoreAllMocks())

const answer = (...Changes: unknown[]) => Response.json({ Result: { Chain: 'c', Time: 1, More: false, Changes } })

test('coins are asked for once more where the connection has gone, but not at a long first look', async () => {
  const fetch = jest.spyOn(globalThis, 'fetch').mockImplementation(() => new Promise(() => {}))
  const account = new AccountWallet('Anon', accountKeys(sha256(Uint8Array.of(1)), 0))
  const balance = async () => balanceOf(await followCoins(account), '04')

  const longAnswer = new Promise<Response>(resolve => setTimeout(() => resolve(answer(['a', '04', '5'])), 15_000))
  fetch.mockReturnValueOnce(longAnswer)
  const first = balance()
  await jest.advanceTimersByTimeAsync(15_000)
  expect([await first, fetch.mock.calls.length]).toEqual([5n, 1])

  const later = balance()
  // Queued only once the look has begun, to be left for the repeated request. Its coin of 2 joins
  // the 5 already in the book, which gives 7.
  fetch.mockResolvedValueOnce(answer(['b', '04', '2']))
  await jest.advanceTimersByTimeAsync(5000)
  expect(await later).toBe(7n)
})
