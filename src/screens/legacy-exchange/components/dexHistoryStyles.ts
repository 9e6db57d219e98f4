import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/** The detail screens of the older exchange's histories. */
export const dexHistoryStyles = StyleSheet.create({
  button: { marginVertical: 50 },
  buttonTitle: { ...FONT.STYLE.medium, fontSize: 20 },
  error: { color: COLORS.red },
  bold: FONT.STYLE.bold,
  content: { color: COLORS.lightGrey36 },
  historyItem: { marginVertical: 30 },
  right: { textAlign: 'right' },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
})
