/*
 * Text, row and spacing styles for buying a node; the text styles spread their `FONT.STYLE` preset
 * first, so the size and line height written after it win.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

export const buyStyles = StyleSheet.create({
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 12, marginTop: 24 },
  bold: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium, lineHeight: 24, flexShrink: 1 },
  note: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.regular, lineHeight: 22 },
  error: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.small, lineHeight: 20, color: COLORS.orange, marginTop: 6 },
  button: { marginTop: 32 },
  content: { paddingBottom: 50 },
})
