/*
 * Lets the user type an amount and pick a lock term, then hands both to the confirmation route.
 * The outer layer reads the route parameters and derives the limits for the input from the coin
 * and the chosen term. The amount and validation layers work from those limits and supply the
 * text, the value and the error that the form shows. Nothing is sent from here.
 */
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { QIV } from '@/constants/coins'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { routeNames } from '@/constants/routeNames'
import { coinInputStyles as styles } from '@/screens/exchange/components/styles/coinInputStyles'
import { useColors } from '@/theme/useColors'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { AmountField, Line } from '../components/amount/AmountField'
import { TermPicker, useTermChoice, type TermChoice } from '../components/amount/TermPicker'
import { withAmountInput, type AmountInputProps } from '../components/amount/withAmountInput'
import { withProvideValidate, type ValidateProps } from '../components/amount/withProvideValidate'
import { paramsWrapper } from '../components/paramsWrapper'
import { lockTermsOf } from '../models/lockTerms'
import type { ProvideInputParams } from './provideParams'

const withProvideInputParams = paramsWrapper('Provide', () => {
  const coin = useParam('PoolV2ProvideInput', 'coin')
  const coins = useParam('PoolV2ProvideInput', 'coins', [])
  const isQiv = useParam('PoolV2ProvideInput', 'isQiv', false)
  const qivBalance = useParam('PoolV2ProvideInput', 'qivBalance', 0)
  // Called before the check for a missing coin, with an empty list in that case, because hooks
  // must run in the same order on every render.
  const choice = useTermChoice(coin ? lockTermsOf(coin) : [])
  if (!coin?.id) return undefined
  // Each term has its own minimum, and the service would refuse too small an amount only after it was paid.
  const inputMin = (choice.selectedTerm ?? coin).min || MAX_FEE_PER_TX
  // The limits follow the selected term, so switching terms can make an amount that was fine too
  // small. A minimum that is absent or 0 is replaced by `MAX_FEE_PER_TX`.
  const rules = { inputToken: coin, inputBalance: coin.balance, inputMin, fee: MAX_FEE_PER_TX }
  return { coin, coins, isQiv, qivBalance, ...choice, ...rules }
})

const ProvideInput = (props: ProvideInputParams & TermChoice & AmountInputProps & ValidateProps & { fee: number }) => {
  const { coin, coins, isQiv, qivBalance, inputText, inputValue, error, fee, payOnOrigin, selectedTerm } = props
  const { navigate } = useNavigation()
  const { blue1 } = useColors()
  // Passes on the number and the typed text side by side, and the same `fee` that the validation
  // used, so the next screen calculates with what was checked here. `feeToken` is QIV whatever
  // coin is provided.
  const review = () =>
    navigate(routeNames.PoolV2ProvideConfirm, {
      coins,
      coin,
      isQiv,
      qivBalance,
      value: inputValue,
      text: inputText,
      fee,
      feeToken: QIV,
      payOnOrigin,
      selectedTerm,
    })
  // The error line holds a space when there is no error, which keeps its height and stops the form
  // from jumping. The button is off for an empty text as well as for an error, as an untouched
  // field need not have an error yet. The coin's own rate is shown only when it is not locked.
  return (
    <>
      <Header title="Provide" />
      <ScrollViewBorder keyboardShouldPersistTaps="handled">
        <AmountField {...props} />
        {!coin.locked && <Text style={[styles.coinInterest, { color: blue1 }]}>{coin.displayInterest}</Text>}
        <Line />
        <Text style={[styles.error, !!error && { marginBottom: 8 }]}>{error || ' '}</Text>
        <TermPicker {...props} />
        <RoundCornerButton title="Provide" style={styles.button} disabled={!!error || !inputText} onPress={review} />
        <ExpandableInfoRow left="Balance" right={`${coin.displayFullBalance} ${coin.symbol}`} numberOfLines={2} />
        <ExpandableInfoRow left="Fee" right={`${formatUtils.amount(fee, QIV.shadeDecimals)} ${QIV.symbol}`} />
      </ScrollViewBorder>
    </>
  )
}

/**
 * Validation must sit inside the amount layer, and both inside the parameter layer, since props
 * flow inwards only.
 */
export default withLayout_2(withProvideInputParams(withAmountInput(withProvideValidate(ProvideInput))))
