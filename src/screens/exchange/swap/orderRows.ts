import { type SwapOrderView } from '../state/swap/swapHistorySelectors'

export interface OrderRow {
  label: string
  value: string
  copiable?: boolean
  /** The transaction whose page in the explorer the row links to. */
  txId?: string
  /** Stand one under the other in place of the value, which is then only copied. */
  txIds?: readonly string[]
  /** Too long for one line. */
  wraps?: boolean
}

/** The rows of a swap's detail that have something to tell. */
export const orderRows = (order: SwapOrderView): OrderRow[] => {
  const { tradeID, requestTx, respondTxs = [] } = order
  if (!requestTx) return []
  const rows: Partial<OrderRow>[] = [
    { label: 'Trade ID', value: tradeID ? `#${tradeID}` : '', copiable: true },
    { label: 'Request Tx', value: `#${requestTx}`, copiable: true, txId: requestTx },
    { label: 'Time', value: order.timeStr },
    { label: 'Sell', value: order.sellStr },
    { label: 'Buy', value: order.buyStr },
    { label: 'Status', value: order.statusStr },
    { label: 'Rate', value: order.rateStr, wraps: true },
    { label: 'Fee', value: order.tradingFeeStr },
    { label: 'Network fee', value: order.tradingFeeByQIV ? '' : order.networkfeeAmountStr },
    { label: 'Response Tx', value: respondTxs.map(id => `\n${id}`).join(','), txIds: respondTxs },
    { label: 'Exchange', value: order.exchange },
  ]
  return rows.filter((row): row is OrderRow => !!row.value)
}

export const textOfRows = (rows: readonly OrderRow[]): string =>
  rows.map(({ label, value }) => `${label}: ${value}`).join('\n')
