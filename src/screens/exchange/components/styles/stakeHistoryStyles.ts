import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/** History entries of staking and Provide. */
export const stakeHistoryStyles = StyleSheet.create({
  wrapper: { flex: 1 },
  button: { marginVertical: 24 },
  buttonTitle: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 27 },
  error: { color: COLORS.red },
  bold: FONT.STYLE.bold,
  content: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.small, lineHeight: 21, color: COLORS.lightGrey36 },
  historyItem: { paddingVertical: 16, paddingHorizontal: 24 },
  historyTitle: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, marginBottom: 16 },
  right: { marginLeft: 'auto', textAlign: 'right' },
  row: { flexDirection: 'row' },
  center: { alignItems: 'center' },
  ellipsis: { flex: 1, marginRight: 16 },
})
