/*
 * Draws one history entry as a row of fixed height with two lines: type and amount above, time and
 * status below. A press hands the whole entry back through onOpen. An entry marked cancelable is
 * also wrapped in a swipe row whose button passes it to onCancel.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import SwipeRow from '@/components/common/SwipeRow'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { TOKEN } from '@/constants/testIds'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { generateTestId } from '@/utils/text/generateTestId'
import type { HistoryViewItem } from '../state/historyTypes'

/**
 * HistoryList computes row offsets from this number, so the row's style must keep exactly this
 * height whatever its texts hold. Changing the height in the style alone would misplace rows while
 * scrolling.
 */
export const ITEM_HEIGHT = 72

interface HistoryItemProps {
  history?: HistoryViewItem
  /** The widest that a text may be. */
  textWidth: number
  onOpen: (history: HistoryViewItem) => void
  onCancel?: (history: HistoryViewItem) => void
}

const styles = StyleSheet.create({
  item: { height: ITEM_HEIGHT, paddingHorizontal: 24, justifyContent: 'center', borderBottomWidth: 1 },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  main: { fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.medium, lineHeight: 24 },
  type: { maxWidth: 250, flexShrink: 1 },
  minor: { fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.small, lineHeight: 21 },
  remove: { backgroundColor: COLORS.red, alignItems: 'center', justifyContent: 'center' },
  removeText: { fontFamily: FONT.NAME.medium, color: COLORS.white },
})

/**
 * Builds props to spread onto a text element, with the content passed as children. A missing text
 * stays undefined and leaves the element empty, so the line keeps its layout.
 */
const oneLine = (testId: string, text?: string) => ({
  ...generateTestId(testId),
  numberOfLines: 1,
  children: text?.trim(),
})

const HistoryItem = ({ history, textWidth: maxWidth, onOpen, onCancel }: HistoryItemProps) => {
  // This hook stands before the early return because React needs the same hooks to run on every
  // render, with or without an entry.
  const { background1, border4 } = useColors()
  if (!history) return null
  const { txTypeStr, amountStr, timeStr, statusStr } = history
  const row = (
    <TouchableOpacity
      // Else screen readers would read out the texts' test names.
      accessibilityLabel={[txTypeStr, amountStr, timeStr, statusStr].filter(Boolean).join(', ')}
      style={[styles.item, { backgroundColor: background1, borderBottomColor: border4 }]}
      onPress={() => onOpen(history)}
    >
      <View style={styles.line}>
        <Text style={[styles.main, styles.type]} {...oneLine(TOKEN.TRANSACTION_TYPE, txTypeStr)} />
        <Text style={[styles.main, { maxWidth }]} {...oneLine(TOKEN.TRANSACTION_CONTENT, amountStr)} />
      </View>
      <View style={styles.line}>
        <Text3 style={[styles.minor, { maxWidth }]} {...oneLine(TOKEN.TRANSACTION_TIME, timeStr)} />
        <Text3 style={[styles.minor, { maxWidth }]} {...oneLine(TOKEN.TRANSACTION_STATUS, statusStr)} />
      </View>
    </TouchableOpacity>
  )
  // BridgeHistoryModel sets this flag for centralized shields that are pending or expired.
  if (!history.cancelable) return row
  const remove = (
    <TouchableOpacity style={styles.remove} onPress={() => onCancel?.(history)}>
      <Text style={styles.removeText}>Remove</Text>
    </TouchableOpacity>
  )
  return <SwipeRow button={remove}>{row}</SwipeRow>
}

/**
 * Memo compares props shallowly, so a row skips rendering only while its entry and both callbacks
 * keep their identity. HistoryList wraps its callback in useCallback for that.
 */
export default memo(HistoryItem)
