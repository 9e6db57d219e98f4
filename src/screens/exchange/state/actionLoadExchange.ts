import type { Thunk } from '@/utils/store/state'
import { actionFetchListPools } from './pools/poolsActions'
import { actionFetchPairs } from './swap/pairActions'

/** What the start loads in the background, so that the Trade tab finds it there. Rejects when the pools fail. */
export const actionLoadExchange = (): Thunk<Promise<unknown>> => dispatch =>
  Promise.all([dispatch(actionFetchListPools()), dispatch(actionFetchPairs(true))])
