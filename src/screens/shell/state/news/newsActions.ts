import { UNREADABLE_ANSWER } from '@/errors/unreadableAnswer'
import type { Thunk } from '@/utils/store/state'
import { apiCheckUnreadNews, apiGetNews, apiReadNews, apiRemoveNews } from '../../api/newsApi'
import {
  actionCheckedUnreadNews,
  actionFetchedNews,
  actionFetchFailNews,
  actionFetchingNews,
  newsSelector,
} from './newsSlice'

/** Fetches the marker of unread news. Never rejects. */
export const actionCheckUnreadNews = (): Thunk<Promise<void>> => async dispatch => {
  try {
    dispatch(actionCheckedUnreadNews(await apiCheckUnreadNews()))
  } catch (error) {
    console.debug('UNREAD NEWS', error)
  }
}

/** Fetches the bulletin, unless that is under way. Rejects when it fails; the last one stays. */
export const actionFetchNews = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  if (newsSelector(getState()).isFetching) return
  try {
    dispatch(actionFetchingNews())
    const data = await apiGetNews()
    if (!Array.isArray(data)) throw new Error(UNREADABLE_ANSWER)
    await dispatch(actionCheckUnreadNews())
    dispatch(actionFetchedNews({ data }))
  } catch (error) {
    dispatch(actionFetchFailNews())
    throw new Error(error instanceof Error ? error.message : String(error), { cause: error })
  }
}

/** Marks an item read at the service. Never rejects. */
export const actionReadNews =
  (id: number): Thunk<Promise<void>> =>
  async () => {
    await apiReadNews({ id }).catch(() => undefined)
  }

/** Removes an item for this user, then fetches the bulletin anew, where it stands again if that failed. */
export const actionRemoveNews =
  (id: number): Thunk<Promise<void>> =>
  async dispatch => {
    await apiRemoveNews({ id }).catch(() => undefined)
    dispatch(actionFetchNews()).catch(() => undefined)
  }
