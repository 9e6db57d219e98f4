/*
 * Checks which pools a trade runs through and which coins are offered for a given input coin.
 */
import { QIV } from '@/constants/coins'
import { ALE, ALE_POOL, coin, pool, TEA, TEA_POOL } from '../../testing/tradeStore'
import { filterOutputToken, getCouplePair } from './tradeRoute'
import type { TradeToken } from './tradeTypes'

// A direct route whose pool is missing stays a list holding undefined, while a route through QIV
// with a missing half becomes null. The pools are handed over in reverse, so the order in the
// result comes from the coins.
test.each([
  [TEA, QIV, [TEA_POOL]],
  [TEA, ALE, [TEA_POOL, ALE_POOL]],
  [QIV, coin('RUM'), [undefined]],
  [TEA, coin('RUM'), null],
  [TEA, null, null],
])('route %#', (inputToken, outputToken, route) => {
  expect(getCouplePair({ inputToken, outputToken, pairs: [ALE_POOL, TEA_POOL] })).toEqual(route)
})

test('a coin is offered for all that the pools reach: by priority, then icon, then from Z to A', () => {
  const coins = [ALE, TEA, coin('GIN', { hasIcon: true }), coin('RUM'), coin('NAMELESS', { name: '' })]
  const pairTokens = [{ ...QIV, priority: 0 }, ...coins.map(token => ({ ...token, priority: 9 }))]
  const offer = (inputToken: TradeToken, outputToken: TradeToken) => {
    const found = filterOutputToken({ inputToken, outputToken, pairTokens, pairs: coins.map(token => pool(token, 1)) })!
    return [found.newOutputToken?.symbol, found.outputList.map(({ symbol }) => symbol).join(' ')]
  }
  expect(offer(QIV, ALE)).toEqual(['ALE', 'GIN TEA RUM ALE'])
  // TEA cannot be traded for itself, so the choice falls to the first coin offered, QIV.
  expect(offer(TEA, TEA)).toEqual(['QIV', 'QIV GIN RUM ALE'])
  expect(offer(coin('UNPOOLED'), TEA)).toEqual([undefined, ''])
})
