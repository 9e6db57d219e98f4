import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { UTILS } from '@/theme/utils'

/** The confirmations of staking and Provide. */
export const stakeConfirmStyles = StyleSheet.create({
  button: { marginVertical: UTILS.heightScale(38) },
  buttonTitle: { ...FONT.STYLE.medium, fontSize: 20 },
  error: { color: COLORS.red },
  bigText: { ...FONT.STYLE.bold, color: COLORS.green, fontSize: 30, lineHeight: 45 },
  mainInfo: { marginVertical: UTILS.heightScale(10) },
  bold: FONT.STYLE.bold,
  extra: { fontSize: 16, lineHeight: 19 },
  extraRight: {},
  warning: { color: COLORS.orange },
  row: { flexDirection: 'row' },
  label: { ...FONT.STYLE.medium, fontSize: 16, lineHeight: 21 },
})
