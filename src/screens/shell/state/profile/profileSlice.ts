import type { UnknownAction } from 'redux'
import { createSelector } from 'reselect'
import { apiServiceClient } from '@/services/apiServiceClient'
import { persistSlice } from '@/services/persistSlice'
import type { PayloadAction, RootState, Thunk } from '@/utils/store/state'
import { camelCaseKeys } from '@/utils/text/camelCaseKeys'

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
/** Takes the record as the service sends it. */
export const actionFetched = (payload: unknown) => ({ type: ACTION_FETCHED, payload })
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
        data: camelCaseKeys<Profile>((action as PayloadAction).payload ?? {}),
      }
    case ACTION_FETCH_FAIL:
      return { ...state, isFetching: false, isFetched: false }
    default:
      return state
  }
}

/** Kept whole, so that the user is known before the service answers, or when it doesn't. */
export const profileReducer = persistSlice('profile', 'all', reducer)

export const apiGetProfile = () => apiServiceClient.get('auth/profile')

/** Part of the app's start. Never rejects; a failure keeps the profile of an earlier run. */
export const actionFetch = (): Thunk<Promise<void>> => async dispatch => {
  dispatch(actionFetching())
  try {
    dispatch(actionFetched(await apiGetProfile()))
  } catch {
    dispatch(actionFetchFail())
  }
}

export const profileSelector = createSelector([(state: RootState) => state.profile], profile => ({
  ...profile,
  data: camelCaseKeys<Profile>(profile.data ?? {}),
}))

/** The id of the user at the maker's services; nothing before the first profile. */
export const userIdSelector = (state: RootState) => profileSelector(state).data.id
