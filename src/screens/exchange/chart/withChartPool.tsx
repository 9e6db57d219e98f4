/*
 * Wraps a chart screen so that a pool named in the route becomes the chart's selected pool and its
 * data is fetched, while the screen's own props pass through untouched.
 */
import { useLayoutEffect, type ComponentType } from 'react'
import { useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { actionFetch, actionFollowOrderPool } from '../state/chart/chartActions'
import { actionSetSelectedPool } from '../state/chart/chartSlice'

/** Shows the pool that the route names; without one the chart stays on the order form's. */
export const withChartPool = <Props extends object>(Screen: ComponentType<Props>) => {
  const WithChartPool = (props: Props) => {
    const dispatch = useAppDispatch()
    const poolId = useParam('Chart', 'poolId')
    // A layout effect runs before the paint, so the first frame isn't left showing the former
    // pool.
    useLayoutEffect(() => {
      if (!poolId) return
      dispatch(actionSetSelectedPool(poolId))
      void dispatch(actionFetch())
      // Runs on unmount and before the effect repeats for another `poolId`.
      return () => dispatch(actionFollowOrderPool())
    }, [dispatch, poolId])
    return <Screen {...props} />
  }
  return WithChartPool
}
