/*
 * Builds two centred text styles from the theme's font sizes, each with a line height 5 above its
 * size, so both follow the theme.
 */
import { StyleSheet } from 'react-native'
import { FONT } from '@/theme/font'

const { regular, superMedium } = FONT.SIZE

/** The texts of the two progress modals. */
export const progressStyles = StyleSheet.create({
  percent: {
    ...FONT.STYLE.bold,
    fontSize: superMedium,
    lineHeight: superMedium + 5,
    textAlign: 'center',
    marginTop: 12,
  },
  notice: { ...FONT.STYLE.medium, fontSize: regular, lineHeight: regular + 5, textAlign: 'center', marginTop: 15 },
})
