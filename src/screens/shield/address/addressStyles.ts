/*
 * Holds the page and text styles that the parts of the shield address screen share, built from the
 * app's font and color tables.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

const { STYLE, SIZE } = FONT

/**
 * `flexShrink` on `warning` lets the text wrap when it shares a row with a button.
 */
export const styled = StyleSheet.create({
  page: { paddingTop: 24, gap: 20 },
  title: { ...STYLE.medium, fontSize: SIZE.medium, lineHeight: 26, textAlign: 'center' },
  boldTitle: { ...STYLE.bold, fontSize: SIZE.medium },
  text: { ...STYLE.normal, fontSize: SIZE.regular, lineHeight: 24, textAlign: 'center' },
  bold: { ...STYLE.bold, fontSize: SIZE.regular },
  note: { ...STYLE.normal, fontSize: SIZE.small, lineHeight: 21, textAlign: 'center' },
  warning: {
    ...STYLE.bold,
    flexShrink: 1,
    fontSize: SIZE.agvSmall,
    lineHeight: 19,
    textAlign: 'center',
    color: COLORS.orange,
  },
})
