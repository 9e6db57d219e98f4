import { ExHandler } from '@/errors/ExHandler'
import type { Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { actionSetFetching, actionSetPairs } from './pairsSlice'

/** A failure is shown, and the pairs at hand stay. */
export const actionFetchPairs = (): Thunk<Promise<void>> => async dispatch => {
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
