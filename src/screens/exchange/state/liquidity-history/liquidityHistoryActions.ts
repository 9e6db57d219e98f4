/*
 * Builds the load actions of the three liquidity histories from one factory, which fits a
 * history's slice actions and client request into the shared per-account load. That load decides
 * whether to start, whether the answer is still wanted and who ends the busy flag.
 */
import type { UnknownAction } from 'redux'
import type { ShadeDexV3 } from 'chain-sdk'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { loadForAccount } from '../accountLoad'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import {
  actionFetchingContribute,
  actionFetchingRemoveLP,
  actionFetchingWithdrawFeeLP,
  actionSetContribute,
  actionSetRemoveLP,
  actionSetWithdrawFeeLP,
  liquidityHistorySelector,
  type HistoryKind,
} from './liquidityHistorySlice'

const historyLoad =
  <Item>(
    kind: HistoryKind,
    fetching: typeof actionFetchingContribute,
    set: (payload: { histories: readonly Item[] }) => UnknownAction,
    ask: (client: ShadeDexV3) => Promise<Item[]>,
  ) =>
  (): Thunk<Promise<void>> =>
  (dispatch, getState) =>
    loadForAccount(getState, {
      select: state => liquidityHistorySelector(state)[kind],
      // The load object must reach the slice as it is, because the latest load is recognised by
      // identity and a copy would never match.
      begin: load => dispatch(fetching({ isFetching: true, load })),
      // A missing client throws here, inside the shared load's error handling. A null answer
      // becomes an empty list, which is kept like any other.
      ask: async () => (await ask(requireClient(await dispatch(actionGetShadeDexV3Inst())))) ?? [],
      // The shared load returns right after this step without calling giveUp, so the flag has to
      // be cleared here, once the list is in place.
      keep: histories => {
        dispatch(set({ histories }))
        dispatch(fetching({ isFetching: false }))
      },
      giveUp: () => dispatch(fetching({ isFetching: false })),
    })

export const actionGetContributeHistories = historyLoad(
  'contribute',
  actionFetchingContribute,
  actionSetContribute,
  client => client.getContributeHistories(),
)

export const actionGetRemoveLPHistories = historyLoad('removeLP', actionFetchingRemoveLP, actionSetRemoveLP, client =>
  client.getRemoveLPHistories(),
)

export const actionGetWithdrawLPHistories = historyLoad(
  'withdrawFeeLP',
  actionFetchingWithdrawFeeLP,
  actionSetWithdrawFeeLP,
  client => client.getWithdrawFeeLPHistories(),
)

/** Loads the three histories side by side, and their coins' names if missing. Each shows its own failure. */
export const actionGetHistories = (): Thunk<Promise<void>> => async dispatch => {
  // Not awaited, so slow coin names don't hold up the histories.
  inBackground(dispatch(loadMissingLists()))
  await Promise.all([
    dispatch(actionGetContributeHistories()),
    dispatch(actionGetRemoveLPHistories()),
    dispatch(actionGetWithdrawLPHistories()),
  ])
}
