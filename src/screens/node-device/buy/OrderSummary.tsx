/*
 * Sets out what an order costs: shipping, the total in dollars and, where it can be given, the
 * amount in the chosen coin with its rate. The figures arrive ready in totals; this code decides
 * which of them are certain enough to show. Its line component also serves the payment screen.
 */
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import Text4 from '@/components/core/Text4'
import type { Amount } from '@/utils/numbers/decimal'
import { formatUtils, UNKNOWN } from '@/utils/numbers/formatUtils'
import type { orderTotals } from '../models/order'
import { buyStyles } from './buyStyles'
import OrderNote from './OrderNote'

interface OrderSummaryProps {
  /** 0 until it is known. */
  unitPrice: number
  /** Absent until the shop has named it. */
  shippingFee?: number
  /**
   * Follows the word "Ships" in a note; when empty, the note is left out.
   */
  shipInfo: string
  /**
   * Taken from the function itself, so the two cannot drift apart.
   */
  totals: ReturnType<typeof orderTotals>
  symbol?: string
}

const styles = StyleSheet.create({ right: { textAlign: 'right' }, rate: { marginTop: 8 } })

/**
 * The 0 says that the amounts are already in whole units. The payment screen passes the coin's
 * decimals instead, for an amount in the smallest units.
 */
const inFull = (amount: Amount) => formatUtils.amountFull(amount, 0)

export const OrderSummaryLine = ({
  title,
  value,
  marginTop = 24,
}: {
  title: string
  value: string
  marginTop?: number
}) => (
  <View style={[buyStyles.line, { marginTop }]}>
    <Text style={buyStyles.bold}>{title}</Text>
    <Text style={[buyStyles.bold, styles.right]}>{value}</Text>
  </View>
)

/**
 * Undefined and 0 must be kept apart: undefined gives UNKNOWN, 0 gives 'FREE' and 25 gives '$25'.
 */
const shippingText = (fee?: number) => {
  if (fee === undefined) return UNKNOWN
  return fee ? `$${fee}` : 'FREE'
}

const OrderSummary = ({ unitPrice, shippingFee, shipInfo, totals, symbol }: OrderSummaryProps) => {
  const { dollars, inCoin } = totals
  // totals was worked out with 0 in place of a missing fee, so its sum may be shown only when both
  // the price and the fee are known. The coin lines depend on this as well as on inCoin.
  const isTotalKnown = unitPrice > 0 && shippingFee !== undefined
  return (
    <View testID="order-summary">
      <OrderSummaryLine title="Shipping" value={shippingText(shippingFee)} />
      {shippingFee === undefined && (
        <OrderNote description="The shop has not named its shipping fee yet. Pull down to ask again." />
      )}
      {!!shipInfo && <OrderNote description={`Ships ${shipInfo}`} />}
      {!!shippingFee && (
        <OrderNote description="Duties or taxes may be payable depending on your locality." marginTop={15} />
      )}
      <OrderSummaryLine title="Total" value={isTotalKnown ? `$${inFull(dollars)}` : UNKNOWN} />
      {isTotalKnown && inCoin && (
        <>
          <OrderSummaryLine title={`Pay with ${symbol}`} value={`${inFull(inCoin.total)} ${symbol}`} />
          <Text4 style={[buyStyles.note, styles.right, styles.rate]}>{`1 ${symbol} = $${inFull(inCoin.price)}`}</Text4>
        </>
      )}
    </View>
  )
}

export default OrderSummary
