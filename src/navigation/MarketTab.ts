import MarketScreen from '@/screens/coins/market/MarketScreen'
import { withPushNotifications } from '@/screens/shell/notifications/withPushNotifications'

/** The first tab lives as long as the tab bar, so it is the one that receives push messages. */
export default withPushNotifications(MarketScreen)
