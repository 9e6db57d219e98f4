/*
 * Holds the progress and the result of the check for a newer release. `actionFetch` reports here
 * before and after its request, and reads `isFetching` back to avoid starting a second one
 * meanwhile.
 */
import type { UnknownAction } from 'redux'
import type { PayloadAction, RootState } from '@/utils/store/state'
import type { AppVersion } from '../../models/AppVersion'

export interface HomeState {
  isFetching: boolean
  isFetched: boolean
  appVersion: AppVersion
}

/**
 * Adds `home` to the type of the whole state, so that selectors and thunks elsewhere can read it
 * with its type.
 */
declare module '@/utils/store/state' {
  interface RootState {
    home: HomeState
  }
}

const ACTION_FETCHING = '[home] Fetching data'
const ACTION_FETCHED = '[home] Fetched data'
const ACTION_FETCH_FAIL = '[home] Fetch fail data'

export const actionFetching = () => ({ type: ACTION_FETCHING })
export const actionFetched = (payload: { appVersion: AppVersion }) => ({ type: ACTION_FETCHED, payload })
export const actionFetchFail = () => ({ type: ACTION_FETCH_FAIL })

const initialState: HomeState = { isFetching: false, isFetched: false, appVersion: {} }

/** The check for a newer release in the store. */
export const homeReducer = (state: HomeState = initialState, action: UnknownAction): HomeState => {
  switch (action.type) {
    case ACTION_FETCHING:
      return { ...state, isFetching: true }
    // Also reached after a failed request, which `actionFetch` reports with `outdatedVersion`
    // false and no version. `isFetched` thus means that a check has ended.
    case ACTION_FETCHED: {
      const { appVersion } = (action as PayloadAction<{ appVersion: AppVersion }>).payload
      return { isFetching: false, isFetched: true, appVersion: { ...appVersion } }
    }
    case ACTION_FETCH_FAIL:
      return { ...state, isFetching: false, isFetched: false }
    default:
      return state
  }
}

export const homeSelector = (state: RootState) => state.home
export const homeAppVersionSelector = (state: RootState) => state.home.appVersion
