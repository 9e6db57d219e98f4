/*
 * Takes an amount to withdraw from the chosen stake and submits it. The field and the button share
 * no props: both read the store, where the selectors give the chosen group, the amount check and
 * the requests to send. The form adds its own validity, and the submit wrapper supplies the
 * sending function and the error of a failed attempt.
 */
import BtnPrimary from '@/components/buttons/BtnPrimary'
import RFTradeInputAmount from '@/components/form/RFTradeInputAmount'
import Field from '@/components/form/state/Field'
import { validator } from '@/components/form/validator'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { useAppSelector } from '@/utils/store/state'
import FaucetFeeNote from '../../components/faucet/FaucetFeeNote'
import { formConfigsWithdrawInvest, STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import { createAmountForm } from '../amountForm'
import { layout } from '../styles'
import SubmitError from '../SubmitError'
import { withStakingMaxAmount, type MaxAmountProps } from '../withStakingMaxAmount'
import { withStakingSubmit, type StakingSubmitProps } from '../withStakingSubmit'

/**
 * Made once, outside the components: a form type created during a render would be new each time,
 * and React would remount the field.
 */
const Form = createAmountForm(formConfigsWithdrawInvest)

const AmountField = withStakingMaxAmount(({ onWithdrawMaxInvest }: MaxAmountProps) => {
  const group = useAppSelector(stakingSelector.withdrawInvestCoinSelector)
  // The check comes from the store because it depends on state. It is added to the general amount
  // validators, not used in their place.
  const check = useAppSelector(stakingSelector.withdrawInvestValidate)
  return (
    <Field
      name={formConfigsWithdrawInvest.input}
      component={RFTradeInputAmount}
      validate={[...validator.combinedAmount, check]}
      label="Amount to withdraw"
      editableInput
      symbol={group?.symbol}
      srcIcon={group?.token.iconUrl}
      hasInfinityIcon
      onPressInfinityIcon={() => onWithdrawMaxInvest(group?.withdrawInvest.maxWithdrawAmountStr)}
    />
  )
})

const StakingWithdrawInvest = ({ onUnStaking, error, mayRetry }: StakingSubmitProps) => {
  // One of three blocks, beside the form's validity and a standing submit error. The press handler
  // tests them again, so a press that still reaches it sends nothing.
  const disabled = useAppSelector(stakingSelector.withdrawInvestDisable)
  const requests = useAppSelector(stakingSelector.withdrawCoinsSelector)
  return (
    <ScreenLayout header={STAKING_MESSAGES.withdraw} scrollable keyboardAware>
      <Form style={layout.form}>
        {({ invalid }) => (
          <>
            <AmountField />
            <SubmitError error={error} mayRetry={mayRetry} />
            <BtnPrimary
              seenFirst
              title={STAKING_MESSAGES.withdraw}
              wrapperStyle={layout.button}
              disabled={disabled || invalid || !!error}
              onPress={() => !disabled && !invalid && !error && onUnStaking(requests ?? [])}
            />
            <FaucetFeeNote />
          </>
        )}
      </Form>
    </ScreenLayout>
  )
}

export default withStakingSubmit(StakingWithdrawInvest)
