import { Platform, StyleSheet } from 'react-native'
import { FONT } from '@/theme/font'

export const portfolioItemStyled = StyleSheet.create({
  entry: { paddingHorizontal: 24, paddingVertical: 16, borderBottomWidth: 1 },
  last: { borderBottomWidth: 0, marginBottom: 50 },
  title: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: FONT.SIZE.medium + 9 },
  pair: { flex: 1, marginRight: 8 },
  lines: { marginTop: 8 },
  // Android sets its lines tighter.
  line: { marginBottom: Platform.select({ android: 7, default: 1 }) },
})
