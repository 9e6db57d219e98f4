/*
 * Draws the preview of an order and sends it when "Confirm" is pressed. The route's parameters
 * become a `Preview`, which passes inwards through the wrappers composed at the end. The success
 * layer lies outside the submit layer, because sending calls the `showSuccess` it adds; the size
 * warning is worked out next, and the view receives all of it as plain props. The view keeps no
 * state of its own: `trading` opens the progress modal and `canTrade` unlocks the button.
 */
import { View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import Text from '@/components/core/Text'
import { tradeConfirmStyles as styles } from '@/components/form/tradeConfirmStyles'
import Header from '@/components/header/Header'
import { screenWrapper } from '@/components/layout/screenWrapper'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import ProgressTxModal from '@/components/modals/ProgressTxModal'
import { withWalletAndAccounts } from '@/screens/wallet/components/withWalletAndAccounts'
import { FONT } from '@/theme/font'
import { infoRowStyles } from '@/theme/infoRowStyles'
import PoolSizeRows from '../components/PoolSizeRows'
import PoweredByRow from '../components/PoweredByRow'
import TradeBalanceRow from '../components/TradeBalanceRow'
import { amountText } from '../state/trade/amountTexts'
import { calculateSizeImpact } from '../state/trade/poolMath'
import ConfirmFeeRows from './ConfirmFeeRows'
import { PREVIEW_TITLE, withTradeConfirmParams, type Preview } from './withTradeConfirmParams'
import { withTradeSubmit, type TradeSubmitProps } from './withTradeSubmit'
import { withTradeSuccess } from './withTradeSuccess'

const SIZE_WARNING = 'Do note that due to trade size, the price of this trade varies significantly from market price.'

/**
 * Works on the previewed amounts, not on the form's state. A preview without a usable minimum
 * arrives here with `minimumAmount` 0.
 */
const withSizeImpactWarning = screenWrapper(({ minimumAmount, outputToken, pair, slippage, quote }: Preview) => {
  const { impact, showWarning } = calculateSizeImpact(minimumAmount, outputToken, pair, slippage, quote)
  // An empty string stands for "no warning": the view tests it with `!!` and then draws no row.
  return { warning: impact && showWarning ? SIZE_WARNING : '' }
})

/**
 * The pool sizes are left out for an ERC20 trade unless its quote is marked `crossTrade`; with
 * `isErc20` false they are shown whatever the quote says.
 */
const TradeConfirm = (props: Preview & TradeSubmitProps & { warning: string }) => {
  // `inputText` is what the user pays and fills "Pay with", while `inputValue` is the base-unit
  // amount entering the pool, fills "Sell" and may be null.
  const { inputToken, inputValue, inputText, outputToken, minimumAmount, pair, quote, isErc20 } = props
  const { warning, error, trading, canTrade, onTrade } = props
  // Without the default, a coin lacking a symbol would print "undefined" after the amount.
  const { symbol = '', shadeDecimals } = inputToken
  return (
    <>
      <Header title={PREVIEW_TITLE} />
      <ScrollViewBorder testID="trade-preview">
        <View style={styles.mainInfo}>
          <Text style={styles.bigText}>Buy at least</Text>
          <Text numberOfLines={3} style={styles.bigText}>
            {`${amountText(minimumAmount, outputToken)} ${outputToken.symbol}`}
          </Text>
        </View>
        <ExpandableInfoRow left="Pay with" right={`${inputText} ${symbol}`} style={FONT.STYLE.bold} numberOfLines={2} />
        <TradeBalanceRow title="Sell" token={{ symbol, shadeDecimals }} balance={inputValue} />
        <ConfirmFeeRows />
        {(!isErc20 || quote?.crossTrade) && (
          <PoolSizeRows inputToken={inputToken} outputToken={outputToken} pair={pair} />
        )}
        <PoweredByRow network={quote?.network} />
        {!!warning && <Text style={[infoRowStyles.wrapper, infoRowStyles.text, styles.warning]}>{warning}</Text>}
        {!!error && <Text style={[infoRowStyles.wrapper, styles.error]}>{error}</Text>}
        <RoundCornerButton
          seenFirst
          title="Confirm"
          style={styles.button}
          disabled={!canTrade}
          onPress={() => void onTrade()}
        />
      </ScrollViewBorder>
      <ProgressTxModal open={trading} />
    </>
  )
}

// The accounts' loading screen takes the place of the view alone: a preview that has sent must not forget it.
export default withLayout_2(
  withTradeConfirmParams(withTradeSuccess(withTradeSubmit(withSizeImpactWarning(withWalletAndAccounts(TradeConfirm))))),
)
