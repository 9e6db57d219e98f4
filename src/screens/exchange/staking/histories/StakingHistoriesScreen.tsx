/*
 * Shows the staking histories from the store in a list, where a pressed row opens its detail
 * screen. The wrapper applied at the bottom starts the loading and hands in the fetch callback,
 * which pulling the list down runs again.
 */
import { useCallback } from 'react'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import PullList from '../../components/PullList'
import { stakingHistoriesSelector, type StakingHistoryItem } from '../../state/staking/historySelectors'
import { STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import { layout } from '../styles'
import StakingHistoryRow from './StakingHistoryRow'
import { withStakingHistories, type StakingHistoriesProps } from './withStakingHistories'

const StakingHistories = ({ onFetchHistories }: StakingHistoriesProps) => {
  const { navigate } = useNavigation()
  const histories = useAppSelector(stakingSelector.stakingHistoriesMapperSelector)
  // An empty mapped list alone doesn't tell whether anything was loaded. While this source is
  // falsy, the message invites a pull instead of saying that there are no histories.
  const isLoaded = !!useAppSelector(stakingHistoriesSelector)
  const { isFetching } = useAppSelector(stakingSelector.stakingHistoriesStatus)
  // Kept the same between renders because the row is memoized: a new function each time would
  // redraw every row.
  const open = useCallback(
    (data: StakingHistoryItem) => navigate(routeNames.StakingHistoryDetail, { data }),
    [navigate],
  )
  return (
    <ScreenLayout header={STAKING_MESSAGES.histories} noPadding>
      <PullList
        data={histories}
        style={layout.list}
        keyOf={({ id }) => id}
        renderRow={item => <StakingHistoryRow item={item} isFirst={item === histories[0]} onPress={open} />}
        refreshing={isFetching}
        onRefresh={onFetchHistories}
        emptyMessage={isLoaded ? 'There have no staking histories' : 'Pull down to load your history.'}
      />
    </ScreenLayout>
  )
}

export default withStakingHistories(StakingHistories)
