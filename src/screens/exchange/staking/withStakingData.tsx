/*
 * Hands a screen the actions that load coins and staking pools and that clear the staking data.
 * They start work in the store and return nothing, so a screen follows the outcome through
 * selectors instead of awaiting a call.
 */
import { useMemo, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { useAppDispatch } from '@/utils/store/state'
import { stakingActions } from '../state/staking/stakingActions'

export interface StakingDataProps {
  handleFetchCoins: () => void
  handleFetchStakingPools: () => void
  onFreeData: () => void
  /** Forgets the stakes, then loads them and the pools. */
  handleFetchData: () => void
}

export const withStakingData = <Props extends object>(Screen: ComponentType<Props & StakingDataProps>) => {
  const WithStakingData = (props: Omit<Props, keyof StakingDataProps>) => {
    const dispatch = useAppDispatch()
    // Memoised so that the functions keep their identity between renders. A screen can then list
    // them as effect dependencies without starting its loads again on each render.
    const loads = useMemo((): StakingDataProps => {
      const handleFetchCoins = () => void dispatch(stakingActions.actionFetchCoins())
      const handleFetchStakingPools = () => void dispatch(stakingActions.actionFetchStakingPools())
      const onFreeData = () => void dispatch(stakingActions.actionChangeAccount())
      const handleFetchData = () => {
        // The clearing is dispatched before either load starts, so that it does not follow them
        // and wipe what they bring. The two loads are not awaited and run side by side.
        onFreeData()
        handleFetchCoins()
        handleFetchStakingPools()
      }
      return { handleFetchCoins, handleFetchStakingPools, onFreeData, handleFetchData }
    }, [dispatch])
    return (
      <HocWrapper>
        <Screen {...(props as Props)} {...loads} />
      </HocWrapper>
    )
  }
  return WithStakingData
}
