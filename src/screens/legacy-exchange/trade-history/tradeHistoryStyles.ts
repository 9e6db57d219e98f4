import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

export const tradeHistoryStyles = StyleSheet.create({
  sheet: { flex: 1, overflow: 'hidden' },
  title: { ...FONT.STYLE.bold, fontSize: 20, marginVertical: 30, marginHorizontal: 24 },
  list: { flexGrow: 1, paddingHorizontal: 24 },
  waiting: { flex: 1, justifyContent: 'center' },
  historyItem: { marginBottom: 30, gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center' },
  buttonTitle: { ...FONT.STYLE.medium, fontSize: 20 },
  content: { color: COLORS.lightGrey36 },
  id: { maxWidth: 200, marginLeft: 10 },
  description: { flex: 1 },
  status: { marginHorizontal: 10 },
})
