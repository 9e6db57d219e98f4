import { useAppSelector } from '@/utils/store/state'
import { stakingSelector } from '../../state/staking/stakingSelector'
import PullList from '../PullList'
import { PoolItem } from '../rows'
import { useOpenStakeForm } from '../useOpenStakeForm'
import { withStakingData, type StakingDataProps } from '../withStakingData'

const StakingPoolList = ({ handleFetchStakingPools }: StakingDataProps) => {
  const pools = useAppSelector(stakingSelector.stakingPoolSelector)
  const isFetching = useAppSelector(stakingSelector.isFetchingPoolSelector)
  const openStakeForm = useOpenStakeForm()
  return (
    <PullList
      data={pools}
      keyExtractor={({ id }) => id}
      renderItem={({ item, index }) => (
        <PoolItem item={item} isLast={index === pools.length - 1} onPress={openStakeForm} />
      )}
      refreshing={isFetching}
      onRefresh={handleFetchStakingPools}
    />
  )
}

export default withStakingData(StakingPoolList)
