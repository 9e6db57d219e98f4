/*
 * Draws one history entry as a pressable row, with the coin and amount above and the type and
 * status below. For an entry with a reward list the amount is left out, and the status becomes a
 * press area of its own that opens the rewards sheet. The line with coin and amount is exported,
 * so the detail screen shows it in the same way.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ArrowDown from '@/components/icons/ArrowDown'
import { useColors } from '@/theme/useColors'
import { useAppDispatch } from '@/utils/store/state'
import { actionShowRewards } from '../../components/sheets'
import { stakeHistoryStyles } from '../../components/styles/stakeHistoryStyles'
import { itemStyle } from '../../components/styles/stakingStyles'
import type { StakingHistoryItem } from '../../state/staking/historySelectors'
import { CoinLine, Figure } from '../rows'

interface StakingHistoryRowProps {
  item: StakingHistoryItem
  isFirst: boolean
  /**
   * Receives the entry itself, so one function can serve all rows.
   */
  onPress: (item: StakingHistoryItem) => void
}

/**
 * The colour follows the theme and is added at render. The first row gets neither, so lines stand
 * between rows and not above the list.
 */
const styles = StyleSheet.create({ parted: { borderTopWidth: 1 } })

/** An entry's coin and amount; rewards may be of several coins, and stand elsewhere. */
export const HistoryAmount = ({ item }: { item: StakingHistoryItem }) => (
  <CoinLine token={item.token}>{!item.showRewardList && <Figure>{item.amountStr}</Figure>}</CoinLine>
)

const StakingHistoryRow = ({ item, isFirst, onPress }: StakingHistoryRowProps) => {
  const dispatch = useAppDispatch()
  const { border4 } = useColors()
  // `rewards` may be missing; with the default, `map` below still has an array to work on.
  const { typeStr, statusStr, statusColor, showRewardList, rewards = [] } = item
  const status = <Text style={[stakeHistoryStyles.content, { color: statusColor }]}>{statusStr}</Text>
  const showRewards = () =>
    dispatch(actionShowRewards(rewards.map(({ token, amountStr }) => ({ token, rewardStr: amountStr }))))
  return (
    <TouchableOpacity style={!isFirst && [styles.parted, { borderTopColor: border4 }]} onPress={() => onPress(item)}>
      <HistoryAmount item={item} />
      <View style={itemStyle.subRow}>
        <Text style={stakeHistoryStyles.content}>{typeStr}</Text>
        {showRewardList ? (
          <TouchableOpacity style={itemStyle.arrowRow} hitSlop={8} onPress={showRewards}>
            {status}
            <ArrowDown />
          </TouchableOpacity>
        ) : (
          status
        )}
      </View>
    </TouchableOpacity>
  )
}

export default memo(StakingHistoryRow)
