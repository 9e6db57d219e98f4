import { useLayoutEffect } from 'react'
import { StyleSheet } from 'react-native'
import { useMovingRows } from '@/components/common/movingRows'
import Notice from '@/components/common/Notice'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import FlatList from '@/components/core/FlatList'
import { useReturn } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { useOnAccountChange } from '../components/trade/useOnAccountChange'
import { orderLimitSelector, poolIdSelector } from '../state/order-limit/orderLimitSelectors'
import type { OrderListName } from '../state/order-limit/orderLimitState'
import { actionFetchOrdersHistory, actionUpdateOrders } from '../state/order-limit/orderListActions'
import type { LimitOrderDisplay } from '../state/order-limit/orderListSelectors'
import OrderLimitHistoryItem from './OrderLimitHistoryItem'

interface OrderLimitHistoryProps {
  history?: readonly LimitOrderDisplay[]
  isFetching?: boolean
  field?: OrderListName
}

const styles = StyleSheet.create({
  list: { minHeight: 120, paddingBottom: 40 },
  spinner: { marginTop: 16 },
})

/** Loads a list when it appears, for each other pool or account, and again at each return. */
const useHistoryOrders = (field?: OrderListName): string => {
  const dispatch = useAppDispatch()
  const poolId = useAppSelector(poolIdSelector)
  // Before the first paint: the list may still hold another account's orders.
  useLayoutEffect(() => void dispatch(actionFetchOrdersHistory(field)), [dispatch, field, poolId])
  useOnAccountChange(() => dispatch(actionFetchOrdersHistory(field)))
  useReturn(() => dispatch(actionUpdateOrders(field)))
  return poolId
}

const NO_ORDERS = { openOrders: 'You have no open orders.', ordersHistory: 'You have no orders in this pool yet.' }

/** A list that failed to load must not pass for one without orders. */
const NoOrders = ({ field }: { field: OrderListName }) => {
  const dispatch = useAppDispatch()
  const isFetched = useAppSelector(state => orderLimitSelector(state)[field].isFetched)
  if (isFetched) return <Notice text={NO_ORDERS[field]} />
  return (
    <Notice text="Your orders could not be loaded." onRetry={() => void dispatch(actionFetchOrdersHistory(field))} />
  )
}

const keyOf = ({ requestTx }: LimitOrderDisplay) => requestTx
const renderItem = ({ item }: { item: LimitOrderDisplay }) => <OrderLimitHistoryItem data={item} />

/** It scrolls with the form above it, and is refreshed with it. */
const OrderLimitHistory = ({ history, isFetching, field }: OrderLimitHistoryProps) => {
  useHistoryOrders(field)
  // An order that was canceled or claimed goes with its block.
  useMovingRows((history ?? []).map(keyOf), true)
  return (
    <FlatList
      data={history}
      keyExtractor={keyOf}
      renderItem={renderItem}
      scrollEnabled={false}
      contentContainerStyle={styles.list}
      ListEmptyComponent={field && !isFetching ? <NoOrders field={field} /> : null}
      ListHeaderComponent={isFetching && !history?.length ? <ActivityIndicator style={styles.spinner} /> : null}
    />
  )
}

export default OrderLimitHistory
