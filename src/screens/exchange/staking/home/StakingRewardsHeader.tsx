/*
 * Draws the total of the staking rewards, in dollars with a second amount under it, beside an icon
 * that opens the histories. The outer component reads the figures and the loading state from the
 * store, and the inner one only lays them out. A spinner takes the place of both amounts during
 * loading.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import CalendarClockIcon from '@/components/icons/CalendarClockIcon'
import Row from '@/components/layout/Row'
import { routeNames } from '@/constants/routeNames'
import { fittingSize } from '@/theme/fittingSize'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { itemStyle } from '../../components/styles/stakingStyles'
import { coinsLoadSelector } from '../../state/staking/stakeSelectors'
import { stakingSelector } from '../../state/staking/stakingSelector'

interface TotalRewardsProps {
  title?: string
  amountStr: string
  subAmountStr: string
  loading: boolean
}

/**
 * The history icon is positioned absolutely, so the total is centred on the whole row and not on
 * the space the icon would leave.
 */
const styles = StyleSheet.create({
  row: { marginTop: 15, marginHorizontal: 24 },
  // As high with the spinner as with the amounts: the list below stays in place.
  total: { maxWidth: '80%', minHeight: 96, alignItems: 'center' },
  spinner: { marginTop: 15 },
  amount: { ...FONT.STYLE.medium, lineHeight: 52, textAlign: 'center' },
  history: { position: 'absolute', top: 0, right: 0 },
})

/**
 * The 48 are the row's two side margins of 24. In a window 360 wide the row has 312, so the amount
 * is fitted to about 250, in step with the `maxWidth` of 80%.
 */
const StakingTotalRewards = ({ title = 'Total rewards', amountStr, subAmountStr, loading }: TotalRewardsProps) => {
  // Four fifths of the row.
  const fontSize = fittingSize(0.8 * (useWindowDimensions().width - 48), amountStr.trim(), FONT.SIZE.superLarge)
  return (
    <View style={styles.total}>
      <Text style={itemStyle.subTitle}>{title}</Text>
      {loading ? (
        <ActivityIndicator style={styles.spinner} />
      ) : (
        <>
          <Text style={[styles.amount, { fontSize }]}>{amountStr}</Text>
          <Text style={itemStyle.subTitle}>{subAmountStr}</Text>
        </>
      )}
    </View>
  )
}

const StakingRewardsHeader = () => {
  const { navigate } = useNavigation()
  const { rewardUSDStr, rewardQIVStr } = useAppSelector(stakingSelector.stakingRewardSelector)
  // The fetching flag alone isn't enough: before the first load begins it is false too, and a
  // total would show that nobody has loaded. Joining both inside one selector means a redraw only
  // when the resulting boolean changes.
  const loading = useAppSelector(state => stakingSelector.isFetchingCoinsSelector(state) || !coinsLoadSelector(state))
  return (
    <Row center style={styles.row}>
      <StakingTotalRewards amountStr={rewardUSDStr} subAmountStr={rewardQIVStr} loading={loading} />
      <CalendarClockIcon btnStyle={styles.history} onPress={() => navigate(routeNames.StakingHistories)} />
    </Row>
  )
}

export default StakingRewardsHeader
