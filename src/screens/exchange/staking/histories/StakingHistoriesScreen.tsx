import { useCallback } from 'react'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import type { StakingHistoryItem } from '../../state/staking/historySelectors'
import { STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import PullList from '../PullList'
import StakingHistoryRow from './StakingHistoryRow'
import { withStakingHistories, type StakingHistoriesProps } from './withStakingHistories'

const StakingHistories = ({ onFetchHistories }: StakingHistoriesProps) => {
  const { navigate } = useNavigation()
  const histories = useAppSelector(stakingSelector.stakingHistoriesMapperSelector)
  const { isFetching } = useAppSelector(stakingSelector.stakingHistoriesStatus)
  const open = useCallback(
    (data: StakingHistoryItem) => navigate(routeNames.StakingHistoryDetail, { data }),
    [navigate],
  )
  return (
    <ScreenLayout header={STAKING_MESSAGES.histories} noPadding>
      <PullList
        data={histories}
        keyExtractor={({ id }) => id}
        renderItem={({ item, index }) => <StakingHistoryRow item={item} isFirst={index === 0} onPress={open} />}
        refreshing={isFetching}
        onRefresh={onFetchHistories}
        emptyMessage="There have no staking histories"
      />
    </ScreenLayout>
  )
}

export default withStakingHistories(StakingHistories)
