import type { StyleProp, ViewStyle } from 'react-native'
import View from '@/components/core/View'
import Tabs from '@/components/tabs/Tabs'
import OrderBook from '../components/order-book/OrderBook'
import { ROOT_TAB_SUB_INFO, TAB_ORDER_BOOK } from '../state/trade/tradeTabs'

/** Shares its group with the tabs under the order form, which so turn to the book too. */
const OrderBookTab = ({ containerStyle }: { containerStyle?: StyleProp<ViewStyle> }) => (
  <View style={containerStyle}>
    <Tabs rootTabID={ROOT_TAB_SUB_INFO} borderTop={false}>
      <View tabID={TAB_ORDER_BOOK} label="Order book">
        <OrderBook />
      </View>
      <View tabID="" label="" />
    </Tabs>
  </View>
)

export default OrderBookTab
