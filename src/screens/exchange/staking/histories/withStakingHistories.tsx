/*
 * Wraps a screen with the loading of staking histories. One memoized callback dispatches the
 * fetch, and the mount effect, the account hook and the wrapped screen all share it.
 */
import { useCallback, useEffect, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { useAppDispatch } from '@/utils/store/state'
import { useOnAccountChange } from '../../components/trade/useOnAccountChange'
import { stakingActions } from '../../state/staking/stakingActions'

export interface StakingHistoriesProps {
  onFetchHistories: () => void
}

/** Loads the histories when the screen opens, and for each account that is chosen meanwhile. */
export const withStakingHistories = (Screen: ComponentType<StakingHistoriesProps>) => {
  const WithHistories = () => {
    const dispatch = useAppDispatch()
    // `void` drops what the dispatch returns. The callback also serves as an effect, where React
    // would take a returned value for a cleanup function.
    const onFetchHistories = useCallback(() => void dispatch(stakingActions.actionFetchHistories()), [dispatch])
    useEffect(onFetchHistories, [onFetchHistories])
    useOnAccountChange(onFetchHistories)
    return (
      <HocWrapper>
        <Screen onFetchHistories={onFetchHistories} />
      </HocWrapper>
    )
  }
  return WithHistories
}
