/*
 * Shows the history of swaps or of limit orders, chosen by the tab that the store holds as the
 * active one. The screen takes no parameters, so that tab alone decides.
 */
import { StyleSheet } from 'react-native'
import View from '@/components/core/View'
import Header from '@/components/header/Header'
import NothingToShow from '@/components/layout/NothingToShow'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useAppSelector } from '@/utils/store/state'
import SwapOrderHistory from '../components/swap/SwapOrderHistory'
import OrderLimitHistory from '../order-limit/OrderLimitHistory'
import { activeTradeTabSelector } from '../state/trade/tradeSelectors'
import { TAB_LIMIT_ID, TAB_SWAP_ID } from '../state/trade/tradeTabs'

const TITLE = 'Order history'

const styles = StyleSheet.create({ sheet: { paddingTop: 12 } })

/** The history that belongs to the Trade screen's active tab. */
const TradeOrderHistoryScreen = () => {
  const tab = useAppSelector(activeTradeTabSelector)
  // Without a known tab, as when a push opens this screen before any Trade screen, neither history
  // fits. NothingToShow gets the title because the Header below isn't rendered then.
  if (tab !== TAB_SWAP_ID && tab !== TAB_LIMIT_ID) return <NothingToShow title={TITLE} />
  return (
    <>
      <Header title={TITLE} />
      <View fullFlex borderTop style={styles.sheet}>
        {tab === TAB_SWAP_ID ? <SwapOrderHistory /> : <OrderLimitHistory />}
      </View>
    </>
  )
}

export default withLayout_2(TradeOrderHistoryScreen)
