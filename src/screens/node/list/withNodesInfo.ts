import { useEffect, useRef, useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { ExHandler } from '@/errors/ExHandler'
import { useFocus, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionGetNodesInfoFromApi, actionReloadNodes } from '../state/nodeListActions'
import { vNodeOptionsSelector } from '../state/nodeSelectors'
import { actionClearListNodes } from '../state/nodeSlice'
import { actionCheckWithdrawTxs } from '../state/nodeWithdrawals'
import type { NodeStateProps } from './withNodeState'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    /** Who has changed a node returns with the time as `refresh`; only a new one makes the screen reload. */
    Node: { refresh?: number }
  }
}

let handledRefresh: number | undefined

const useNodesInfo = (props: NodeStateProps) => {
  const { listDevice, isFetching, isRefreshing, isFetched, isFailed, setErrorStorage } = props
  const dispatch = useAppDispatch()
  const refresh = useParam('Node', 'refresh')
  const { hasVNode, vNodeNotHaveBLS } = useAppSelector(vNodeOptionsSelector)
  const isOutdated = useAppSelector(state => state.node.isOutdated)
  const [isReading, setReading] = useState(true)
  const lastReload = useRef<Promise<void>>(undefined)

  const reload = async () => {
    handledRefresh = refresh ?? Date.now()
    setReading(true)
    const reloading = (lastReload.current = dispatch(actionReloadNodes()))
    try {
      await reloading
    } catch (error) {
      setErrorStorage(error)
      new ExHandler(error).showErrorToast()
    }
    if (lastReload.current === reloading) setReading(false)
  }

  const reloadAtMount = useRef(reload)
  useEffect(() => {
    void reloadAtMount.current()
    // Pending withdrawals stay: until their block the service still counts those rewards, and they would be offered again.
    return () => void dispatch(actionClearListNodes())
  }, [dispatch])

  useFocus(mark => {
    if (mark && mark !== handledRefresh) void reload()
  }, refresh)

  // The service is asked by the nodes' keys, so the load waits until each node without one was asked for it.
  const hasKeys = !hasVNode || vNodeNotHaveBLS === 0
  const isIdle = !isReading && !isFetching && !isRefreshing
  const isDue = isIdle && listDevice.length > 0 && hasKeys && (isOutdated || (!isFetched && !isFailed))
  useEffect(() => {
    if (isDue) void dispatch(actionGetNodesInfoFromApi())
  }, [dispatch, isDue])

  const refreshData = () => {
    void dispatch(actionGetNodesInfoFromApi(true))
    void dispatch(actionCheckWithdrawTxs())
  }

  return { isReading, refreshData }
}

export type NodesInfoProps = ReturnType<typeof useNodesInfo>

/** Runs the list's loading cycle. `isReading`: the stored list is not there yet, which is not the same as empty. */
export const withNodesInfo = screenWrapper(useNodesInfo)
