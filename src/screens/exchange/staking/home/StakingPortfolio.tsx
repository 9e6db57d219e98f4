/*
 * Lists the user's stakes, one row for each coin group. A press on a row opens the detail screen
 * by `tokenId`, and a press on its rewards can open a sheet with them. The list, the fetching flag
 * and the outcome of the last load are read from the store separately.
 */
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import PullList from '../../components/PullList'
import { actionShowRewards } from '../../components/sheets'
import { coinsLoadSelector } from '../../state/staking/stakeSelectors'
import { STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import { PortfolioItem } from '../rows'
import { layout } from '../styles'
import { withStakingData, type StakingDataProps } from '../withStakingData'

/**
 * Keyed by the load state, so that a failed load is not mistaken for having no stakes.
 */
const EMPTY = { done: STAKING_MESSAGES.noStakes, failed: 'Your stakes could not be loaded. Pull down to try again.' }

const StakingPortfolio = ({ handleFetchCoins }: StakingDataProps) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const groups = useAppSelector(stakingSelector.stakingCoinsSelector)
  // While this is falsy, `load && EMPTY[load]` gives no message, so the screen claims nothing
  // about stakes that aren't known yet.
  const load = useAppSelector(coinsLoadSelector)
  const isFetching = useAppSelector(stakingSelector.isFetchingCoinsSelector)
  return (
    <PullList
      data={groups}
      style={layout.list}
      keyOf={({ tokenId }) => tokenId}
      renderRow={item => (
        <PortfolioItem
          item={item}
          onPressItem={() => navigate(routeNames.StakingDetail, { tokenId: item.tokenId })}
          onPressArrow={rewards => dispatch(actionShowRewards(rewards))}
        />
      )}
      refreshing={isFetching}
      onRefresh={handleFetchCoins}
      emptyMessage={load && EMPTY[load]}
    />
  )
}

export default withStakingData(StakingPortfolio)
