/*
 * Shows the staking home, with a tab for the coins and one for the portfolio, the rewards header
 * in both, and one button below. This component decides when data is loaded and freed: after a
 * delay for each account, and again on focus while balances are settling. The lists read the
 * results from the store themselves.
 */
import { useEffect } from 'react'
import { areBalancesSettling } from 'chain-sdk'
import BtnSecondary from '@/components/buttons/BtnSecondary'
import View from '@/components/core/View'
import AccountSelectButton from '@/components/header/AccountSelectButton'
import { withLayout_2 } from '@/components/layout/withLayout'
import Tabs from '@/components/tabs/Tabs'
import { routeNames } from '@/constants/routeNames'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useFocus, useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { coinsLoadSelector } from '../../state/staking/stakeSelectors'
import { LOAD_DELAY, STAKING_MESSAGES, TABS } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import { layout } from '../styles'
import { withStakingData, type StakingDataProps } from '../withStakingData'
import StakingPoolList from './StakingPoolList'
import StakingPortfolio from './StakingPortfolio'
import StakingRewardsHeader from './StakingRewardsHeader'
import { withTicketBottomBar } from './withTicketBottomBar'

const Staking = ({ handleFetchData, handleFetchCoins, onFreeData }: StakingDataProps) => {
  const { navigate } = useNavigation()
  const paymentAddress = useAppSelector(state => defaultAccountSelector(state).paymentAddress)
  const isStaking = useAppSelector(stakingSelector.isExistStakingSelector)

  // `paymentAddress` isn't used inside, but as a dependency it makes a change of account run the
  // cleanup and start the delay anew.
  useEffect(() => {
    const timer = setTimeout(handleFetchData, LOAD_DELAY)
    return () => {
      // The timer goes first, so no load that is still waiting can start after the data was freed.
      clearTimeout(timer)
      onFreeData()
    }
  }, [paymentAddress, handleFetchData, onFreeData])
  // Before any load has ended, the effect above is in charge, so the first focus doesn't add a
  // second fetch to its own.
  const isLoaded = !!useAppSelector(coinsLoadSelector)
  // Whoever comes back after a payment finds it here.
  useFocus(() => {
    // Only the coins are fetched here; the full load belongs to the effect.
    if (isLoaded && areBalancesSettling()) handleFetchCoins()
  })

  return (
    <>
      <Tabs
        rootTabID={TABS.ROOT_ID}
        defaultTabIndex={1}
        useTab1
        defaultTabHeader
        hideBackButton={false}
        rightCustom={<AccountSelectButton />}
      >
        <View tabID={TABS.TAB_COINS} label={STAKING_MESSAGES.listCoins}>
          <StakingRewardsHeader />
          <StakingPoolList />
        </View>
        <View tabID={TABS.TAB_PORTFOLIO} label={STAKING_MESSAGES.portfolio}>
          <StakingRewardsHeader />
          <StakingPortfolio />
        </View>
      </Tabs>
      <View style={layout.footer}>
        <BtnSecondary
          title={isStaking ? STAKING_MESSAGES.stakeMore : STAKING_MESSAGES.stakeNow}
          onPress={() => navigate(routeNames.StakingMoreCoins)}
        />
      </View>
    </>
  )
}

/**
 * The order counts: `withStakingData` is innermost because its callbacks are props of `Staking`,
 * and the ticket bar is outermost, so it is drawn after the whole layout.
 */
export default withTicketBottomBar(withLayout_2(withStakingData(Staking), 'background2'))
