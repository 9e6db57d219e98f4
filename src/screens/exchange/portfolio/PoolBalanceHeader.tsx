import TouchableOpacity from '@/components/core/TouchableOpacity'
import PlusCircleIcon from '@/components/icons/PlusCircleIcon'
import { routeNames } from '@/constants/routeNames'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import HomeTabHeader from '../components/HomeTabHeader'
import { isFetchingSelector, totalShareUSDSelector } from '../state/portfolio/portfolioSelectors'

/** What all shares are worth, and the way to a new pool. */
const PoolBalanceHeader = () => {
  const { navigate } = useNavigation()
  return (
    <HomeTabHeader
      title="Pool Balance"
      desc={useAppSelector(totalShareUSDSelector)}
      loading={useAppSelector(isFetchingSelector)}
      rightIcon={
        <TouchableOpacity
          accessibilityLabel="Create a pool"
          hitSlop={12}
          onPress={() => navigate(routeNames.CreatePool)}
        >
          <PlusCircleIcon stroke={useColors().text1} />
        </TouchableOpacity>
      }
    />
  )
}

export default PoolBalanceHeader
