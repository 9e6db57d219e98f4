import TradeScreen from '@/screens/exchange/trade/TradeScreen'
import TradeTabFrame from '@/screens/shell/main-tab-bar/TradeTab'

/** The Trade tab with its screen, which the shell may not import. That reads the tab's parameters as its own. */
const TradeTab = () => <TradeTabFrame trade={<TradeScreen />} />

export default TradeTab
