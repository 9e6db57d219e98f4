import type { UnknownAction } from 'redux'
import type { PayloadAction, RootState } from '@/utils/store/state'

/** A category as the service sends it; all its other fields are read after `camelCaseKeys`. */
export interface RawNewsCategory {
  ID: number
  Type: number
  [field: string]: unknown
}

export interface NewsState {
  isFetching: boolean
  isFetched: boolean
  data: RawNewsCategory[]
  /** The service's marker of unread news. */
  isReadAll: unknown
}

declare module '@/utils/store/state' {
  interface RootState {
    news: NewsState
  }
}

const ACTION_FETCHING = '[news] Fetching data news'
const ACTION_FETCHED = '[news] Fetched data news'
const ACTION_FETCH_FAIL = '[news] Fetch fail data news'
const ACTION_CHECK_UNREAD = '[news] Check un read news'

export const actionFetchingNews = () => ({ type: ACTION_FETCHING })
export const actionFetchedNews = (payload: { data: RawNewsCategory[] }) => ({ type: ACTION_FETCHED, payload })
export const actionFetchFailNews = () => ({ type: ACTION_FETCH_FAIL })
export const actionCheckedUnreadNews = (payload: unknown) => ({ type: ACTION_CHECK_UNREAD, payload })

const initialState: NewsState = { isFetching: false, isFetched: false, data: [], isReadAll: 0 }

export const newsReducer = (state: NewsState = initialState, action: UnknownAction): NewsState => {
  const { payload } = action as PayloadAction
  switch (action.type) {
    case ACTION_FETCHING:
      return { ...state, isFetching: true }
    case ACTION_FETCHED:
      return { ...state, isFetching: false, isFetched: true, data: [...(payload as { data: RawNewsCategory[] }).data] }
    case ACTION_FETCH_FAIL:
      return { ...state, isFetching: false, isFetched: false }
    case ACTION_CHECK_UNREAD:
      return { ...state, isReadAll: payload }
    default:
      return state
  }
}

export const newsSelector = (state: RootState) => state.news
