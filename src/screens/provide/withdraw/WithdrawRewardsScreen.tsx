/*
 * Withdraws all provider rewards that aren't locked to a term, in one request without an amount to
 * enter. Account and reward totals come from the outer wrappers, the dialog wrapper adds
 * onSuccess, and the submit step adds the state and the onConfirm that Rewards shows and calls.
 * The total on display serves only the text and the button; it is not part of the request.
 */
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import { screenWrapper } from '@/components/layout/screenWrapper'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { QIV } from '@/constants/coins'
import { routeNames } from '@/constants/routeNames'
import { coinInputStyles as styles } from '@/screens/exchange/components/styles/coinInputStyles'
import { withAccount, type AccountProps } from '@/screens/wallet/components/withAccount'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { withdrawReward } from '../api/provideApi'
import { AmountField, Line } from '../components/amount/AmountField'
import RequestHeader from '../components/request/RequestHeader'
import { useServiceRequest, type RequestProps } from '../components/request/useServiceRequest'
import { useSuccessDialog, type SuccessProps } from '../components/request/useSuccessDialog'
import { sendSignedRequest } from '../state/signedRequest'
import { useRewardParams, type RewardParams } from './withdrawParams'

const NOTE =
  'Please wait a couple of minutes for your main balance to update.\n\n' +
  'If you have any rewards accrued from fixed term staking, you will be able to withdraw them along with your stake when the term ends.'

const withRewardsParams = screenWrapper(useRewardParams)

/**
 * The figure in the dialog is the total from the reward params, not something the service
 * returned.
 */
const withRewardsSuccess = screenWrapper(({ account, displayFullTotalRewardsNonLock }: AccountProps & RewardParams) => {
  const { backTo } = useNavigation()
  // An empty name falls back to AccountName as well, since || is used rather than ??.
  const name = account.name || account.AccountName
  return useSuccessDialog(
    {
      title: 'Withdrawal successful.',
      description: `${displayFullTotalRewardsNonLock} QIV in provider rewards has been withdrawn to ${name}.`,
      extraInfo: 'Please wait for your balance to update.',
      buttonTitle: 'Back to dashboard',
    },
    () => backTo(routeNames.PoolV2),
  )
})

/**
 * The amount is 0, which sendSignedRequest signs as it is and takes to mean all rewards so far. It
 * therefore goes through claimOnce, as later claims have the same subject and amount and yet are
 * requests of their own.
 */
const withRewardsSubmit = screenWrapper(({ account, wallet, onSuccess }: AccountProps & SuccessProps) => {
  const address = account.PaymentAddress ?? ''
  return useServiceRequest(
    freshToken =>
      sendSignedRequest(freshToken, {
        account,
        wallet,
        amount: 0,
        subject: ['withdraw provider rewards', address, QIV.id],
        // No amount is passed on here, unlike in the withdrawal of a provision.
        post: (signEncode, token) => withdrawReward(address, signEncode, token),
      }),
    onSuccess,
  )
})

/**
 * A total of 0 turns the button off, as does any error. There is no input whose change could clear
 * a failure, so the hint to go back is the way to a new try that this screen offers.
 */
const Rewards = (props: RewardParams & RequestProps) => {
  const { totalRewardsNonLock, displayFullTotalRewardsNonLock, error, disable, mayRetry, isSent, onConfirm } = props
  return (
    <>
      <RequestHeader title="Withdraw rewards" isSent={isSent} />
      <ScrollViewBorder>
        <AmountField inputText={displayFullTotalRewardsNonLock} symbol={QIV.symbol} />
        <Line />
        <Text style={styles.error}>{error}</Text>
        {mayRetry && <Text style={styles.coinExtra}>Go back to start again.</Text>}
        <RoundCornerButton
          seenFirst
          title="Withdraw rewards"
          style={styles.button}
          disabled={!!error || disable || !totalRewardsNonLock}
          onPress={onConfirm}
        />
        <Text style={styles.coinExtra}>{NOTE}</Text>
      </ScrollViewBorder>
    </>
  )
}

/**
 * The submit step must stay innermost: it needs the account from withAccount and onSuccess from
 * the dialog, which in turn needs the reward total.
 */
export default withLayout_2(withAccount(withRewardsParams(withRewardsSuccess(withRewardsSubmit(Rewards)))))
