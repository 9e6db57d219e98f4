/*
 * Lists the pool coins with the wallet's balance of each, and opens the stake form for the coin
 * that is picked. The pools come from the store and are sorted here for display, while
 * `withStakingData` supplies the callback for pulling down. The notice and the column titles are
 * part of the list's header.
 */
import sortBy from 'lodash/sortBy'
import { useMemo } from 'react'
import { QIVIDSTR } from 'chain-sdk'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { useAppSelector } from '@/utils/store/state'
import BalanceNotice from '../../components/BalanceNotice'
import HeaderRow from '../../components/HeaderRow'
import PullList from '../../components/PullList'
import { STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import { layout } from '../styles'
import { useOpenStakeForm } from '../useOpenStakeForm'
import { withStakingData, type StakingDataProps } from '../withStakingData'
import PoolBalanceRow from './PoolBalanceRow'

const StakingMoreCoins = ({ handleFetchStakingPools }: StakingDataProps) => {
  const pools = useAppSelector(stakingSelector.stakingPoolSelector)
  const isFetching = useAppSelector(stakingSelector.isFetchingPoolSelector)
  const openStakeForm = useOpenStakeForm()
  // `sortBy` puts false before true, so the coin whose id equals `QIVIDSTR` gets false from the
  // first key and leads the list; the second key orders the others. The result is a new array,
  // which leaves the store's list untouched, and it is kept until the pools change.
  const sorted = useMemo(
    () => sortBy(pools, [({ tokenId }) => tokenId !== QIVIDSTR, ({ userBalanceStr }) => String(userBalanceStr)]),
    [pools],
  )
  return (
    <ScreenLayout header={STAKING_MESSAGES.selectCoin} noPadding>
      <PullList
        data={sorted}
        style={layout.list}
        keyOf={({ tokenId }) => tokenId}
        header={
          <>
            <BalanceNotice tokenIds={pools.map(({ tokenId }) => tokenId)} />
            <HeaderRow array={['Name', 'Balance']} style={layout.notice} />
          </>
        }
        renderRow={item => <PoolBalanceRow pool={item} onPick={openStakeForm} />}
        refreshing={isFetching}
        onRefresh={handleFetchStakingPools}
        emptyMessage="Pull down to load the coins."
      />
    </ScreenLayout>
  )
}

export default withStakingData(StakingMoreCoins)
