import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import NothingToShow from '@/components/layout/NothingToShow'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { styled } from '@/screens/history/components/detailStyles'
import Hook, { type HookProps } from '@/screens/history/components/Hook'
import { txLink } from '@/screens/history/models/historyTexts'
import { linkingService } from '@/services/linkingService'
import { withHistoryParam } from '@/utils/navigation/withHistoryParam'
import { useAppSelector } from '@/utils/store/state'
import { dexHistoryStyles } from '../components/dexHistoryStyles'
import type { ShadeDexTradeHistoryModel } from '../models/ShadeDexTradeHistoryModel'
import { TRANSFER_STATUS } from '../state/dex/dexStatus'
import { maxPriceSelector } from '../state/trade/tradeSelectors'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    TradeHistoryDetail: { history: ShadeDexTradeHistoryModel }
  }
}

const styles = StyleSheet.create({ heading: { marginTop: 6, marginBottom: 15, gap: 6 } })

const txRow = (label: string, txId?: string): HookProps => ({
  label,
  valueText: txId,
  copyable: true,
  openUrl: !!txId,
  handleOpenLink: () => linkingService.openUrl(txLink(txId)),
})

const responseRows = (responseTx: ShadeDexTradeHistoryModel['responseTx']): HookProps[] => {
  const ids = [responseTx ?? []].flat().filter(Boolean)
  return ids.map((id, place) => txRow(ids.length === 1 ? 'ResponseTx' : `ResponseTx${place + 1}`, id))
}

const Detail = ({ history }: { history: ShadeDexTradeHistoryModel }) => {
  const { sellTokenId, buyTokenId, sellAmount, buyAmount, status } = history
  const price = useAppSelector(maxPriceSelector)(sellTokenId, buyTokenId, sellAmount, buyAmount)
  const rows: HookProps[] = [
    txRow('RequestTx', history.requestTx),
    ...responseRows(history.responseTx),
    { label: 'Buy', valueText: `${buyAmount} ${history.buyTokenSymbol}` },
    { label: 'Sell', valueText: `${sellAmount} ${history.sellTokenSymbol}` },
    { label: 'Trading fee', valueText: `${history.tradingFee ?? 0} ${history.tradingFeeTokenSymbol}` },
    { label: 'Time', valueText: history.createdAt },
    { label: 'Status', valueText: status },
    { label: 'Account', valueText: history.account },
    { label: 'Exchange', valueText: history.exchange },
    { label: status === TRANSFER_STATUS.SUCCESSFUL ? 'Price' : 'Max price', valueText: price ?? '', disabled: !price },
  ]
  return (
    <ScrollViewBorder testID="trade-history-detail">
      <View style={styles.heading}>
        <Text style={dexHistoryStyles.buttonTitle}>{history.type}</Text>
        <Text style={dexHistoryStyles.content}>{history.description}</Text>
      </View>
      {rows.map(row => (
        <Hook key={row.label} labelStyle={styled.shortLabel} {...row} />
      ))}
    </ScrollViewBorder>
  )
}

const TradeHistoryDetail = ({ history }: { history?: ShadeDexTradeHistoryModel }) =>
  history?.type ? (
    <>
      <Header title="shadeDEX" />
      <Detail history={history} />
    </>
  ) : (
    <NothingToShow title="shadeDEX" />
  )

export default withLayout_2(withHistoryParam(TradeHistoryDetail))
