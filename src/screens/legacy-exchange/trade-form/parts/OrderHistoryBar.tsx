/*
 * Draws the bar below the trade form whose button opens the order history. It takes no props; the
 * form decides whether it is shown.
 */
import { View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ArrowRightGreyIcon from '@/components/icons/ArrowRightGreyIcon'
import { routeNames } from '@/constants/routeNames'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { tradeStyles as styles } from '../tradeStyles'

const OrderHistoryBar = () => {
  const { navigate } = useNavigation()
  // The background comes from a hook, so it is joined to the static style at each draw.
  const { background1 } = useColors()
  return (
    <View style={[styles.bottomBar, { backgroundColor: background1 }]}>
      <TouchableOpacity style={styles.bottomFloatBtn} onPress={() => navigate(routeNames.TradeHistory)}>
        <Text style={styles.bottomText}>Order history</Text>
        <ArrowRightGreyIcon />
      </TouchableOpacity>
    </View>
  )
}

export default OrderHistoryBar
