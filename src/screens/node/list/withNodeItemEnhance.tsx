/*
 * Wraps a list row so that it refreshes its own node through the store and receives that node's
 * loading flag. The wrapper is memoized and skips parent renders that bring equal props.
 */
import { memo, useEffect, useRef, type ComponentType } from 'react'
import type { Device } from '@/services/node/Device'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionUpdateShadeNodeItem, actionUpdateVNodeItem } from '../state/nodeRefresh'
import { checkLoadingNodeByProductId } from '../state/nodeSelectors'

/** Refreshes a row's node when the row appears and at every pull, and tells the row whether that is going on. */
export const withNodeItemEnhance = <Props extends { item: Device; loading: boolean }>(Row: ComponentType<Props>) =>
  memo(function NodeItemEnhance(props: Omit<Props, 'loading'>) {
    const { item } = props as Props
    const dispatch = useAppDispatch()
    const isRefreshing = useAppSelector(state => state.node.isRefreshing)
    const loading = useAppSelector(state => checkLoadingNodeByProductId(state)(item.ProductId))
    const isNew = useRef(true)

    useEffect(() => {
      // The first run passes even without a pull. Later ones need `isRefreshing`; otherwise its
      // fall back to false would refresh the node a second time.
      if (!isNew.current && !isRefreshing) return
      isNew.current = false
      void dispatch(item.IsVNode ? actionUpdateVNodeItem(item) : actionUpdateShadeNodeItem(item.ProductId))
    }, [dispatch, item, isRefreshing])

    return <Row {...(props as Props)} loading={loading} />
  })
