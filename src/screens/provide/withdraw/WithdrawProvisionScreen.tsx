/*
 * Lets the user withdraw part or all of a provided coin. The form is a chain of wrappers around
 * Provision: the coin comes from the route, the amount input adds the typed text and its value,
 * the check adds amountError, the dialog adds onSuccess, and the submit step turns these into a
 * signed request. What the submit step returns overrides props from further out, which is how it
 * locks or empties the field while a request runs or is in doubt.
 */
import { useEffect, useEffectEvent } from 'react'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import Text from '@/components/core/Text'
import { screenWrapper } from '@/components/layout/screenWrapper'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { routeNames } from '@/constants/routeNames'
import { coinInputStyles as styles } from '@/screens/exchange/components/styles/coinInputStyles'
import { withAccount, type AccountProps } from '@/screens/wallet/components/withAccount'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { withdrawProvision } from '../api/provideApi'
import { AmountField, Line } from '../components/amount/AmountField'
import { withAmountInput, type AmountInputProps } from '../components/amount/withAmountInput'
import { paramsWrapper } from '../components/paramsWrapper'
import RequestHeader from '../components/request/RequestHeader'
import { useServiceRequest, type RequestProps } from '../components/request/useServiceRequest'
import { useSuccessDialog, type SuccessProps } from '../components/request/useSuccessDialog'
import { checkWithdrawAmount } from '../models/amountChecks'
import type { UserCoinPoolModel } from '../models/userCoinPool'
import { sendSignedRequest } from '../state/signedRequest'

type FormProps = AmountInputProps & { coin: UserCoinPoolModel }

/**
 * Without a coin that has an id there are no params, so the wrappers inside can rely on coin.id.
 * The coin also serves as the input's token, and its balance as the input's balance.
 */
const withProvisionCoin = paramsWrapper('Withdraw provision', () => {
  const coin = useParam('PoolV2WithdrawProvision', 'coin')
  return coin?.id ? { coin, inputToken: coin, inputBalance: coin.balance } : undefined
})

/**
 * Checks the text as typed, not the parsed value, against the coin's balance and decimals.
 */
const withProvisionValidate = screenWrapper(({ inputText, coin }: FormProps) => ({
  amountError: checkWithdrawAmount(inputText, coin.balance, coin.shadeDecimals),
}))

const withProvisionSuccess = screenWrapper(({ inputText, coin, account }: FormProps & AccountProps) => {
  const { backTo } = useNavigation()
  return useSuccessDialog(
    {
      title: 'Withdrawal initiated.',
      description: `${inputText} ${coin.symbol} is being withdrawn to ${account.name}.`,
      extraInfo: 'You’ll receive a notification when your balance updates.',
      buttonTitle: 'Back to dashboard',
    },
    () => backTo(routeNames.PoolV2),
  )
})

type SubmitProps = FormProps & AccountProps & SuccessProps & { amountError: string }

/**
 * Needs amountError and onSuccess, so it has to sit inside the check and the dialog. The amount
 * must not be 0 when a request starts: sendSignedRequest reads 0 as a claim of all rewards and
 * guards it with claimOnce instead of payOnce.
 */
const withProvisionSubmit = screenWrapper((props: SubmitProps) => {
  const { account, wallet, coin, inputValue: amount, amountError, onSuccess } = props
  const address = account.PaymentAddress ?? ''
  const request = useServiceRequest(
    freshToken =>
      sendSignedRequest(freshToken, {
        account,
        wallet,
        amount,
        subject: ['withdraw provision', address, coin.id],
        // The amount posted is the one that was signed, and address and coin.id are also in
        // subject. Keep them in step, or two different withdrawals could count as the same one.
        post: (signEncode, token) => withdrawProvision(address, signEncode, amount, coin.id, token),
      }),
    onSuccess,
  )
  // A request's failure stays until the check has something new to say.
  const clearFailure = useEffectEvent(request.clearFailure)
  useEffect(() => clearFailure(), [amountError])
  // The dialog names the amount that was sent. One in doubt leaves the field, and no other takes its place.
  const { isPaying, isInDoubt } = request
  // Undefined handlers take the place of those from the amount input. The emptied text in doubt
  // also turns the button off, since Provision needs an inputText.
  const field: Partial<AmountInputProps> = {
    ...((isPaying || isInDoubt) && { onChangeInputText: undefined, onMax: undefined }),
    ...(isInDoubt && { inputText: '' }),
  }
  // field comes after request so that its values win, and a complaint about the amount hides the
  // request's own error.
  return { ...request, ...field, error: amountError || request.error }
})

const Provision = (props: FormProps & RequestProps) => {
  const { coin, inputText, error, disable, mayRetry, isSent, onConfirm } = props
  // A failed request's error turns the button off too, until it is cleared. The press handler
  // tests isOff once more before it confirms.
  const isOff = !!error || !inputText || disable
  return (
    <>
      <RequestHeader title={`Withdraw ${coin.symbol} provision`} isSent={isSent} />
      <ScrollViewBorder keyboardShouldPersistTaps="handled">
        <AmountField {...props} />
        <Line />
        <Text style={styles.error}>{error}</Text>
        {mayRetry && <Text style={styles.coinExtra}>Go back to start again.</Text>}
        <RoundCornerButton
          title="Withdraw provisions"
          style={styles.button}
          disabled={isOff}
          onPress={() => !isOff && onConfirm()}
        />
        <ExpandableInfoRow left="Balance" right={`${coin.displayFullBalance} ${coin.symbol}`} numberOfLines={2} />
        <Text style={styles.coinExtra}>Provision withdrawals may take up to 5-7 days to process.</Text>
      </ScrollViewBorder>
    </>
  )
}

/**
 * The order matters: each wrapper uses props added by those outside it, such as inputText for the
 * check, and amountError and onSuccess for the submit step.
 */
const Form = withAmountInput(withProvisionValidate(withProvisionSuccess(withProvisionSubmit(Provision))))

export default withLayout_2(withAccount(withProvisionCoin(Form)))
