/*
 * Gives the stack header its size and the layout of its row, where flex shares split the width
 * between the sides and the middle.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { THEME } from '@/theme/presets'
import { scaledTextStyles, screenSize } from '@/theme/scaling'

export const sizeHeader = { height: THEME.header.headerHeight, width: screenSize.width } as const

/**
 * Left, center and right share the width 1 : 4 : 1. `custom` takes 5, the center and right
 * together: in a row of 360, left keeps 60 and it gets 300.
 */
export const stackHeaderStyles = StyleSheet.create({
  container: { flexDirection: 'row', alignItems: 'center', height: sizeHeader.height },
  left: { flexDirection: 'row', justifyContent: 'flex-start', flex: 1 },
  center: { flexDirection: 'row', justifyContent: 'center', flex: 4 },
  titleGroup: { alignItems: 'center', justifyContent: 'center' },
  right: { flexDirection: 'row', justifyContent: 'flex-end', flex: 1 },
  custom: { flex: 5 },
  title: { ...scaledTextStyles.bigText, ...FONT.STYLE.bold, color: COLORS.white, textAlign: 'center' },
  subTitle: { ...scaledTextStyles.normalText, color: COLORS.lightGrey1 },
})
