/*
 * Gives a screen the coin and the running locks out of the rows that came as route parameters,
 * without loading anything itself.
 */
import type { ComponentType } from 'react'
import { useParam } from '@/utils/navigation/useNavigation'
import type { PoolCoinConfig } from '../models/poolConfig'
import type { UserCoinPoolModel } from '../models/userCoinPool'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    PoolV2ProvideLockHistory: { coin: PoolCoinConfig; userData: UserCoinPoolModel[] }
  }
}

export interface LockHistoriesProps {
  coin?: PoolCoinConfig
  lockHistories: UserCoinPoolModel[]
}

/** Of every term of the coin, latest first. */
export const runningLocks = (rows: UserCoinPoolModel[], coin: Pick<PoolCoinConfig, 'id' | 'locked'>) =>
  rows
    .filter(
      ({ id, locked, active, balance }) => id === coin.id && locked === coin.locked && active === 1 && balance > 0,
    )
    .sort((a, b) => Number(a.lockDate < b.lockDate) - Number(a.lockDate > b.lockDate))

export const withLockHistories = (Screen: ComponentType<LockHistoriesProps>) =>
  function WithLockHistories() {
    const coin = useParam('PoolV2ProvideLockHistory', 'coin')
    // Either parameter can be missing at run time, whatever its declared type. The list is then
    // empty, where `filter` would have thrown.
    const userData = useParam('PoolV2ProvideLockHistory', 'userData')
    // `runningLocks` sorts the copy that `filter` makes, so the array in the route parameters
    // keeps its order.
    return <Screen coin={coin} lockHistories={coin && Array.isArray(userData) ? runningLocks(userData, coin) : []} />
  }
