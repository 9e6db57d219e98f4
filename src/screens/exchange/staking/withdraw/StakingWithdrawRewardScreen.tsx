/*
 * Withdraws the whole reward of the chosen coin and shows the balances and the fee that go with
 * it. The amount isn't typed: an effect passes the maximum from the store to the form, and the
 * field displays it. The requests don't come from the field either, but are built on the press
 * from the group and the current fee. Without a chosen group the screen shows a loading or
 * not-found state instead of the form.
 */
import { useEffect } from 'react'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import RowSpaceText from '@/components/common/RowSpaceText'
import Text from '@/components/core/Text'
import RFTradeInputAmount from '@/components/form/RFTradeInputAmount'
import Field from '@/components/form/state/Field'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { QIV_ID } from '@/constants/tokenIds'
import { MESSAGES } from '@/utils/exchange/dexConstants'
import { useAppSelector } from '@/utils/store/state'
import BalanceNotice from '../../components/BalanceNotice'
import { coinStyles } from '../../components/styles/stakingStyles'
import { rewardRequestsOf } from '../../state/staking/coinGroup'
import {
  withdrawRewardDisable,
  withdrawRewardInputAmount,
  withdrawRewardValidate,
} from '../../state/staking/formSelectors'
import { formConfigsWithdrawReward, STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import { createAmountForm } from '../amountForm'
import { layout } from '../styles'
import SubmitError from '../SubmitError'
import { useBalancePull } from '../useBalancePull'
import { withStakingMaxAmount, type MaxAmountProps } from '../withStakingMaxAmount'
import { withStakingSubmit, type StakingSubmitProps } from '../withStakingSubmit'

/**
 * Kept at module level so that its component type, and with it the mounted field, survives each
 * render of the screen.
 */
const Form = createAmountForm(formConfigsWithdrawReward)

/** Rewards are withdrawn whole, so the field only shows them. */
const AmountField = withStakingMaxAmount(({ onWithdrawMaxReward }: MaxAmountProps) => {
  const group = useAppSelector(stakingSelector.withdrawRewardCoinSelector)
  const { maxDepositText } = useAppSelector(withdrawRewardInputAmount)
  const check = useAppSelector(withdrawRewardValidate)
  // Runs after the first render and again when the text or the callback changes, so a reward that
  // differs after a refresh replaces the earlier figure.
  useEffect(() => onWithdrawMaxReward(maxDepositText), [maxDepositText, onWithdrawMaxReward])
  return (
    <Field
      name={formConfigsWithdrawReward.input}
      component={RFTradeInputAmount}
      validate={check}
      label={STAKING_MESSAGES.reward}
      symbol={group?.symbol}
    />
  )
})

const StakingWithdrawReward = ({ onWithdrawReward, error }: StakingSubmitProps) => {
  const group = useAppSelector(stakingSelector.withdrawRewardCoinSelector)
  const isFetching = useAppSelector(stakingSelector.isFetchingCoinsSelector)
  const fee = useAppSelector(stakingSelector.stakingFeeSelector)
  // Works together with the group's own disableAction: either one blocks the button, and the press
  // handler tests both again before it builds the requests.
  const disabled = useAppSelector(withdrawRewardDisable)
  // Has to stand above the early return, since React needs the same hooks in the same order on
  // every render. That is why the token ID may still be undefined here.
  const refreshControl = useBalancePull(group?.tokenId)
  // The group may be missing merely because the coins are still being fetched, hence the loading
  // flag. Below this point it is defined.
  if (!group) {
    return (
      <ScreenLayout header={STAKING_MESSAGES.withdraw} loading={isFetching}>
        <EmptyBookIcon message={MESSAGES.STAKING_POOL_NOT_FOUND} />
      </ScreenLayout>
    )
  }
  // A reward paid in the fee token gets one balance row, because the coin's own row would repeat
  // the fee balance. Any other coin gets two: its own balance and the one that pays the fee.
  return (
    <ScreenLayout header={STAKING_MESSAGES.withdraw} scrollable refreshControl={refreshControl}>
      <Form style={layout.form}>
        <AmountField />
        <SubmitError error={error} />
        <RoundCornerButton
          seenFirst
          title={STAKING_MESSAGES.withdrawSymbol(group.symbol)}
          style={layout.button}
          disabled={disabled || group.disableAction}
          onPress={() => !disabled && !group.disableAction && onWithdrawReward(rewardRequestsOf(group, fee.feeAmount))}
        />
        {group.tokenId !== fee.feeToken.tokenId && (
          <RowSpaceText label="Balance" value={group.user.userBalanceSymbolStr} />
        )}
        <RowSpaceText label="Balance" value={fee.useFeeBalanceSymbolStr} />
        <RowSpaceText label="Fee" value={fee.feeAmountSymbolStr} />
        <BalanceNotice tokenIds={[group.tokenId, QIV_ID]} />
        <Text style={[coinStyles.coinExtra, layout.notice]}>
          Your rewards counter will restart from zero. Please wait a couple of minutes for your main balance to update.
        </Text>
      </Form>
    </ScreenLayout>
  )
}

export default withStakingSubmit(StakingWithdrawReward)
