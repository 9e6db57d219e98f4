import type { Thunk } from '@/utils/store/state'
import { camelCaseKeys } from '@/utils/text/camelCaseKeys'
import { apiGetProfile } from '../../api/profileApi'
import { actionFetched, actionFetchFail, actionFetching, type Profile } from './profileSlice'

/** Part of the app's start. Never rejects; a failure keeps the profile of an earlier run. */
export const actionFetch = (): Thunk<Promise<void>> => async dispatch => {
  dispatch(actionFetching())
  try {
    dispatch(actionFetched(camelCaseKeys<Profile>((await apiGetProfile()) ?? {})))
  } catch {
    dispatch(actionFetchFail())
  }
}
