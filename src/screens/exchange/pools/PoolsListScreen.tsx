import { withLayout_2 } from '@/components/layout/withLayout'
import { useParam } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import type { OnPressPool } from '../components/pools/PoolItem'
import PoolsList from '../components/pools/PoolsList'
import { listPoolsSelector } from '../state/pools/poolsSelectors'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    PoolsList: { params?: { onPressPool?: OnPressPool } }
  }
}

/** All pools, for whoever opened the route to pick one of. */
const PoolsListScreen = () => {
  const onPressPool = useParam('PoolsList', 'params')?.onPressPool
  const listPools = useAppSelector(listPoolsSelector)
  return <PoolsList listPools={listPools} onPressPool={typeof onPressPool === 'function' ? onPressPool : undefined} />
}

export default withLayout_2(PoolsListScreen)
