/*
 * Draws the rows of the three history lists. HistoryRow holds the common look, and the exported
 * items fill it with the texts of their kind and open the matching detail screen on a press. They
 * hand the whole entry along as a route param, so the detail screen needs no lookup of its own.
 * Withdrawals can carry a button of their own that opens the rewards in a sheet.
 */
import { memo, type ReactNode } from 'react'
import { View } from 'react-native'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ArrowDown from '@/components/icons/ArrowDown'
import Row from '@/components/layout/Row'
import { routeNames } from '@/constants/routeNames'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { actionShowRewards } from '../components/sheets'
import type { ContributeView, RemoveLPView, WithdrawFeeLPView } from '../models/liquidityHistoryViews'
import { historyRowStyles } from './historyRowStyles'

/**
 * The items are wrapped in `memo`, so a row is spared a render by its parent while `history` is
 * the same object and `isLast` is unchanged. A selector that builds new objects each time would
 * undo this.
 */
interface ItemProps<History> {
  history: History
  isLast: boolean
}

interface HistoryRowProps {
  title: string
  description: string
  status?: string
  /** A button in the status's place. It lies over the row, not in it, so that its presses stay its own. */
  statusButton?: ReactNode
  /**
   * Adds the extra style for the end of the list.
   */
  isLast: boolean
  onPress: () => void
}

/**
 * The button is a sibling of the touchable row, not its child. An empty status draws no text at
 * all.
 */
const HistoryRow = ({ title, description, status, statusButton, isLast, onPress }: HistoryRowProps) => (
  <View style={isLast && historyRowStyles.last}>
    <TouchableOpacity style={[historyRowStyles.row, { borderBottomColor: useColors().border4 }]} onPress={onPress}>
      <Text style={historyRowStyles.title}>{title}</Text>
      <Row spaceBetween>
        <Text3 style={historyRowStyles.description}>{description}</Text3>
        {!!status && <Text3 style={historyRowStyles.status}>{status}</Text3>}
      </Row>
    </TouchableOpacity>
    {statusButton}
  </View>
)

/**
 * An entry without a `poolId` is titled as the creation of a pool, as there was none yet to
 * contribute to.
 */
export const ContributeHistoryItem = memo(function ContributeHistoryItem({
  history,
  isLast,
}: ItemProps<ContributeView>) {
  const { navigate } = useNavigation()
  return (
    <HistoryRow
      title={history.poolId ? 'Contribute' : 'Create pool'}
      description={history.contributeAmountDesc}
      status={history.statusStr}
      isLast={isLast}
      onPress={() => navigate(routeNames.ContributeHistoryDetail, { history })}
    />
  )
})

/**
 * The description is the removed amount; the time appears only among the detail rows.
 */
export const RemoveLPHistoryItem = memo(function RemoveLPHistoryItem({ history, isLast }: ItemProps<RemoveLPView>) {
  const { navigate } = useNavigation()
  return (
    <HistoryRow
      title="Remove"
      description={history.removeLPAmountDesc}
      status={history.statusStr}
      isLast={isLast}
      onPress={() => navigate(routeNames.RemoveLPDetail, { history })}
    />
  )
})

export const WithdrawFeeLPHistoryItem = memo(function WithdrawFeeLPHistoryItem(props: ItemProps<WithdrawFeeLPView>) {
  const { history, isLast } = props
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  // The sheet takes its amounts as `rewardStr`, so the entry's `amountStr` is renamed on the way.
  const openRewards = () =>
    dispatch(actionShowRewards(history.rewards.map(({ token, amountStr }) => ({ token, rewardStr: amountStr }))))
  // The status appears once, either as plain text or inside the button: where `showRewards` is
  // set, the text is left undefined and the button shows the same words with an arrow. Otherwise
  // `statusButton` is falsy and nothing lies over the row. A press beside the button still opens
  // the details.
  return (
    <HistoryRow
      title="Withdraw"
      description={history.timeStr}
      status={history.showRewards ? undefined : history.statusStr}
      statusButton={
        history.showRewards && (
          <TouchableOpacity style={historyRowStyles.statusButton} hitSlop={12} onPress={openRewards}>
            <Text3 style={historyRowStyles.status}>{history.statusStr}</Text3>
            <ArrowDown />
          </TouchableOpacity>
        )
      }
      isLast={isLast}
      onPress={() => navigate(routeNames.WithdrawFeeLPDetail, { history })}
    />
  )
})
