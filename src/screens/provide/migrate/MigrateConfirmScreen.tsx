/*
 * Asks the user to confirm a move of flexible QIV into a lock term, then sends the signed request.
 * The data wrapper turns the route params into props, or yields undefined when they are unfit. The
 * submit wrapper signs and posts, and the success wrapper supplies the dialog that follows and
 * leads on to the history. The page itself only lays out the amount and the end of the term.
 */
import { screenWrapper } from '@/components/layout/screenWrapper'
import { withLayout_2 } from '@/components/layout/withLayout'
import { routeNames } from '@/constants/routeNames'
import { withAccount, type AccountProps } from '@/screens/wallet/components/withAccount'
import { MESSAGES } from '@/utils/exchange/dexConstants'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { migrateQIVProvide } from '../api/provideApi'
import { paramsWrapper } from '../components/paramsWrapper'
import Confirmation from '../components/request/Confirmation'
import { useServiceRequest, type RequestProps } from '../components/request/useServiceRequest'
import { useSuccessDialog, type SuccessProps } from '../components/request/useSuccessDialog'
import { termEnd } from '../models/lockTerms'
import type { GroupedCoin, PoolTerm } from '../models/poolGroups'
import { sendSignedRequest } from '../state/signedRequest'
import type { MigrateInputParams } from './MigrateInputScreen'

interface Migration extends Pick<MigrateInputParams, 'coins'> {
  /** The QIV lock entry. */
  coin: GroupedCoin
  /** Base units. */
  value: number
  selectedTerm: PoolTerm
}

/**
 * Adds this route to the shared `RouteParams`, so that its params are declared next to the screen
 * that reads them.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    PoolV2ProvideMigrateConfirm: MigrateInputParams & Migration & { text: string }
  }
}

type ConfirmData = Migration & { migrate: string; unlockTimeFormat: string }

const ROUTE = 'PoolV2ProvideMigrateConfirm'

const withMigrateConfirmData = paramsWrapper('Confirmation', (): ConfirmData | undefined => {
  const coin = useParam(ROUTE, 'coin')
  const coins = useParam(ROUTE, 'coins', [])
  const value = useParam(ROUTE, 'value')
  const selectedTerm = useParam(ROUTE, 'selectedTerm')
  // Params can be absent or of another kind at run time, whatever their types say. A term that
  // arrives as plain text ends here, as does a missing amount.
  if (!coin?.id || typeof value !== 'number' || typeof selectedTerm !== 'object') return undefined
  // For display only: with 9 decimals, 1500000000 base units read as 1.5. The request sends
  // `value` itself.
  const migrate = String(formatUtils.amountFull(value, coin.shadeDecimals))
  // The end of the term counts from the present moment, so it is worked out here and not carried
  // over from the input page.
  return { coin, coins, value, selectedTerm, migrate, unlockTimeFormat: termEnd(selectedTerm) }
})

const withMigrateSuccess = screenWrapper(({ migrate, coin, coins }: ConfirmData) => {
  const { navigate } = useNavigation()
  return useSuccessDialog(
    { title: `You migrated ${migrate} ${coin.symbol}`, description: 'Thank you.', buttonTitle: 'Sure thing' },
    () => navigate(routeNames.PoolV2History, { coins }),
  )
})

const withMigrateSubmit = screenWrapper((props: ConfirmData & AccountProps & SuccessProps) => {
  // `value` becomes `amount` once, and both `sendSignedRequest` and the post below take it, so
  // they work with the same figure in base units.
  const { account, wallet, coin, value: amount, selectedTerm, onSuccess } = props
  const paymentAddress = account.PaymentAddress ?? ''
  return useServiceRequest(
    freshToken =>
      sendSignedRequest(freshToken, {
        account,
        wallet,
        amount,
        subject: ['migrate provision', paymentAddress, coin.id],
        // The signature and the code come in as arguments, so the post can only be made once
        // `sendSignedRequest` has them. The lock is named by the `termID` of the chosen term, not
        // by that of `coin`, which may be another.
        post: (signEncode, verifyCode) =>
          migrateQIVProvide({ paymentAddress, signEncode, verifyCode, amount, termID: selectedTerm.termID }),
        fallback: MESSAGES.REQUEST_MIGRATE_TOKEN_ERROR,
      }),
    onSuccess,
  )
})

const MigrateConfirm = (props: ConfirmData & RequestProps) => {
  const amount = `${props.migrate} ${props.coin.symbol}`
  return (
    <Confirmation
      {...props}
      label="Migrate"
      amount={amount}
      rows={[
        ['Term ends', props.unlockTimeFormat],
        ['Migrate', amount],
      ]}
    />
  )
}

/**
 * Each wrapper relies on those around it: the success dialog names `migrate` and `coin` from the
 * params, and the submit wrapper needs those, the account and `onSuccess`.
 */
export default withLayout_2(withMigrateConfirmData(withMigrateSuccess(withAccount(withMigrateSubmit(MigrateConfirm)))))
