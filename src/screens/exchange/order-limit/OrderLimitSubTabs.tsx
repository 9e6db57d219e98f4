/*
 * Puts the order book, the open orders and the order history into tabs under the form. Both order
 * lists are drawn by the same component, each fed from its own selector. The chosen tab is kept
 * under ROOT_TAB_SUB_INFO, through which the form's page knows whether the book is showing.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import View from '@/components/core/View'
import Tabs from '@/components/tabs/Tabs'
import { useAppSelector } from '@/utils/store/state'
import OrderBook from '../components/order-book/OrderBook'
import { openOrdersSelector, orderHistorySelector } from '../state/order-limit/orderListSelectors'
import { ROOT_TAB_SUB_INFO, TAB_HISTORY_ID, TAB_OPEN_ORDER, TAB_ORDER_BOOK } from '../state/trade/tradeTabs'
import OrderLimitHistory from './OrderLimitHistory'

const styles = StyleSheet.create({ inset: { paddingHorizontal: 24 } })

/**
 * Reading the store here rather than in the tabs component means a change in one list doesn't
 * redraw the tab bar.
 */
const OpenOrders = () => <OrderLimitHistory {...useAppSelector(openOrdersSelector)} />
const OrderHistory = () => <OrderLimitHistory {...useAppSelector(orderHistorySelector)} />

/** What stands under the order form. A list loads when its tab is chosen. */
const OrderLimitSubTabs = () => (
  <Tabs rootTabID={ROOT_TAB_SUB_INFO} borderTop={false} styledTabs={styles.inset}>
    <View tabID={TAB_ORDER_BOOK} label="Order book">
      <View style={styles.inset}>
        <OrderBook />
      </View>
    </View>
    <View tabID={TAB_OPEN_ORDER} label="Open orders">
      <OpenOrders />
    </View>
    <View tabID={TAB_HISTORY_ID} label="History">
      <OrderHistory />
    </View>
  </Tabs>
)

export default memo(OrderLimitSubTabs)
