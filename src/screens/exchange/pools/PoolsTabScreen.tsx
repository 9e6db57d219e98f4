import { useCallback } from 'react'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import PoolsList from '../components/pools/PoolsList'
import { actionSetContributeID } from '../state/liquidity/liquiditySlice'
import { listPoolsSelector } from '../state/pools/poolsSelectors'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    PoolsTab: { onPressPool?: (poolId: string) => void }
  }
}

/** Picks a pool: for the opener, if that asks for one, else to contribute to it. */
const PoolsTabScreen = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const onPressPool = useParam('PoolsTab', 'onPressPool')
  const pick = useCallback(
    (poolId: string) => {
      if (typeof onPressPool === 'function') return onPressPool(poolId)
      dispatch(actionSetContributeID({ poolId, nftId: '' }))
      navigate('ContributePool')
    },
    [onPressPool, dispatch, navigate],
  )
  return <PoolsList listPools={useAppSelector(listPoolsSelector)} onPressPool={pick} />
}

export default withLayout_2(PoolsTabScreen)
