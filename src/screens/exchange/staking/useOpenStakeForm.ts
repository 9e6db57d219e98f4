import { useCallback } from 'react'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { stakingActions } from '../state/staking/stakingActions'

/** The coin is chosen first, so the form never shows the one before. */
export const useOpenStakeForm = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  return useCallback(
    (tokenID: string) => {
      dispatch(stakingActions.actionSetInvestCoin({ tokenID }))
      navigate(routeNames.StakingMoreInput)
    },
    [dispatch, navigate],
  )
}
