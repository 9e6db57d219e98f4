import { useState } from 'react'
import RefreshControl from '@/components/core/RefreshControl'
import { useAppDispatch } from '@/utils/store/state'
import { getShadeTokenList } from '../state/tokenActions'

/** The `refreshControl` of a list whose pull loads all coins again. */
export const useCoinListPull = () => {
  const dispatch = useAppDispatch()
  const [isRefreshing, setRefreshing] = useState(false)

  const refresh = async () => {
    setRefreshing(true)
    await dispatch(getShadeTokenList()).catch(() => undefined)
    setRefreshing(false)
  }
  return <RefreshControl refreshing={isRefreshing} onRefresh={() => void refresh()} />
}
