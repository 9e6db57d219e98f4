import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { loadForAccount } from '../accountLoad'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import {
  actionFetched,
  actionFetchFail,
  actionFetching,
  actionSetShareDetail,
  portfolioSelector,
} from './portfolioSlice'

/**
 * Loads the account's shares, its tickets and the shares' pools, and the names of their coins if they are missing. A
 * failure is shown, and the shares at hand stay.
 */
export const actionFetch = (): Thunk<Promise<void>> => (dispatch, getState) => {
  inBackground(dispatch(loadMissingLists()))
  return loadForAccount(getState, {
    select: portfolioSelector,
    begin: load => dispatch(actionFetching(load)),
    ask: async isWanted => {
      const client = requireClient(await dispatch(actionGetShadeDexV3Inst()))
      const shares = (await client.getListShare()) ?? []
      if (!isWanted()) return undefined
      await dispatch(actionSetNFTTokenData())
      const pools = shares.length ? await client.getListPoolsDetail(shares.map(({ poolId }) => poolId)) : []
      return { shares, pools: pools ?? [] }
    },
    keep: ({ shares, pools }) => {
      dispatch(actionSetShareDetail(pools))
      dispatch(actionFetched(shares))
    },
    giveUp: () => dispatch(actionFetchFail()),
  })
}
