import type { Thunk } from '@/utils/store/state'
import { actionFetchPools } from '../pools/poolsActions'
import { actionFetch } from '../portfolio/portfolioActions'
import { actionFetched, actionFetching, homeShadeDexV3Selector } from './homeSlice'

/** Loads the pools and the portfolio side by side, unless that is under way. Each shows its own failure. */
export const actionRefresh = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  try {
    if (homeShadeDexV3Selector(getState()).isFetching) return
    dispatch(actionFetching())
    await Promise.all([dispatch(actionFetchPools()), dispatch(actionFetch())])
  } finally {
    dispatch(actionFetched())
  }
}
