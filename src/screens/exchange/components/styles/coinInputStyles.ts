/*
 * Collects the styles that several coin forms share, built from three common pieces and the
 * theme's fonts and colours. A change to a piece reaches each style that spreads it. Keys written
 * after a spread override it, so their order matters. The scaled margins are computed once, when
 * the module loads, and don't follow a later change of the window.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { UTILS } from '@/theme/utils'

/**
 * `as const` keeps the literal types; widened to `string`, the values would not pass as a flex
 * direction or an alignment.
 */
const row = { flexDirection: 'row', alignItems: 'center' } as const
/**
 * Has no colour: the styles that need one add it, while `lockText` and `viewDetailText` leave it
 * to the text component.
 */
const small = { ...FONT.STYLE.medium, fontSize: FONT.SIZE.superSmall, lineHeight: 18 }
/**
 * `btnViewDetail` adds a border of 1 to this, so around equal content it comes out 2 points higher
 * and wider than `btnMirage`.
 */
const pill = { borderRadius: 8, paddingHorizontal: 10, paddingVertical: 4 }

/** Coin lines and amount inputs of staking and Provide. */
export const coinInputStyles = StyleSheet.create({
  flex: { flex: 1 },
  coinContainer: { flex: 1, marginTop: 24 },
  coinContainerNoMargin: { flex: 1 },
  coin: { marginBottom: 24 },
  coinName: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 27 },
  coinInterest: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, lineHeight: 24, color: COLORS.green2 },
  coinExtra: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.small, lineHeight: 21, color: COLORS.lightGrey36 },
  coinExtraSmall: { ...small, color: COLORS.lightGrey36 },
  coinExtraSmallWrapper: { marginTop: 16 },
  textRight: { textAlign: 'right' },
  justifyRight: { justifyContent: 'flex-end' },
  button: { marginTop: UTILS.heightScale(24), marginBottom: UTILS.heightScale(16) },
  error: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.small, lineHeight: 21, color: COLORS.red },
  disabled: { opacity: 0.5 },
  input: { ...FONT.STYLE.bold, flex: 1, fontSize: 26, marginRight: 15 },
  inputContainer: { ...row, justifyContent: 'space-between', marginBottom: 8 },
  symbol: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium },
  wrapTitle: row,
  wrapperLock: { ...row, marginLeft: 8 },
  lockText: { ...small, marginLeft: 4 },
  btnMirage: { ...pill, backgroundColor: COLORS.colorBlue },
  mirageText: { ...small, color: COLORS.white },
  btnViewDetail: { ...pill, borderWidth: 1, borderColor: COLORS.lightGrey36 },
  viewDetailText: small,
  emptyRight: { width: 24 },
  iconUp: { marginLeft: 4 },
  label: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, lineHeight: 21 },
})
