/*
 * Holds the news bulletin and the marker of unread news, which are fetched separately and change
 * independently. `isFetching` doubles as a lock: `actionFetchNews` returns at once while it is
 * set, so a start must be followed by the fetched or the failed action, or no later fetch would
 * run.
 */
import { createSlice } from '@/utils/store/createSlice'
import type { RootState } from '@/utils/store/state'
import type { RawNewsCategory } from '../../models/newsTypes'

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

const slice = createSlice<NewsState>({ isFetching: false, isFetched: false, data: [], isReadAll: 0 })

export const actionFetchingNews = slice.action('[news] Fetching data news', state => ({ ...state, isFetching: true }))

export const actionFetchedNews = slice.action(
  '[news] Fetched data news',
  (state, { data }: { data: readonly RawNewsCategory[] }) => ({
    ...state,
    isFetching: false,
    isFetched: true,
    data: [...data],
  }),
)

/**
 * Leaves `data` alone, so the last bulletin can still be shown although `isFetched` is false.
 */
export const actionFetchFailNews = slice.action('[news] Fetch fail data news', state => ({
  ...state,
  isFetching: false,
  isFetched: false,
}))

export const actionCheckedUnreadNews = slice.action('[news] Check un read news', (state, isReadAll: unknown) => ({
  ...state,
  isReadAll,
}))

export const newsReducer = slice.reducer

export const newsSelector = (state: RootState) => state.news
