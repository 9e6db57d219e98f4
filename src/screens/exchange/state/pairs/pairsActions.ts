import { ExHandler } from '@/errors/ExHandler'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { actionSetFetching, actionSetPairs } from './pairsSlice'

/** Loads the pairs, and their coins' names if missing. A failure is shown, and the pairs at hand stay. */
export const actionFetchPairs = (): Thunk<Promise<void>> => async dispatch => {
  inBackground(dispatch(loadMissingLists()))
  dispatch(actionSetFetching({ isFetching: true }))
  try {
    const pairs = await requireClient(await dispatch(actionGetShadeDexV3Inst())).getListPair()
    dispatch(actionSetPairs({ pairs: pairs ?? [] }))
  } catch (error) {
    new ExHandler(error).showErrorToast()
  } finally {
    dispatch(actionSetFetching({ isFetching: false }))
  }
}
