import { StyleSheet, View } from 'react-native'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import PoolReward from '../components/pools/PoolReward'
import { homeStyles } from '../home/homeStyles'
import PoolBalanceHeader from './PoolBalanceHeader'
import { PortfolioList, PortfolioReward } from './shareLists'

// The Wallet tab's second and third page: a script of their own, fetched when one of them is first shown.

const styles = StyleSheet.create({ join: { marginHorizontal: 24, marginTop: 24 } })

export const PoolsPage = () => {
  const { navigate } = useNavigation()
  return (
    <>
      <View style={homeStyles.headerRow}>
        <PoolBalanceHeader />
      </View>
      <BtnPrimary title="Join a Pool" wrapperStyle={styles.join} onPress={() => navigate(routeNames.PoolsTab)} />
      <PortfolioList />
    </>
  )
}

export const RewardsPage = () => (
  <>
    <View style={homeStyles.headerRow}>
      <PoolReward />
    </View>
    <PortfolioReward />
  </>
)
