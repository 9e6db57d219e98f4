/*
 * Finds the pools that a trade passes through and the coins that an input coin can be traded for.
 * Each pool is taken to have QIV on one side, so two other coins always meet through QIV. The
 * output list joins coins reached by pools with coins that have a contract address, then sorts
 * them and drops repeats.
 */
import orderBy from 'lodash/orderBy'
import { QIV_ID } from '@/constants/tokenIds'
import { uniqueBy } from '@/utils/store/uniqueBy'
import { guarded } from './guarded'
import type { LegacyPoolPair, TradeRoute, TradeToken } from './tradeTypes'

type MaybeToken = TradeToken | null | undefined

interface Market {
  inputToken: MaybeToken
  outputToken: MaybeToken
  pairs: readonly LegacyPoolPair[]
}

/** One pool when QIV is a side of the trade, else two through QIV. */
export const getCouplePair = guarded(
  'TRADE GET PAIR WITH ERROR',
  ({ inputToken, outputToken, pairs }: Market): TradeRoute => {
    if (!inputToken || !outputToken) return null
    const poolOf = (one: string, other: string) => pairs.find(({ keys }) => keys.includes(one) && keys.includes(other))
    // A missing pool gives `[undefined]` here, not null, so callers must check the entry as well
    // as the route.
    if (inputToken.id === QIV_ID || outputToken.id === QIV_ID) return [poolOf(inputToken.id, outputToken.id)]
    const route = [poolOf(inputToken.id, QIV_ID), poolOf(outputToken.id, QIV_ID)]
    return route.every(Boolean) ? route : null
  },
)

const reachedThroughPools = (input: TradeToken, pairs: Market['pairs'], pairTokens: readonly TradeToken[]) => {
  // Without this, an input coin that no pool holds would be offered every pooled coin.
  if (!pairs.some(({ keys }) => keys.includes(input.id))) return []
  const byId = new Map(uniqueBy(pairTokens, 'id').map(token => [token.id, token]))
  // For an input other than QIV its own pools are left out, as their far side is the input itself.
  // Coins absent from `pairTokens`, or lacking a name or symbol, drop out too.
  const others = pairs
    .filter(({ keys }) => input.id === QIV_ID || !keys.includes(input.id))
    .map(({ keys }) => byId.get(keys.find(id => id !== QIV_ID) ?? ''))
    .filter((token): token is TradeToken => !!token?.name && !!token.symbol)
  const qiv = byId.get(QIV_ID)
  return input.id !== QIV_ID && qiv ? [...others, qiv] : others
}

/** What the input coin can be traded for; the chosen output coin stays when it is among them. */
export const filterOutputToken = guarded(
  'TRADE FILTER OUTPUT LIST',
  (market: Market & { inputToken: TradeToken; pairTokens: readonly TradeToken[] }) => {
    const { inputToken, outputToken, pairs, pairTokens } = market
    const outside = inputToken.address ? pairTokens.filter(({ id, address }) => address && id !== inputToken.id) : []
    const ordered = orderBy(
      [...reachedThroughPools(inputToken, pairs, pairTokens), ...outside],
      ['priority', token => !!token.hasIcon, token => token.symbol?.toLowerCase()],
      ['asc', 'desc', 'desc'],
    )
    // A coin can come both from a pool and from the outside list, hence the removal of repeats.
    const outputList = uniqueBy(ordered, 'id')
    const newOutputToken: MaybeToken = outputList.some(({ id }) => id === outputToken?.id) ? outputToken : outputList[0]
    return { newOutputToken, outputList }
  },
)

/** No pair of coins is sent to an outside exchange. */
export const checkMethodGetNetworkTrading = (inputToken: MaybeToken, outputToken: MaybeToken) => ({
  validToken: !!inputToken && !!outputToken && inputToken.id !== outputToken.id,
  isERC20NetWork: false as boolean,
})
