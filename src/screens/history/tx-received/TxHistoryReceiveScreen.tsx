/*
 * Shows a received transaction that was handed over as a route parameter. Amount, memo, time and
 * type wait for the lookup in useReceivedDetail, while the status text and colour come straight
 * from the parameter. Rows without a value are marked disabled.
 */
import ScreenLayout from '@/components/layout/ScreenLayout'
import { openForeignLink } from '@/services/foreignLinks'
import { useParam } from '@/utils/navigation/useNavigation'
import Hook from '../components/Hook'
import NoTransaction from '../components/NoTransaction'
import { amountText, txLink } from '../models/historyTexts'
import { useReceivedDetail, type ReceivedEntry } from './useReceivedDetail'

/**
 * Declaration merging adds this route to the shared parameter map, which types the useParam call
 * below.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    TxHistoryReceive: {
      /** `typeText` is the label of the amount. */
      data?: { history?: ReceivedEntry; statusMessage?: string; statusColor?: string; typeText?: string }
    }
  }
}

/** One transaction that the account received, as the full node knows it. */
const TxHistoryReceiveScreen = () => {
  // Opened without data, each of these is undefined, and the placeholder shows as there is neither
  // an entry nor a status.
  const { history: entry, statusMessage, statusColor, typeText } = useParam('TxHistoryReceive', 'data') ?? {}
  const { loading, history } = useReceivedDetail(entry)
  // `history` is undefined until the lookup is done, so the fallback object keeps the
  // destructuring from throwing.
  const { id, quorlanTxID, amount, shadeDecimals = 0, symbol = '', statusDetail, memo, time, typeOf } = history ?? {}
  // The bare amount is kept apart because it also decides whether its row is disabled; joined with
  // the symbol, the text would never be empty.
  const shownAmount = amountText(amount, shadeDecimals, false)
  return (
    <ScreenLayout header="Transaction details" scrollable loading={loading}>
      {!entry && !statusMessage && <NoTransaction />}
      <Hook
        label="ID"
        valueText={`#${id}`}
        disabled={!id}
        copyable
        openUrl
        handleOpenLink={() => openForeignLink(txLink(quorlanTxID))}
      />
      <Hook label={typeText} valueText={`${shownAmount} ${symbol}`} disabled={!shownAmount} />
      <Hook
        label="Status"
        valueText={statusMessage}
        disabled={!statusMessage}
        valueTextStyle={!!statusColor && { color: statusColor }}
        message={statusDetail}
      />
      <Hook label="Memo" valueText={memo} disabled={!memo} copyable moreLines />
      <Hook label="Time" valueText={time} disabled={!time} />
      <Hook label="Type" valueText={typeOf} disabled={!typeOf} />
    </ScreenLayout>
  )
}

export default TxHistoryReceiveScreen
