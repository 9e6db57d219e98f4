/*
 * Lists what the given tickets hold in the pools: their units beside the pool's total, and their
 * fees. Entries follow the pools in the order of opening, and within a pool the tickets as given.
 */
import type { WireShare } from 'chain-sdk/protocol'
import { feesOf } from '../engine/liquidity'
import { digitsByToken } from '../requests/reading'
import type { ExchangeState } from '../state'

export const wireShares = (state: ExchangeState, tickets: string[]): WireShare[] =>
  [...state.pools.values()].flatMap(pool =>
    tickets.flatMap(nftId => {
      const units = pool.shares.get(nftId)?.units
      const fees = feesOf(pool, nftId)
      // A ticket with neither units nor fees gives no entry for this pool.
      if (!units && !fees.size) return []
      return {
        poolId: pool.id,
        tokenId1: pool.tokens[0],
        tokenId2: pool.tokens[1],
        nftId,
        share: String(units),
        totalShare: String(pool.units),
        rewards: digitsByToken(fees),
      }
    }),
  )
