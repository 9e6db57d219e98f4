import Header from '@/components/header/Header'
import NothingToShow from '@/components/layout/NothingToShow'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { HEADER_TABS } from '@/constants/legacyLiquidity'
import { getPrivacyDataByTokenID, type MaybeCoin } from '@/screens/coins/state/coinLookup'
import { styled } from '@/screens/history/components/detailStyles'
import Hook, { type HookProps } from '@/screens/history/components/Hook'
import { txLink } from '@/screens/history/models/historyTexts'
import { linkingService } from '@/services/linkingService'
import { useAppSelector } from '@/utils/store/state'
import type { HistoryView } from '../state/liquidity/historySelectors'
import { fullAmount } from './coinTexts'
import { withLiquidityHistoryDetail, type HistoryDetailProps } from './withLiquidityHistoryDetail'

const txRow = (label: string, txId = ''): HookProps => ({
  label,
  valueText: txId,
  copyable: true,
  openUrl: true,
  handleOpenLink: () => {
    if (txId) linkingService.openUrl(txLink(txId))
  },
})

const responseRow = (label: string, txId?: string): HookProps => ({ ...txRow(label, txId), disabled: !txId })

const amountRow = (label: string, amount: number | undefined, coin: MaybeCoin): HookProps => ({
  label,
  valueText: fullAmount(amount, coin),
  disabled: !amount,
})

const removalRows = (history: HistoryView, token1: MaybeCoin, token2: MaybeCoin): HookProps[] => [
  txRow('TxID', history.requestTx),
  responseRow('ResponseTx1', history.responseTx1),
  amountRow('Amount1', history.amount1, token1),
  { label: 'Status', valueText: history.statusText },
  responseRow('ResponseTx2', history.responseTx2),
  amountRow('Amount2', history.amount2, token2),
]

const feeRows = (history: HistoryView, token1: MaybeCoin, token2: MaybeCoin): HookProps[] => [
  txRow('TxID', history.requestTx),
  responseRow('RespondTx', history.respondTx),
  amountRow('Amount', history.amount, token1),
  { label: 'Status', valueText: history.statusText },
  { label: 'Pair', valueText: [token1.symbol, token2.symbol].join('-') },
]

const HistoryWithdrawDetail = ({ history, historyTab }: HistoryDetailProps) => {
  const coinOf = useAppSelector(getPrivacyDataByTokenID)
  const rowsOf = historyTab === HEADER_TABS.Remove ? removalRows : feeRows
  if (!history) return <NothingToShow title="Liquidity" />
  const rows = rowsOf(history, coinOf(history.tokenId1), coinOf(history.tokenId2))
  return (
    <>
      <Header title="Liquidity" />
      <ScrollViewBorder testID="liquidity-history-detail">
        {rows.map(row => (
          <Hook key={row.label} labelStyle={styled.shortLabel} {...row} />
        ))}
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(withLiquidityHistoryDetail(HistoryWithdrawDetail))
