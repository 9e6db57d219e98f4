import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { UTILS } from '@/theme/utils'

/** The older exchange's confirmation screens, and error sentences. */
export const tradeConfirmStyles = StyleSheet.create({
  button: { marginVertical: UTILS.heightScale(38) },
  buttonTitle: { ...FONT.STYLE.medium, fontSize: 20 },
  error: { color: COLORS.red, lineHeight: 22 },
  bigText: { ...FONT.STYLE.bold, color: COLORS.blue5, fontSize: 40, lineHeight: 55 },
  mainInfo: { marginVertical: UTILS.heightScale(38) },
  bold: { ...FONT.STYLE.bold, color: COLORS.black },
  extra: { color: COLORS.lightGrey17 },
  extraMedium: { ...FONT.STYLE.medium },
  warning: { color: COLORS.orange },
  row: { flexDirection: 'row' },
})
