/*
 * Style sheets for the liquidity screens, one for the page and one for the form in it.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/**
 * Font presets are spread first, so that the sizes beside them win.
 */
export const styled = StyleSheet.create({
  button: { height: 50, borderRadius: 8, marginTop: 24, marginBottom: 16 },
  headline: { ...FONT.STYLE.bold, fontSize: 30, lineHeight: 45 },
  error: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.small, color: COLORS.red, marginTop: 16 },
  lines: { marginTop: 16 },
})

/**
 * `link` adds only the underline; font and colour come from `warning`, listed before it.
 */
export const formStyles = StyleSheet.create({
  inputs: { marginTop: 8 },
  warning: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.small, lineHeight: 20, color: COLORS.orange, marginTop: 16 },
  link: { textDecorationLine: 'underline' },
})
