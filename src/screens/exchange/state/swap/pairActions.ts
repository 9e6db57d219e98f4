/*
 * Loads which tokens can be swapped, merges the ids of both platforms into one list, and stores it
 * for the swap form. A list already in the state is reused unless a refresh is asked for.
 * Overlapping loads are told apart by a counter, and only the latest may write to the state or
 * show an error.
 */
import { ExHandler } from '@/errors/ExHandler'
import { getShadeDexV3Instance } from '@/services/wallet/shadeDexV3'
import type { Thunk } from '@/utils/store/state'
import { requireClient } from '../client'
import { listedPlatformsSelector, swapSelector } from './swapSelectors'
import { actionFetchedPairs } from './swapSlice'
import type { PlatformKey, SwapState } from './swapTypes'

type Tradable = Pick<SwapState, 'pairs' | 'pancakeTokens'>

const loadTradable = async (listed: Record<PlatformKey, boolean>): Promise<Tradable> => {
  const client = requireClient(await getShadeDexV3Instance())
  const [pairs, pancakeTokens] = await Promise.all([
    listed.quorlan ? client.getListPair() : [],
    listed.pancake ? client.getPancakeTokens() : [],
  ])
  // A token is often in several pairs: A-B and B-C give A, B, B, C, and the Set leaves A, B, C in
  // order of first appearance.
  const ids = [...pairs.flatMap(pair => [pair.tokenId1, pair.tokenId2]), ...pancakeTokens.map(token => token.tokenID)]
  return { pairs: [...new Set(ids)], pancakeTokens }
}

let newestLoad = 0

/** Gives the ids of the tokens that can be swapped; none when they can't be loaded. */
export const actionFetchPairs =
  (refresh = false): Thunk<Promise<string[]>> =>
  async (dispatch, getState) => {
    const { pairs, isPrivacyApp } = swapSelector(getState())
    if (!refresh && pairs.length) return pairs
    const load = ++newestLoad
    // The private web app has a list of its own.
    const isWanted = () => load === newestLoad && swapSelector(getState()).isPrivacyApp === isPrivacyApp
    let tradable: Tradable = { pairs: [], pancakeTokens: [] }
    try {
      tradable = await loadTradable(listedPlatformsSelector(getState()))
    } catch (error) {
      if (isWanted()) new ExHandler(error).showErrorToast()
    }
    if (isWanted()) dispatch(actionFetchedPairs(tradable))
    // An overtaken load still gives its own ids to its caller, though they were not stored.
    return tradable.pairs
  }
