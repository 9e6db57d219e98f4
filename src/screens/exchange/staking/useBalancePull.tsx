import { useState } from 'react'
import RefreshControl from '@/components/core/RefreshControl'
import { QIV_ID } from '@/constants/tokenIds'
import { isGettingBalance } from '@/screens/coins/state/coinLists'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { stakingActions } from '../state/staking/stakingActions'

/** Lets a form's pull read the balances that it checks: its coin's, and that of QIV, which pays the fee. */
export const useBalancePull = (tokenID = QIV_ID) => {
  const dispatch = useAppDispatch()
  // The form's own load at its opening must not move it under the finger.
  const [hasPulled, setPulled] = useState(false)
  const isLoading = useAppSelector(state => [tokenID, QIV_ID].some(id => isGettingBalance(state).includes(id)))
  const refresh = () => {
    setPulled(true)
    dispatch(stakingActions.actionGetBalances([tokenID]))
  }
  return <RefreshControl refreshing={hasPulled && isLoading} onRefresh={refresh} />
}
