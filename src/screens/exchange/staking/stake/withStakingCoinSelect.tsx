/*
 * Gives a screen the press that opens a sheet of coins, and keeps tickets and balance loaded for
 * whichever coin is chosen. The choice travels through the store: a tapped row sets the invest
 * coin, the wrapper sees the new tokenID, and its effect starts the reads. The screen itself gets
 * nothing but onSymbolPress.
 */
import { useEffect, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionShowCoinSheet } from '../../components/sheets'
import { stakingActions } from '../../state/staking/stakingActions'
import { LOAD_DELAY } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import PoolBalanceRow from './PoolBalanceRow'

export interface CoinSelectProps {
  onSymbolPress: () => void
}

/** Reads the pools itself, so that a balance that arrives shows in the open sheet. */
const PoolChoices = () => {
  const dispatch = useAppDispatch()
  const pools = useAppSelector(stakingSelector.stakingPoolSelector)
  // The same row tap stores the coin and closes the sheet. The coin goes first, so the form behind
  // already has it when the sheet moves away.
  const pick = (tokenID: string) => {
    dispatch(stakingActions.actionSetInvestCoin({ tokenID }))
    dispatch(actionToggleModal())
  }
  return pools.map(pool => <PoolBalanceRow key={pool.tokenId} pool={pool} onPick={pick} />)
}

/** Lets the user choose another coin to stake, and reads tickets and balances anew for each. */
export const withStakingCoinSelect = <Props extends object>(Screen: ComponentType<Props & CoinSelectProps>) => {
  const WithCoinSelect = (props: Omit<Props, keyof CoinSelectProps>) => {
    const dispatch = useAppDispatch()
    const { tokenID } = useAppSelector(stakingSelector.stakingInvestSelector)

    useEffect(() => {
      // Without a chosen coin there is no balance to ask for, so nothing is scheduled.
      if (!tokenID) return undefined
      const timer = setTimeout(() => {
        void dispatch(actionSetNFTTokenData())
        dispatch(stakingActions.actionGetBalances([tokenID]))
      }, LOAD_DELAY)
      // Drops the waiting reads when the coin changes or the screen unmounts. Choosing coin A and
      // then coin B within LOAD_DELAY therefore reads for B alone.
      return () => clearTimeout(timer)
    }, [dispatch, tokenID])

    const onSymbolPress = () => void dispatch(actionShowCoinSheet('Select coins', <PoolChoices />))
    return (
      <HocWrapper>
        <Screen {...(props as Props)} onSymbolPress={onSymbolPress} />
      </HocWrapper>
    )
  }
  return WithCoinSelect
}
