/*
 * Shows the form in which an amount of the chosen coin is typed and staked. The amount lives in
 * the form state under formConfigsInvest, where the field writes it, the infinity icon fills in
 * the maximum, and the press of useStakePress reads it back. Two wrappers feed the screen: one
 * sends stakes and reports failures, the other opens the coin sheet and loads tickets and
 * balances. Without a pool for the chosen coin, an empty notice stands in place of the form.
 */
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import RowSpaceText from '@/components/common/RowSpaceText'
import RFTradeInputAmount from '@/components/form/RFTradeInputAmount'
import Field from '@/components/form/state/Field'
import { validator } from '@/components/form/validator'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import { NOTHING_TO_SHOW } from '@/components/layout/NothingToShow'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { QIV_ID } from '@/constants/tokenIds'
import { useAppSelector } from '@/utils/store/state'
import BalanceNotice from '../../components/BalanceNotice'
import FaucetFeeNote from '../../components/faucet/FaucetFeeNote'
import { formConfigsInvest, STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import { createAmountForm } from '../amountForm'
import { layout } from '../styles'
import SubmitError from '../SubmitError'
import { useBalancePull } from '../useBalancePull'
import { withStakingMaxAmount, type MaxAmountProps } from '../withStakingMaxAmount'
import { withStakingSubmit, type StakingSubmitProps } from '../withStakingSubmit'
import { useStakePress } from './useStakePress'
import { withStakingCoinSelect, type CoinSelectProps } from './withStakingCoinSelect'

/**
 * Made once, outside the components: a form component created while rendering would be a new type
 * each time, and React would mount it afresh and drop the field's focus.
 */
const Form = createAmountForm(formConfigsInvest)

/**
 * Wrapped here, outside the screen, for the same reason as Form. onInvestMax comes from the
 * wrapper, so the screen has to pass just onSymbolPress.
 */
const AmountField = withStakingMaxAmount<CoinSelectProps>(
  ({ onSymbolPress, onInvestMax }: CoinSelectProps & MaxAmountProps) => {
    // maxDepositText may be undefined, in which case the infinity icon leaves the field as it is.
    const { token, maxDepositText } = useAppSelector(stakingSelector.investInputAmount)
    // This check depends on the store, unlike the general amount validators, and is added after
    // them. An error from either kind makes stake focus the field instead of sending.
    const check = useAppSelector(stakingSelector.investInputValidate)
    return (
      <Field
        name={formConfigsInvest.input}
        component={RFTradeInputAmount}
        validate={[...validator.combinedAmount, check]}
        label="Amount to stake"
        editableInput
        symbol={token?.symbol}
        srcIcon={token?.iconUrl}
        canSelectSymbol
        onPressSymbol={onSymbolPress}
        hasInfinityIcon
        onPressInfinityIcon={() => onInvestMax(maxDepositText)}
      />
    )
  },
)

const StakingMoreInput = ({
  onStaking,
  onFindTicket,
  error,
  mayRetry,
  onSymbolPress,
}: StakingSubmitProps & CoinSelectProps) => {
  const pool = useAppSelector(stakingSelector.investPoolSelector)
  const { title } = useAppSelector(stakingSelector.investButton)
  // The button is not disabled for a bad amount, so that a press can lead the user to the field.
  // Whether to send is decided inside stake.
  const { stake } = useStakePress({ onStaking, onFindTicket, error })
  // Runs before the pool is checked, since hooks may not be conditional. Without a pool the
  // tokenId is undefined and the pull reads the balance of QIV.
  const refreshControl = useBalancePull(pool?.tokenId)
  return (
    <ScreenLayout header={STAKING_MESSAGES.staking} scrollable keyboardAware refreshControl={refreshControl}>
      {!pool && <EmptyBookIcon message={NOTHING_TO_SHOW} />}
      {pool && (
        <Form style={layout.form}>
          <AmountField onSymbolPress={onSymbolPress} />
          <SubmitError error={error} mayRetry={mayRetry} />
          <RoundCornerButton seenFirst title={title} style={layout.button} onPress={stake} />
          <FaucetFeeNote />
          <RowSpaceText label={`${pool.symbol} Balance`} value={pool.userBalanceDisplay} style={layout.form} />
          <BalanceNotice tokenIds={[pool.tokenId, QIV_ID]} />
        </Form>
      )}
    </ScreenLayout>
  )
}

/**
 * The submit wrapper is the outer one, so its props pass through the coin wrapper to the screen.
 * The type argument leaves the exported screen with no props of its own.
 */
export default withStakingSubmit<object>(withStakingCoinSelect<StakingSubmitProps>(StakingMoreInput))
