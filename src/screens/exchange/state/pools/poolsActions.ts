import type { PoolPair } from 'chain-sdk'
import { ExHandler } from '@/errors/ExHandler'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { watchDefaultAccount } from '@/screens/wallet/state/account/watchDefaultAccount'
import { getShadeDexV3Instance } from '@/services/wallet/shadeDexV3'
import { inBackground } from '@/utils/async/inBackground'
import { Decimal } from '@/utils/numbers/decimal'
import { keepUnchanged } from '@/utils/store/keepUnchanged'
import type { Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import {
  actionFetched,
  actionFetchedListPools,
  actionFetchedListPoolsFollowing,
  actionFetchedTradingVolume24h,
  actionFetchFail,
  actionFetching,
  poolsSelector,
} from './poolsSlice'

/** Each pool counts in whole dollars, rounded up. */
const totalVolume = (pools: PoolPair[]): number =>
  pools
    .reduce((sum, { volume }) => sum.plus(Math.ceil(volume || 0)), new Decimal(0))
    .shiftedBy(9)
    .toNumber()

/** A pool whose yield isn't known comes first. */
const rankOf = ({ apy }: PoolPair) => (Number.isFinite(apy) ? apy : Number.MAX_VALUE)

/** The verified pools, the highest yield first; among equals the followed ones lead. */
const inDisplayOrder = (pools: PoolPair[], followIds: readonly string[]): PoolPair[] => {
  const byId = new Map(pools.map(pool => [pool.poolId, pool]))
  return [...new Set([...followIds, ...byId.keys()])]
    .flatMap(id => byId.get(id) ?? [])
    .filter(pool => pool.isVerify)
    .sort((one, other) => rankOf(other) - rankOf(one))
}

/** Rejects when the list can't be had; the one at hand then stays. */
export const actionFetchListPools = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const { followIds } = poolsSelector(getState())
  dispatch(actionFetching())
  try {
    const pools = (await requireClient(await getShadeDexV3Instance()).getListPools('all')) ?? []
    const volume = totalVolume(pools)
    const { listPools } = poolsSelector(getState())
    const list = keepUnchanged(inDisplayOrder(pools, followIds), listPools, pool => pool?.poolId)
    dispatch(actionFetchedListPools([...list]))
    dispatch(actionFetchedTradingVolume24h(volume))
    dispatch(actionFetched())
  } catch (error) {
    dispatch(actionFetchFail())
    throw error
  }
}

export const actionFetchListFollowingPools = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const isStillDefault = watchDefaultAccount(getState)
  try {
    const followIds = await requireClient(await dispatch(actionGetShadeDexV3Inst())).getListFollowingPools()
    if (isStillDefault()) dispatch(actionFetchedListPoolsFollowing({ followIds }))
  } catch (error) {
    if (isStillDefault()) new ExHandler(error).showErrorToast()
  }
}

/** The followed pools, then the list, and the names of their coins if they are missing. A failure is shown. */
export const actionFetchPools = (): Thunk<Promise<void>> => async dispatch => {
  inBackground(dispatch(loadMissingLists()))
  try {
    await dispatch(actionFetchListFollowingPools())
    await dispatch(actionFetchListPools())
  } catch (error) {
    new ExHandler(error).showErrorToast()
  }
}

export const actionToggleFollowingPool =
  (poolId: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    // What the star showed at the tap.
    const isFollowed = poolsSelector(getState()).followIds.includes(poolId)
    try {
      const client = requireClient(await dispatch(actionGetShadeDexV3Inst()))
      await (isFollowed ? client.removeFollowingPool({ poolId }) : client.addFollowingPool({ poolId }))
      await dispatch(actionFetchListFollowingPools())
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }
