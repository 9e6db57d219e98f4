/*
 * Puts the user's total rewards into a tab header, with an icon that opens the liquidity history.
 * It only reads the store and fetches nothing itself, so the screen around it has to load the
 * data. The icon is small, so its touch area reaches 12 points beyond it on each side.
 */
import TouchableOpacity from '@/components/core/TouchableOpacity'
import PaperIcon from '@/components/icons/PaperIcon'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { isFetchingSelector } from '../../state/pools/poolsSelectors'
import { totalShareSelector } from '../../state/portfolio/portfolioSelectors'
import HomeTabHeader from '../HomeTabHeader'

/** What the user's shares have earned. Its screen loads pools and shares together, so the pools' flag serves. */
const PoolReward = () => {
  const { navigate } = useNavigation()
  return (
    <HomeTabHeader
      title="Total rewards"
      desc={useAppSelector(totalShareSelector)}
      loading={useAppSelector(isFetchingSelector)}
      rightIcon={
        <TouchableOpacity accessibilityLabel="History" hitSlop={12} onPress={() => navigate('LiquidityHistories')}>
          <PaperIcon />
        </TouchableOpacity>
      }
    />
  )
}

export default PoolReward
