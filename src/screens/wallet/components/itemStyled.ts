import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/** Rows of lists that can be swiped aside to a bin. Layout only: colours of the theme come on top. */
export const itemStyled = StyleSheet.create({
  wrap: { marginBottom: 8 },
  shadow: { borderRadius: 8, borderWidth: 1 },
  swipeout: { borderBottomWidth: 1 },
  wrapContent: { padding: 16 },
  wrapBin: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.red },
  mediumBlack: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 24 },
  mediumGrey: { fontSize: FONT.SIZE.small, lineHeight: 20 },
  arrow: { width: 8, height: 13 },
  wrapSetting: { flexDirection: 'row', alignItems: 'center', paddingVertical: 16, borderBottomWidth: 1 },
  wrapIcon: { width: 24, height: 24, marginRight: 16, alignItems: 'center', justifyContent: 'center' },
})
