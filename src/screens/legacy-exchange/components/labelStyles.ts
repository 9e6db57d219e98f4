import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/** A row's label with a help icon after it. */
export const labelStyles = StyleSheet.create({
  extra: { ...FONT.STYLE.medium, color: COLORS.lightGrey17 },
  row: { flexDirection: 'row' },
})
