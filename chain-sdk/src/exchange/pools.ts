/*
 * Each function puts one question to the service and reshapes the reply, without keeping any state
 * here. Amounts come as digits; those meant for callers outside become numbers, while `poolFor`,
 * which serves other requests, hands on the pool as it came. Ids of single pools go through
 * `poolIdOf` before the call.
 */
import { poolIdOf } from './checks'
import { invalid, type ExchangeContext } from './context'
import type { PendingOrder, PriceHistoryRequest, PricePoint } from './orderTypes'
import type { PoolPair, TokenPair } from './types'
import type { WireBookEntry, WirePool } from './wireService'

// What anybody may know of the pools: no account is needed.

const poolPairOf = (pool: WirePool): PoolPair => ({
  ...pool,
  token1Value: Number(pool.token1Value),
  token2Value: Number(pool.token2Value),
  virtual1Value: Number(pool.virtual1Value),
  virtual2Value: Number(pool.virtual2Value),
})

export const allPools = async ({ service }: ExchangeContext): Promise<PoolPair[]> =>
  (await service.ask('pools')).map(poolPairOf)

/** In the order of the ids, each once. Unknown ids are left out. */
export const poolsOf = async ({ service }: ExchangeContext, poolIds: string[]): Promise<PoolPair[]> => {
  // ['b', 'a', 'b', ''] becomes ['b', 'a'].
  const ids = [...new Set(poolIds)].filter(Boolean)
  // Keyed by id, because the reply's order isn't relied on; the next line restores that of `ids`.
  const pools = new Map((await service.ask('pools', { poolIds: ids })).map(pool => [pool.poolId, poolPairOf(pool)]))
  return ids.flatMap(id => pools.get(id) ?? [])
}

/** The pool that a request names, which must trade the request's two coins. */
export const poolFor = async ({ service }: ExchangeContext, poolId: unknown, coins: string[]): Promise<WirePool> => {
  const pools = await service.ask('pools', { poolIds: [poolIdOf(poolId)] })
  // Searched by id rather than taken by position, so an empty or unrelated reply ends in the
  // refusal.
  const pool = pools.find(pool => pool.poolId === poolId) ?? invalid('The exchange has no such pool.')
  // The order of `coins` doesn't matter: for a pool of A and B, [B, A] passes and [A, C] fails.
  // Callers must pass just the two coins, as extra ones would go unnoticed.
  if (!coins.includes(pool.token1Id) || !coins.includes(pool.token2Id)) invalid('These are not the coins of the pool.')
  return pool
}

export const allPairs = async ({ service }: ExchangeContext): Promise<TokenPair[]> =>
  (await service.ask('pairs')).map(pair => ({
    ...pair,
    token1Amount: Number(pair.token1Amount),
    token2Amount: Number(pair.token2Amount),
  }))

const pendingOrderOf = (entry: WireBookEntry): PendingOrder => ({
  token1Amount: Number(entry.token1Amount),
  token2Amount: Number(entry.token2Amount),
  token1Remain: Number(entry.token1Remain),
})

/** Best price first. */
export const orderBook = async ({ service }: ExchangeContext, request: { poolid: string }) => {
  // Nothing is sorted here: the order within each side is the service's own.
  const { buy, sell } = await service.ask('order-book', { poolId: poolIdOf(request?.poolid) })
  return { buy: buy.map(pendingOrderOf), sell: sell.map(pendingOrderOf) }
}

/** Oldest first. */
export const priceHistory = async ({ service }: ExchangeContext, request: PriceHistoryRequest): Promise<PricePoint[]> =>
  service.ask('price-history', {
    poolId: poolIdOf(request?.poolid),
    period: request.period ?? '',
    intervals: request.intervals ?? '',
  })
