/*
 * Derives from the pools slice what screens show and look up. listPoolsSelector joins each stored
 * pool with its coins and its followed state into a view, and the selectors for lookup, verified
 * pools and pairs build on that result. If the views can't be built, those selectors therefore
 * find nothing either.
 */
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { getDecimalSeparator } from '@/utils/numbers/separators'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { poolViewOf, USD_DECIMALS, type PoolView } from '../../models/poolView'
import { poolsSelector } from './poolsSlice'

export { poolsSelector }

export const isFetchingSelector = (state: RootState) => poolsSelector(state).isFetching

export const listPoolsPureSelector = (state: RootState) => poolsSelector(state).listPools

export const followPoolIdsSelector = (state: RootState) => poolsSelector(state).followIds

/**
 * The separator is an input only so that the text is made again when the number format changes.
 */
export const tradingVolume24hSelector = createSelector(
  [(state: RootState) => poolsSelector(state).tradingVolume24h, getDecimalSeparator],
  volume => formatUtils.amountSuffix(volume, USD_DECIMALS),
)

export const listPoolsIDsSelector = createSelector([listPoolsPureSelector], pools => pools.map(({ poolId }) => poolId))

/** Empty when any pool can't be read. */
export const listPoolsSelector = createSelector(
  [listPoolsPureSelector, getPrivacyDataByTokenID, followPoolIdsSelector, getDecimalSeparator],
  (pools, coinOf, followIds): PoolView[] => {
    try {
      // A set keeps the check per pool quick, however many are followed.
      const followed = new Set(followIds)
      return pools.map(pool =>
        poolViewOf(pool, coinOf(pool.token1Id), coinOf(pool.token2Id), followed.has(pool.poolId)),
      )
    } catch {
      return []
    }
  },
)

/**
 * Gives a lookup function whose map is built once per list, not at each call. A missing or empty
 * id gives undefined.
 */
export const getDataByPoolIdSelector = createSelector([listPoolsSelector], pools => {
  const byId = new Map(pools.map(pool => [pool.poolId, pool]))
  return (poolId?: string | null): PoolView | undefined => (poolId ? byId.get(poolId) : undefined)
})

/**
 * The first pool in display order, so one with the highest yield; undefined while the list is
 * empty.
 */
export const defaultPoolSelector = (state: RootState): string | undefined => listPoolsSelector(state)[0]?.poolId

export const listPoolsVerifySelector = createSelector([listPoolsSelector], pools => pools.filter(pool => pool.isVerify))

/** The pool of the two coins in this order, else any pool that begins with the first. */
export const findPoolByPairSelector = createSelector(
  [listPoolsVerifySelector],
  pools =>
    ({ token1Id, token2Id }: { token1Id?: string; token2Id?: string }): PoolView | undefined => {
      const candidates = pools.filter(({ token1 }) => token1.tokenId === token1Id)
      // With aaa-ccc and aaa-usd listed, asking for aaa and usd gives aaa-usd, while asking for
      // aaa and bbb falls back to aaa-ccc.
      return candidates.find(({ token2 }) => token2.tokenId === token2Id) ?? candidates[0]
    },
)

/**
 * Coins shared by several pools appear once: aaa-usd and bbb-usd give aaa, usd, bbb.
 */
export const getAllTokenIDsInPoolsSelector = createSelector([listPoolsVerifySelector], pools => [
  ...new Set(pools.flatMap(({ token1Id, token2Id }) => [token1Id, token2Id])),
])
