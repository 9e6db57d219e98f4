import { useState } from 'react'
import RefreshControl from '@/components/core/RefreshControl'
import { actionReloadFollowingToken } from '@/screens/wallet/state/account/followedCoins'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, type Thunk } from '@/utils/store/state'
import { loadMissingBalances } from '../state/loadBalance'
import { getInternalTokenList, getShadeTokenList } from '../state/tokenActions'

/** Waits for the coin service alone: each of the others may be silent. */
const reloadCoins = (): Thunk<Promise<unknown>> => (dispatch, getState) => {
  if (!getState().token.isListed) inBackground(dispatch(actionReloadFollowingToken()))
  else dispatch(loadMissingBalances())
  inBackground(dispatch(getInternalTokenList()))
  return dispatch(getShadeTokenList()).catch(() => undefined)
}

/** The `refreshControl` of a list whose pull loads all coins again, and what else a failed start has left out. */
export const useCoinListPull = () => {
  const dispatch = useAppDispatch()
  const [isRefreshing, setRefreshing] = useState(false)

  const refresh = async () => {
    setRefreshing(true)
    await dispatch(reloadCoins())
    setRefreshing(false)
  }
  return <RefreshControl refreshing={isRefreshing} onRefresh={() => void refresh()} />
}
