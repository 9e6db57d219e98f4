/*
 * Defines one sheet of text, row, spacing and error styles from the theme's fonts and colours. The
 * title's line height grows with its font size; titles and values may shrink to fit their row.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

export const stakeStyles = StyleSheet.create({
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: FONT.SIZE.superMedium + 6, flexShrink: 1 },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 16, marginTop: 20 },
  section: { marginTop: 0, marginBottom: 24 },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 24 },
  value: { textAlign: 'right', flexShrink: 1 },
  paragraph: { marginTop: 20 },
  button: { marginTop: 32 },
  error: { color: COLORS.red, fontSize: FONT.SIZE.regular, marginTop: 12 },
})
