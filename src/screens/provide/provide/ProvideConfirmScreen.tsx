/*
 * Shows a provision for a last look and sends it when the user confirms. The route parameters are
 * first checked and turned into display texts and the amount that the pool receives. The next
 * layers add the success dialog, the account and the submit function, and the innermost component
 * only lays out the rows. Amounts stay in base units until they are written as text.
 */
import { useRef } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { withLayout_2 } from '@/components/layout/withLayout'
import { QIV } from '@/constants/coins'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { routeNames } from '@/constants/routeNames'
import { withAccount, type AccountProps } from '@/screens/wallet/components/withAccount'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { paramsWrapper } from '../components/paramsWrapper'
import Confirmation from '../components/request/Confirmation'
import { useServiceRequest, type RequestProps } from '../components/request/useServiceRequest'
import { useSuccessDialog, type SuccessProps } from '../components/request/useSuccessDialog'
import { isProvidable, termEnd } from '../models/lockTerms'
import { reportAgain, sendProvision, type Unreported } from '../state/provision'
import type { ProvideConfirmParams } from './provideParams'

interface ConfirmData extends Pick<ProvideConfirmParams, 'coin' | 'coins' | 'fee' | 'feeToken' | 'selectedTerm'> {
  /** Base units that the pool receives. */
  originProvide: number
  provide: string
  /** What leaves the wallet of this coin. */
  deposit: string
  unlockTimeFormat: string
}

const ROUTE = 'PoolV2ProvideConfirm'

const withProvideConfirmData = paramsWrapper('Confirmation', (): ConfirmData | undefined => {
  const coin = useParam(ROUTE, 'coin')
  const coins = useParam(ROUTE, 'coins', [])
  const value = useParam(ROUTE, 'value')
  const fee = useParam(ROUTE, 'fee', MAX_FEE_PER_TX)
  const feeToken = useParam(ROUTE, 'feeToken', QIV)
  const isQiv = useParam(ROUTE, 'isQiv')
  const payOnOrigin = useParam(ROUTE, 'payOnOrigin')
  const selectedTerm = useParam(ROUTE, 'selectedTerm')
  // The type checks come before the arithmetic: with a text among the operands, `+` would join
  // instead of add.
  if (!coin?.id || typeof value !== 'number' || typeof fee !== 'number') return undefined

  // With a value of 5e9 and a fee of 100 the pool receives 4,999,999,900 if `payOnOrigin` is set,
  // else the full 5e9. The minimum is checked against this amount, not against the value typed.
  const originProvide = payOnOrigin ? value - fee : value
  // A push message can lay its texts over the parameters of the open screen.
  if (!isProvidable(coin, selectedTerm, originProvide)) return undefined
  // The deposit written below includes the fee only for QIV, since the fee is paid in that coin:
  // 5e9 provided at a fee of 100 takes 5,000,000,100 from the wallet.
  const write = (amount: number) => String(formatUtils.amountFull(amount, coin.shadeDecimals))
  return {
    coin,
    coins,
    fee,
    feeToken,
    selectedTerm,
    originProvide,
    provide: write(originProvide),
    deposit: write(isQiv ? originProvide + fee : value),
    unlockTimeFormat: selectedTerm ? termEnd(selectedTerm) : '',
  }
})

/**
 * The dialog's action leads on to the history, which gets the same `coins` that came with the
 * route.
 */
const withProvideSuccess = screenWrapper(({ provide, coin, coins }: ConfirmData) => {
  const { navigate } = useNavigation()
  const title = `You provided ${provide} ${coin.symbol}`
  return useSuccessDialog(
    { title, description: 'Thanks for helping people trade with freedom.', buttonTitle: 'Sure thing' },
    () => navigate(routeNames.PoolV2History, { coins }),
  )
})

/**
 * Keeps what a sent provision left unreported, so that the next attempt reports that one again and
 * does not pay a second time. A ref serves here because the value must outlast renders but never
 * needs to cause one.
 */
const withProvideSubmit = screenWrapper((props: ConfirmData & AccountProps & SuccessProps) => {
  const { account, wallet, coin, fee, originProvide, selectedTerm, onSuccess } = props
  const unreported = useRef<Unreported>(undefined)
  // The term chosen by the user goes before the coin's own, which applies when nothing was
  // selected.
  const terms = {
    paymentAddress: account.PaymentAddress ?? '',
    amount: originProvide,
    tokenId: coin.id,
    locked: coin.locked,
    termID: (selectedTerm ?? coin).termID,
  }
  return useServiceRequest(async freshToken => {
    const outcome = await (unreported.current
      ? reportAgain(unreported.current, freshToken)
      : sendProvision({ account, wallet, masterAddress: coin.masterAddress, fee, terms }, freshToken))
    // Written after every outcome: a successful report clears it. If the call throws, the earlier
    // value stays for the next attempt.
    unreported.current = outcome.unreported
    return outcome
  }, onSuccess)
})

const ProvideConfirm = (props: ConfirmData & RequestProps) => {
  const { coin, provide, deposit, unlockTimeFormat, fee, feeToken } = props
  return (
    <Confirmation
      {...props}
      label="Provide"
      amount={`${provide} ${coin.symbol}`}
      rows={[
        ['Term ends', unlockTimeFormat],
        ['Deposit', `${deposit} ${coin.symbol}`],
        ['Fee', `${formatUtils.amount(fee, feeToken.shadeDecimals)} ${feeToken.symbol}`],
      ]}
    />
  )
}

/**
 * The order matters: the submit layer needs `onSuccess` and the account from the layers around it,
 * and both it and the success dialog need the checked data.
 */
export default withLayout_2(withProvideConfirmData(withProvideSuccess(withAccount(withProvideSubmit(ProvideConfirm)))))
