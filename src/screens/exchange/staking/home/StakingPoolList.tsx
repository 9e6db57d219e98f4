/*
 * Lists the staking pools from the store and opens the stake form for the one that is pressed.
 * Pulling down reloads the pools alone, through the callback that `withStakingData` supplies.
 */
import { useAppSelector } from '@/utils/store/state'
import PullList from '../../components/PullList'
import { stakingSelector } from '../../state/staking/stakingSelector'
import { PoolItem } from '../rows'
import { layout } from '../styles'
import { useOpenStakeForm } from '../useOpenStakeForm'
import { withStakingData, type StakingDataProps } from '../withStakingData'

const StakingPoolList = ({ handleFetchStakingPools }: StakingDataProps) => {
  const pools = useAppSelector(stakingSelector.stakingPoolSelector)
  const isFetching = useAppSelector(stakingSelector.isFetchingPoolSelector)
  // Handed to the rows as it is: `PoolItem` calls it with its own `tokenId`, so no new closure per
  // row gets in the way of its `memo`.
  const openStakeForm = useOpenStakeForm()
  return (
    <PullList
      data={pools}
      style={layout.list}
      keyOf={({ id }) => id}
      renderRow={(item, isLast) => <PoolItem item={item} isLast={isLast} onPress={openStakeForm} />}
      refreshing={isFetching}
      onRefresh={handleFetchStakingPools}
      emptyMessage="Pull down to load the coins."
    />
  )
}

export default withStakingData(StakingPoolList)
