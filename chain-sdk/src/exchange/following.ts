/*
 * Stores an account's followed pools and its default pool under keys made of the network and the
 * account's signing key, so that accounts sharing a storage stay apart. The followed pools are a
 * list that is edited from its present content; the default pool is a plain string.
 */
import { changeIds, readIds } from '../storage'
import { poolIdOf } from './checks'
import type { ExchangeContext } from './context'

// What the account keeps about pools.

export const keyOfFollowed = (context: ExchangeContext) => context.keyOf('followed-pools')

/** Marks that the default pools were followed once. */
export const keyOfFollowedDefaults = (context: ExchangeContext) => context.keyOf('followed-default-pools')

export const clearStorage = async (context: ExchangeContext, key: string): Promise<void> => {
  // The comparison keeps a caller from removing other entries of the shared storage.
  if (key === keyOfFollowed(context) || key === keyOfFollowedDefaults(context)) await context.storage.removeItem(key)
}

export const followedPools = async (context: ExchangeContext): Promise<string[]> =>
  readIds(context.storage, keyOfFollowed(context))

export const follow = async (context: ExchangeContext, poolId: string): Promise<void> =>
  changeIds(context.storage, keyOfFollowed(context), ids => [...ids, poolIdOf(poolId)])

/**
 * The id isn't checked: one that isn't in the list leaves it as it was.
 */
export const unfollow = async (context: ExchangeContext, poolId: string): Promise<void> =>
  changeIds(context.storage, keyOfFollowed(context), ids => ids.filter(id => id !== poolId))

/** The pool that opens first; "" before one was set. */
export const defaultPool = async (context: ExchangeContext): Promise<string> =>
  (await context.storage.getItem(context.keyOf('default-pool'))) ?? ''

export const setDefaultPool = async (context: ExchangeContext, poolId: string): Promise<void> => {
  await context.storage.setItem(context.keyOf('default-pool'), poolIdOf(poolId))
}
