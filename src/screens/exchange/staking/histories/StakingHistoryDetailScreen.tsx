/*
 * Shows a single staking history entry, taken whole from the route param, with no store read or
 * fetch of its own. Without a `token` in the entry only the empty picture appears. Otherwise the
 * amount comes first, then one line for each fact, and one for each reward.
 */
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import { NOTHING_TO_SHOW } from '@/components/layout/NothingToShow'
import ScreenLayout from '@/components/layout/ScreenLayout'
import Hook from '@/screens/history/components/Hook'
import { txLink } from '@/screens/history/models/historyTexts'
import { linkingService } from '@/services/linkingService'
import { useParam } from '@/utils/navigation/useNavigation'
import type { StakingHistoryItem } from '../../state/staking/historySelectors'
import { STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { layout } from '../styles'
import { HistoryAmount } from './StakingHistoryRow'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    StakingHistoryDetail: { data?: StakingHistoryItem }
  }
}

const TxLine = ({ label, txId }: { label: string; txId: string }) => {
  const open = () => {
    // The request line is drawn even when its id is empty, so the press has to check before a link
    // is built. The response line is left out altogether in that case.
    if (txId) linkingService.openUrl(txLink(txId))
  }
  return <Hook label={label} valueText={txId} copyable openUrl handleOpenLink={open} />
}

const StakingHistoryDetail = () => {
  // This is the entry as it was handed over on navigation, so a later reload of the histories
  // doesn't change what is shown. Rewards are numbered from their index: the first, at 0, reads
  // `Reward 1`.
  const item = useParam('StakingHistoryDetail', 'data')
  return (
    <ScreenLayout header={STAKING_MESSAGES.history} scrollable contentStyle={layout.notice}>
      {/* A push message gives a text at most. */}
      {!item?.token && <EmptyBookIcon message={NOTHING_TO_SHOW} />}
      {item?.token && (
        <>
          <HistoryAmount item={item} />
          <TxLine label="TxID" txId={item.requestTx} />
          {!!item.respondTx && <TxLine label="RespondTx" txId={item.respondTx} />}
          <Hook label="Type" valueText={item.typeStr} />
          <Hook label="Status" valueText={item.statusStr} valueTextStyle={{ color: item.statusColor }} />
          <Hook label="TicketID" valueText={item.nftid} copyable disabled={!item.nftid} />
          <Hook label="Time" valueText={item.timeStr} />
          {item.rewards?.map(({ amountSymbolStr }, index) => (
            <Hook key={index} label={`Reward ${index + 1}`} valueText={amountSymbolStr} />
          ))}
        </>
      )}
    </ScreenLayout>
  )
}

export default StakingHistoryDetail
