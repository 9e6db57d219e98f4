/*
 * Shows one staked coin with its amount, APY and rewards, and leads to withdrawing either the
 * stake or the rewards. The coin comes from the route's tokenId, and the rest is looked up in the
 * store with it; if the stake or the pool is missing, an empty notice is shown. Withdrawing a
 * stake opens another form, whereas rewards are sent from here through withStakingSubmit. Coming
 * into focus and pulling down both run the same reload, which also clears the last error.
 */
import { View } from 'react-native'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import BtnSecondary from '@/components/buttons/BtnSecondary'
import RowSpaceText from '@/components/common/RowSpaceText'
import RefreshControl from '@/components/core/RefreshControl'
import ScrollView from '@/components/core/ScrollView'
import Text from '@/components/core/Text'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import { NOTHING_TO_SHOW } from '@/components/layout/NothingToShow'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { routeNames } from '@/constants/routeNames'
import { isFetchingNFTSelector, nftTokenDataSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useFocus, useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionShowRewards } from '../../components/sheets'
import { coinStyles } from '../../components/styles/stakingStyles'
import { rewardRequestsOf, type StakingCoinGroup } from '../../state/staking/coinGroup'
import { stakingActions } from '../../state/staking/stakingActions'
import { LOAD_DELAY, STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import { CoinLine, Figure, RewardValue } from '../rows'
import { layout } from '../styles'
import SubmitError from '../SubmitError'
import { withStakingSubmit, type StakingSubmitProps } from '../withStakingSubmit'

/**
 * Adds this screen's parameter to the shared route types, so that useParam and navigation are
 * checked against it. tokenId is optional, so the lookups below have to cope with undefined.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    StakingDetail: { tokenId?: string }
  }
}

/**
 * Takes the group from its parent but reads the ticket state itself, as the warning needs to tell
 * tickets that are missing from tickets that could not be read.
 */
const Summary = ({ group, apyStr }: { group: StakingCoinGroup; apyStr: string }) => {
  const dispatch = useAppDispatch()
  const { token, staking, reward, hasValidNFT } = group
  const { isUnread } = useAppSelector(nftTokenDataSelector)
  const isFetchingTickets = useAppSelector(isFetchingNFTSelector)
  // No warning for a coin without a stake, nor while a first read is still under way. If that read
  // ends and the tickets are still unread, the warning asks for a pull; if they were read and none
  // is valid, it says that withdrawing is not possible.
  const lacksTickets = !!staking.stakingAmount && !hasValidNFT && !(isUnread && isFetchingTickets)
  const showRewards = () => {
    // With no rewards to list, a press does nothing instead of opening an empty sheet.
    if (reward.rewardsMerged.length) dispatch(actionShowRewards(reward.rewardsMerged))
  }
  return (
    <>
      <CoinLine token={token}>
        <Figure>{staking.stakingAmountStr}</Figure>
      </CoinLine>
      <RowSpaceText label="APY" value={apyStr} />
      <RowSpaceText
        label={STAKING_MESSAGES.reward}
        value=""
        customRight={<RewardValue reward={reward} onPress={showRewards} />}
      />
      {lacksTickets && (
        <Text style={[coinStyles.warning, layout.notice]}>
          {isUnread ? 'Your tickets could not be loaded. Pull down to try again.' : STAKING_MESSAGES.cantWithdraw}
        </Text>
      )}
    </>
  )
}

const StakingDetail = ({ onWithdrawReward, error, setError }: StakingSubmitProps) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const tokenID = useParam('StakingDetail', 'tokenId')
  // The selector returns a lookup function, which is then called with the route's tokenID. The
  // same goes for the pool on the next line.
  const group = useAppSelector(stakingSelector.stakingCoinByTokenIDSelector)(tokenID)
  const pool = useAppSelector(stakingSelector.stakingPoolByTokenId)(tokenID)
  // The fee becomes part of each reward request, which rewardRequestsOf builds from the group at
  // the moment of the press.
  const { feeAmount } = useAppSelector(stakingSelector.stakingFeeSelector)
  const isFetchingTickets = useAppSelector(isFetchingNFTSelector)

  // Clearing the error belongs to the reload: a message about an earlier attempt should not stand
  // beside freshly read figures.
  const reload = () => {
    void dispatch(stakingActions.actionFetchCoins())
    setError('')
  }
  // Reads on focus and not just on mount, because returning from the withdraw form does not mount
  // this screen again and the stake may have changed there. The cleanup cancels a read that is
  // still waiting when the user moves on within LOAD_DELAY.
  useFocus(() => {
    const timer = setTimeout(reload, LOAD_DELAY)
    return () => clearTimeout(timer)
  })

  // The coin is stored before navigating, since the withdraw form takes it from the store and not
  // from a route parameter.
  const openUnstakeForm = () => {
    dispatch(stakingActions.actionSetWithdrawInvestCoin({ tokenID }))
    navigate(routeNames.StakingWithdrawInvest)
  }

  // Stake and pool are both required, as the summary needs the amounts of one and the APY of the
  // other. The reward button appears when the rewards have worth, and its press checks
  // disableAction again, so no requests are built while actions are disabled.
  return (
    <ScreenLayout header={STAKING_MESSAGES.staking} noPadding>
      {!(group && pool) && <EmptyBookIcon message={NOTHING_TO_SHOW} />}
      {group && pool && (
        <>
          <ScrollView
            style={layout.fill}
            contentContainerStyle={layout.list}
            refreshControl={<RefreshControl refreshing={!!isFetchingTickets} onRefresh={reload} />}
          >
            <Summary group={group} apyStr={pool.apyStr} />
            <SubmitError error={error} />
          </ScrollView>
          <View style={layout.footer}>
            <BtnSecondary
              title={STAKING_MESSAGES.withdrawStaking}
              disabled={group.disableAction}
              onPress={openUnstakeForm}
            />
            {group.reward.hasWorth && (
              <BtnPrimary
                seenFirst
                title={STAKING_MESSAGES.withdrawReward}
                disabled={group.disableAction}
                onPress={() => !group.disableAction && onWithdrawReward(rewardRequestsOf(group, feeAmount))}
              />
            )}
          </View>
        </>
      )}
    </ScreenLayout>
  )
}

/**
 * The wrapper adds the sending, the loading modal and the success dialog, so the screen itself
 * just supplies the reward requests and a place for the error.
 */
export default withStakingSubmit(StakingDetail)
