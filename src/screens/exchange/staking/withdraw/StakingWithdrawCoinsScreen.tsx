/*
 * Lists the user's stakes so that one can be picked for withdrawal, either of the staked amount or
 * of its reward. A group from the store becomes up to two pressable lines, and a press records the
 * group's token ID for that kind of withdrawal before opening its screen. The route carries no
 * parameters, so the store is the only link between the two screens. The wrapper supplies the
 * fetch that pulling the list down runs.
 */
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import PullList from '../../components/PullList'
import { ownRewardOf, type StakingCoinGroup } from '../../state/staking/coinGroup'
import { coinsLoadSelector } from '../../state/staking/stakeSelectors'
import { stakingActions } from '../../state/staking/stakingActions'
import { STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import { CoinLine, Figure } from '../rows'
import { layout } from '../styles'
import { withStakingData, type StakingDataProps } from '../withStakingData'

/** A line for the coin's stake and one for its reward, as far as there is any. */
const Choices = ({ group }: { group: StakingCoinGroup }) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const choices = [
    {
      caption: STAKING_MESSAGES.staking,
      amount: group.staking.stakingAmountStr,
      choose: stakingActions.actionSetWithdrawInvestCoin,
      route: routeNames.StakingWithdrawInvest,
    },
    {
      caption: STAKING_MESSAGES.reward,
      amount: ownRewardOf(group).rewardStr,
      choose: stakingActions.actionSetWithdrawRewardCoin,
      route: routeNames.StakingWithdrawReward,
    },
  ]
  // The filter tests the text itself: an empty or absent amount drops its line, while the text "0"
  // would pass.
  return choices
    .filter(({ amount }) => amount)
    .map(({ caption, amount, choose, route }) => {
      const open = () => {
        // The choice goes first, or the next screen could render once with the coin of an earlier
        // choice.
        dispatch(choose({ tokenID: group.tokenId }))
        navigate(route)
      }
      return (
        <TouchableOpacity key={caption} onPress={open}>
          <CoinLine token={group.token} caption={caption}>
            <Figure>{amount}</Figure>
          </CoinLine>
        </TouchableOpacity>
      )
    })
}

const StakingWithdrawCoins = ({ handleFetchData }: StakingDataProps) => {
  const groups = useAppSelector(stakingSelector.stakingCoinsSelector)
  const isFetching = useAppSelector(stakingSelector.isFetchingCoinsSelector)
  // Only a finished load lets an empty list mean that there are no stakes. Until then the message
  // asks for a pull.
  const isLoaded = useAppSelector(coinsLoadSelector) === 'done'
  return (
    <ScreenLayout header={STAKING_MESSAGES.withdraw} noPadding>
      <PullList
        data={groups}
        style={layout.list}
        keyOf={({ tokenId }) => tokenId}
        renderRow={item => <Choices group={item} />}
        refreshing={isFetching}
        onRefresh={handleFetchData}
        emptyMessage={isLoaded ? STAKING_MESSAGES.noStakes : 'Pull down to load your stakes.'}
      />
    </ScreenLayout>
  )
}

export default withStakingData(StakingWithdrawCoins)
