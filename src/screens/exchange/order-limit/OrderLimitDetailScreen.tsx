/*
 * Shows one limit order as a list of labelled rows, with a button that copies them all as text.
 * The order is taken from the store, where it has to be put before this screen opens; without one,
 * a notice stands in for the rows. Opening the screen and pulling it down both run the same load,
 * and the rows are built anew from whatever the store then holds.
 */
import { useCallback, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import BtnCopy from '@/components/buttons/BtnCopy'
import Notice from '@/components/common/Notice'
import { clipboard } from '@/components/copy-qr/clipboard'
import RefreshControl from '@/components/core/RefreshControl'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { txLink } from '@/screens/history/models/historyTexts'
import { linkingService } from '@/services/linkingService'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import TradeOrderDetail, { OrderDetailValue, styled, type DetailRow } from '../components/trade/TradeOrderDetail'
import { actionFetchDataOrderDetail } from '../state/order-limit/orderListActions'
import { orderDetailSelector, type LimitOrderDisplay } from '../state/order-limit/orderListSelectors'

const styles = StyleSheet.create({ atTop: { alignItems: 'flex-start' }, lines: { flex: 1, gap: 8 } })

/**
 * These props are shared by the single transaction rows and the lines of the response row. A
 * missing id gives an empty value, by which rowsOf drops the whole row, so the link isn't offered
 * without an id.
 */
const transaction = (txId?: string) => ({
  value: txId && `#${txId}`,
  copiable: true,
  openUrl: true,
  handleOpenUrl: () => linkingService.openUrl(txLink(txId)),
})

/**
 * The value decides whether a row is kept and is also the text that gets copied, so a row with a
 * customValue still needs it. Response ids 'a' and 'b' give '\na,\nb', each on a line of its own
 * under the label; no ids give an empty text, and the row goes. Labels must stay unique, since
 * they serve as the list keys.
 */
const rowsOf = ({ respondTxs = [], ...order }: LimitOrderDisplay): DetailRow[] =>
  [
    { label: 'Pool ID', value: order.poolId, copiable: true },
    { label: 'Request Tx', ...transaction(order.requestTx) },
    { label: 'Time', value: order.timeStr },
    { label: 'Sell', value: order.sellStr },
    { label: 'Buy', value: order.buyStr },
    { label: 'Fill', value: order.percentStr1 },
    { label: 'Status', value: order.statusStr },
    { label: 'Rate', value: order.rateStr, customValue: <Text style={styled.value}>{order.rateStr}</Text> },
    { label: 'Network fee', value: order.networkfeeAmountStr },
    {
      label: 'Response Tx',
      value: respondTxs.map(txId => `\n${txId}`).join(','),
      hookStyled: styles.atTop,
      customValue: (
        <View style={styles.lines}>
          {respondTxs.map(txId => (
            <OrderDetailValue key={txId} {...transaction(txId)} />
          ))}
        </View>
      ),
    },
    { label: 'Cancel Tx', ...transaction(order.cancelTxId) },
  ].filter(({ value }) => value)

const OrderLimitDetailScreen = () => {
  const dispatch = useAppDispatch()
  const { order, fetching } = useAppSelector(orderDetailSelector)
  // Memoised so that the effect runs at mount and not after each render. The void matters too: an
  // effect must not return a promise.
  const load = useCallback(() => void dispatch(actionFetchDataOrderDetail()), [dispatch])
  useEffect(load, [load])

  const rows = order ? rowsOf(order) : []
  // Copies just the rows on screen, one 'label: value' per line, as the empty ones are already
  // filtered out.
  const copyAll = () => void clipboard.set(rows.map(({ label, value }) => `${label}: ${value}`).join('\n'))

  return (
    <>
      <Header
        title="Order details"
        rightHeader={order && <BtnCopy accessibilityLabel="Copy all" onPress={copyAll} />}
      />
      <ScrollViewBorder refreshControl={<RefreshControl refreshing={fetching} onRefresh={load} />}>
        {!order && <Notice text="Choose one of your orders on the Trade tab to see its details." />}
        {rows.map(row => (
          <TradeOrderDetail key={row.label} {...row} />
        ))}
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(OrderLimitDetailScreen)
