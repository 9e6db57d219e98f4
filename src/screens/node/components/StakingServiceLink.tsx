import { StyleSheet, View } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import BottomBar from '@/components/layout/BottomBar'
import { routeNames } from '@/constants/routeNames'
import { withPoolData, type PoolDataProps } from '@/screens/provide/components/withPoolData'
import { withAccount, type AccountProps } from '@/screens/wallet/components/withAccount'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'

const styles = StyleSheet.create({ loading: { paddingVertical: 10 } })

/** The bar at the foot of the node screens, for those who would rather not run a node. */
const StakingServiceLink = ({ loading, groupedCoins }: AccountProps & PoolDataProps) => {
  const { navigate } = useNavigation()
  const { background1 } = useColors()
  return loading ? (
    <View style={[styles.loading, { backgroundColor: background1 }]}>
      <ActivityIndicator />
    </View>
  ) : (
    <BottomBar
      text="Need help running your node? Use a staking service"
      onPress={() => navigate(routeNames.PoolV2ProvideSelectCoin, { coins: groupedCoins })}
    />
  )
}

export default withAccount(withPoolData<AccountProps>(StakingServiceLink))
