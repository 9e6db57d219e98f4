/*
 * Checks how raw pool rows become sorted pairs, coins and shares, and that a failed load ends in
 * one toast and no data. The token lists are mocked as empty, so in the failure cases the exchange
 * state decides the outcome.
 */
import { QIV } from '@/constants/coins'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { ALE, coin, TEA } from '../../testing/tradeStore'
import { buildPairData, getPairsData } from './pairData'

jest.mock('@/screens/coins/api/tokenApi', () => ({ getTokenList: async () => [] }))
jest.mock('@/screens/coins/api/tokenService', () => ({ tokenService: { getPrivacyTokens: async () => [] } }))

const toast = watchToasts()

const row = (Token1IDStr: string, Token1PoolValue: number, Token2IDStr: string, Token2PoolValue: number) => ({
  Token1IDStr,
  Token1PoolValue,
  Token2IDStr,
  Token2PoolValue,
})

// The empty pool and the one without QIV drop out. The totals are 9 + 1, 1 + 5 and 1 + 1 whole
// coins; the unlisted coin has no known decimals, so its 5 counts as it is.
test('only filled pools with QIV count, largest first, and each of their coins once', () => {
  const rows = [
    row(QIV.id, 1e9, TEA.id, 1e6),
    row(ALE.id, 9e6, QIV.id, 1e9),
    row(QIV.id, 0, 'rum', 0),
    row(TEA.id, 99e6, 'rum', 99e6),
    row(QIV.id, 1e9, 'unlisted', 5),
  ]
  const state = { SDXPoolPairs: rows, SDXShares: { gone: 0, held: 5 } }
  const tokens = [QIV, TEA, coin('RUM'), { ...ALE, hasIcon: true }, QIV]
  const { pairs, pairTokens, shares } = buildPairData(state, tokens, [])
  expect(pairs.map(({ total }) => total)).toEqual([10, 6, 2])
  // ALE comes before TEA through its icon, although TEA is listed first.
  expect(pairTokens.map(({ symbol }) => symbol)).toEqual(['QIV', 'ALE', 'TEA'])
  // The share of 0 is gone from the result but still in the input.
  expect([shares, state.SDXShares]).toEqual([{ held: 5 }, { gone: 0, held: 5 }])
})

test.each([
  ['no state', async () => undefined, 'The network is a little busy.'],
  ['a state without pools', async () => ({}), 'The network is a little busy.'],
  ['a refusal', () => Promise.reject(new Error('No')), 'Please refresh this screen to reload shadeDEX.'],
])('%s is a toast and no data', async (_, getSDXStateCached, text) => {
  jest.spyOn(console, 'debug').mockImplementation()
  expect(await getPairsData({ accountWallet: { getSDXStateCached } })).toBeUndefined()
  expect(toast.mock.calls).toEqual([[expect.stringContaining(text)]])
})
