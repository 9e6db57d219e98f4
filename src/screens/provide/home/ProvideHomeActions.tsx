/*
 * Renders the two buttons above the coin list and lets one flag, `withdrawable`, decide what both
 * mean. With something in the pool they offer to provide more or to withdraw; with nothing there,
 * the second button leads to the trade screen instead. The first button opens the coin choice for
 * a provision either way.
 */
import { View } from 'react-native'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import BtnSecondary from '@/components/buttons/BtnSecondary'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import type { PoolDataProps } from '../components/withPoolData'
import { provideHomeStyles as styles } from './provideHomeStyles'

type ActionsProps = Pick<
  PoolDataProps,
  'withdrawable' | 'groupedCoins' | 'userData' | 'totalRewardsNonLock' | 'displayFullTotalRewardsNonLock'
>

const ProvideHomeActions = ({
  withdrawable,
  groupedCoins,
  userData = [],
  totalRewardsNonLock,
  displayFullTotalRewardsNonLock,
}: ActionsProps) => {
  const { navigate } = useNavigation()
  // The totals travel as params next to the rows, so the next screen receives the figures that
  // were on show at the tap. `userData` falls back to an empty list, so the route gets an array
  // even when the prop is undefined.
  const withdraw = () =>
    navigate(routeNames.PoolV2WithdrawSelectCoin, {
      data: userData,
      totalRewardsNonLock,
      displayFullTotalRewardsNonLock,
    })
  return (
    <View style={styles.actions}>
      <BtnSecondary
        title={withdrawable ? 'Provide more' : 'Provide now'}
        wrapperStyle={styles.actionButton}
        onPress={() => navigate(routeNames.PoolV2ProvideSelectCoin, { coins: groupedCoins })}
      />
      <BtnPrimary
        title={withdrawable ? 'Withdraw' : 'Buy crypto'}
        wrapperStyle={styles.actionButton}
        onPress={withdrawable ? withdraw : () => navigate(routeNames.Trade)}
      />
    </View>
  )
}

export default ProvideHomeActions
