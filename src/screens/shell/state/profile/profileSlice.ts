import type { UnknownAction } from 'redux'
import { persistSlice } from '@/services/persistSlice'
import type { PayloadAction } from '@/utils/store/state'

/** The service's record of this phone's user. Only the id is relied on. */
export interface Profile {
  id?: number | string
  [field: string]: unknown
}

export interface ProfileState {
  isFetching: boolean
  isFetched: boolean
  data: Profile
}

declare module '@/utils/store/state' {
  interface RootState {
    profile: ProfileState
  }
}

const ACTION_FETCHING = '[profile] Fetching data'
const ACTION_FETCHED = '[profile] Fetched data'
const ACTION_FETCH_FAIL = '[profile] Fetch fail data'

export const actionFetching = () => ({ type: ACTION_FETCHING })
export const actionFetched = (payload: Profile) => ({ type: ACTION_FETCHED, payload })
export const actionFetchFail = () => ({ type: ACTION_FETCH_FAIL })

const initialState: ProfileState = { isFetching: true, isFetched: false, data: {} }

const reducer = (state: ProfileState = initialState, action: UnknownAction): ProfileState => {
  switch (action.type) {
    case ACTION_FETCHING:
      return { ...state, isFetching: true }
    case ACTION_FETCHED:
      return {
        isFetching: false,
        isFetched: true,
        data: (action as PayloadAction<Profile>).payload,
      }
    case ACTION_FETCH_FAIL:
      return { ...state, isFetching: false, isFetched: false }
    default:
      return state
  }
}

/** Kept whole, so that the user is known before the service answers, or when it doesn't. */
export const profileReducer = persistSlice('profile', 'all', reducer)
