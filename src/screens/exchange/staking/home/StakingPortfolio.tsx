import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionShowRewards } from '../../components/sheets'
import { STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import PullList from '../PullList'
import { PortfolioItem } from '../rows'
import { withStakingData, type StakingDataProps } from '../withStakingData'

const StakingPortfolio = ({ handleFetchCoins }: StakingDataProps) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const groups = useAppSelector(stakingSelector.stakingCoinsSelector)
  const isFetching = useAppSelector(stakingSelector.isFetchingCoinsSelector)
  return (
    <PullList
      data={groups}
      keyExtractor={({ tokenId }) => tokenId}
      renderItem={({ item }) => (
        <PortfolioItem
          item={item}
          onPressItem={() => navigate(routeNames.StakingDetail, { tokenId: item.tokenId })}
          onPressArrow={rewards => dispatch(actionShowRewards(rewards))}
        />
      )}
      refreshing={isFetching}
      onRefresh={handleFetchCoins}
      emptyMessage={STAKING_MESSAGES.noStakes}
    />
  )
}

export default withStakingData(StakingPortfolio)
