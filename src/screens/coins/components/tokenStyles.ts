/*
 * Builds the style sheet of coin rows from the theme's fonts and colours and the width of the
 * screen. The limit in `text` is worked out once, when the module loads: a screen 400 wide gives
 * 400 / 2 - 50 = 150. A later style in an array wins, so `wide` lifts that limit only when it
 * stands after `text`.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { UTILS } from '@/theme/utils'

/**
 * `STYLE.medium` is a preset that `text` spreads first, so the size and line height written after
 * it win over its own.
 */
const { NAME, SIZE, STYLE, TEXT } = FONT

/** The look of coin rows. */
export const styled = StyleSheet.create({
  container: { marginTop: 24 },
  extra: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  column: { flexDirection: 'column', justifyContent: 'flex-start' },
  extraTop: { marginTop: 5 },
  name: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, maxWidth: '60%' },
  givesWay: { flexShrink: 1 },
  /** For a text that has its line, or its part of it, to itself. */
  wide: { maxWidth: '100%' },
  leftText: { textAlign: 'left' },
  rightText: { textAlign: 'right' },
  boldText: { fontFamily: NAME.bold, fontSize: SIZE.superMedium, lineHeight: SIZE.superMedium + 4 },
  displayName: { maxWidth: '80%' },
  text: {
    ...STYLE.medium,
    fontSize: SIZE.medium,
    lineHeight: SIZE.medium + 4,
    maxWidth: UTILS.screenWidth() / 2 - 50,
  },
  verifiedIcon: { marginLeft: 5 },
  priceContainer: { flexDirection: 'row' },
  /** The currency sign. */
  shadeSymbol: { fontFamily: NAME.specialRegular, fontSize: SIZE.medium, lineHeight: SIZE.medium + 4 },
  shadeSymbolBold: { fontFamily: NAME.specialRegular, fontSize: SIZE.superMedium, color: COLORS.black },
  redText: { color: COLORS.red },
  greenText: { color: COLORS.green },
  bottomText: { ...TEXT.quorlanP1 },
  normalText: { flexDirection: 'row', alignItems: 'center' },
  followText: {
    fontFamily: NAME.regular,
    fontSize: SIZE.regular,
    lineHeight: SIZE.regular + 3,
    color: COLORS.colorGreyBold,
  },
})
