/*
 * Pays a placed order with the account in use. The order and its first balances arrive as route
 * parameters, which are checked before Payment is drawn. A press on the button tests the balances,
 * reads them again if they fall short, and then dispatches the payment. The outcome moves stage on
 * from 'unpaid'; after a payment or a failure the button stays off for as long as the screen
 * lives.
 */
import { useRoute } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Balance from '@/components/common/Balance'
import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import Text from '@/components/core/Text'
import ScreenLayout from '@/components/layout/ScreenLayout'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import SuccessModal from '@/components/modals/SuccessModal'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { routeNames } from '@/constants/routeNames'
import { ExHandler } from '@/errors/ExHandler'
import { KeepAwake } from '@/platform/KeepAwake'
import BalanceFailure from '@/screens/node/components/BalanceFailure'
import { withAccount, type AccountProps } from '@/screens/wallet/components/withAccount'
import { watchDefaultAccount } from '@/screens/wallet/state/account/watchDefaultAccount'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { useAppDispatch } from '@/utils/store/state'
import { amountPayable, shortfallOf, type Balances, type PlacedOrder } from '../models/order'
import { actionPayOrder } from '../state/payOrder'
import { buyStyles } from './buyStyles'
import OrderNote from './OrderNote'
import { OrderSummaryLine } from './OrderSummary'
import { useOrderBalances } from './useBalances'

/**
 * BuyNodeScreen spreads an order and the balances into one flat object, and this is its type.
 */
type Order = PlacedOrder & Balances

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    PaymentBuyNodeScreen: Order
  }
}

/**
 * The first test is needed because typeof null is 'object' too.
 */
const isRecord = (value: unknown) => !!value && typeof value === 'object'

/** A push message brings texts at most. */
const isOrder = (params: Partial<Order> = {}): params is Order =>
  typeof params.amount === 'number' && isRecord(params.coin) && isRecord(params.fee)

/**
 * A component of its own, so that its hooks run just when there is a valid order.
 */
const Payment = ({ order, account, wallet }: AccountProps & { order: Order }) => {
  const { orderId, coin, fee, exchangeRate } = order
  const { balances, isKnown, hasFailed, retry, readAnew } = useOrderBalances({ account, wallet }, order)
  const dispatch = useAppDispatch()
  const { backTo } = useNavigation()
  const { guard, isPaying } = usePayGuard()
  const [error, setError] = useState('')
  // Runs from 'unpaid' to 'failed', or to 'paid' and then 'left'. No path leads back to 'unpaid'.
  const [stage, setStage] = useState<'unpaid' | 'failed' | 'paid' | 'left'>('unpaid')
  /** Set before the next draw can switch the button off. */
  const hasEnded = useRef(false)

  /** Coins may have come since the balances were read, so one that is too small is read anew. */
  const canPay = async () => {
    // shortfallOf answers with a message, and an empty one means that the coins suffice. The
    // balances are spread last, so they replace those that came with the order.
    if (!shortfallOf({ ...order, ...balances })) return true
    // Made before the wait and asked after it, so that a change of account during the reading is
    // noticed. The payment then does not go ahead.
    const isStillPayer = dispatch((_, getState) => watchDefaultAccount(getState))
    const latest = await readAnew()
    // If the reading yields nothing, the text is empty, which also wipes an older message. The
    // return value therefore tests latest as well: no message alone does not mean that there is
    // enough.
    const shortfall = latest ? shortfallOf({ ...order, ...latest }) : ''
    setError(shortfall)
    return !!latest && !shortfall && isStillPayer()
  }

  const pay = async () => {
    // The flag comes first, so a late press after the end does not even read balances.
    if (hasEnded.current || !(await canPay())) return
    try {
      const { txId } = await dispatch(actionPayOrder(order))
      // Without a transaction id the order stays 'unpaid' and hasEnded stays false, so the button
      // can be used again.
      if (!txId) return
      setStage('paid')
    } catch (failure) {
      const handler = new ExHandler(failure)
      // The message stays on the screen beside the order ID, as no later step clears it.
      setError(handler.getMessage(handler.message))
      setStage('failed')
      // The coins may have left.
      void readAnew()
    }
    // Reached after success and failure alike. A failed attempt also ends the matter here, because
    // a second press could pay twice if the first transaction did go out.
    hasEnded.current = true
  }

  const leave = () => {
    // The success dialog is visible just for 'paid', so this hides it before the navigation
    // begins.
    setStage('left')
    backTo(routeNames.Node)
  }

  // The offer to read the balances again replaces the button only while the order is unpaid. The
  // fee's coin gets its own balance row when it differs from the coin that pays; otherwise the
  // same balance would stand there twice. The success dialog waits for isPaying to end, so that
  // the two modals are not up together.
  return (
    <View testID="order-payment">
      <KeepAwake />
      <OrderNote description="Amount payable" marginTop={0} />
      <OrderSummaryLine
        title={String(formatUtils.amountFull(amountPayable(order), coin.shadeDecimals))}
        value={coin.symbol}
        marginTop={8}
      />
      {!!error && <Text style={buyStyles.error}>{error}</Text>}
      <OrderNote description="Order ID" marginTop={24} />
      <Text selectable style={[buyStyles.bold, { marginTop: 8 }]}>
        {orderId}
      </Text>
      <View style={[buyStyles.button, { marginBottom: 24 }]}>
        {hasFailed && stage === 'unpaid' ? (
          <BalanceFailure onRetry={retry} />
        ) : (
          <RoundCornerButton
            title="Buy now"
            disabled={!isKnown || stage !== 'unpaid'}
            seenFirst
            onPress={() => void guard(pay)}
          />
        )}
      </View>
      <ExpandableInfoRow left="Exchange rate" right={`1 ${coin.symbol} = $${exchangeRate}`} />
      {!hasFailed && <Balance token={coin} balance={balances.coinBalance} />}
      {!hasFailed && fee.id !== coin.tokenId && <Balance token={fee.coin} balance={balances.qivBalance} />}
      <Balance title="Network fee" token={fee.coin} balance={fee.value} />
      {isPaying && <LoadingTxModal />}
      <SuccessModal
        visible={stage === 'paid' && !isPaying}
        title="Payment successful."
        extraInfo="You’ll receive an order confirmation within 24 hours."
        closeSuccessDialog={leave}
      />
    </View>
  )
}

/** Pays an order that was just placed. */
const PaymentBuyNodeScreen = (payer: AccountProps) => {
  const { goBack } = useNavigation()
  // These parameters can have any shape at run time, or be absent. isOrder turns absent ones into
  // an empty object, which then fails on the amount.
  const { params } = useRoute()
  // Read once: a push message that names this route lays its own parameters over the order's.
  const [order] = useState(() => (isOrder(params) ? params : undefined))
  // Navigation belongs in an effect, not in the drawing itself. Until it takes place, the layout
  // stands there without content.
  useEffect(() => {
    if (!order) goBack()
  }, [order, goBack])

  return (
    <ScreenLayout header="Payment" scrollable>
      {order && <Payment {...payer} order={order} />}
    </ScreenLayout>
  )
}

export default withAccount(PaymentBuyNodeScreen)
