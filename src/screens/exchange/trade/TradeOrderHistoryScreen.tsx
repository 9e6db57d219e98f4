import Header from '@/components/header/Header'
import NothingToShow from '@/components/layout/NothingToShow'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useAppSelector } from '@/utils/store/state'
import SwapOrderHistory from '../components/swap/SwapOrderHistory'
import OrderLimitHistory from '../order-limit/OrderLimitHistory'
import { activeTradeTabSelector } from '../state/trade/tradeSelectors'
import { TAB_LIMIT_ID, TAB_SWAP_ID } from '../state/trade/tradeTabs'

/** The history that belongs to the Trade screen's active tab. */
const TradeOrderHistoryScreen = () => {
  const tab = useAppSelector(activeTradeTabSelector)
  if (tab !== TAB_SWAP_ID && tab !== TAB_LIMIT_ID) return <NothingToShow title="" />
  return (
    <>
      <Header title="" />
      {tab === TAB_SWAP_ID ? <SwapOrderHistory /> : <OrderLimitHistory />}
    </>
  )
}

export default withLayout_2(TradeOrderHistoryScreen)
