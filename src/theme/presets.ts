/*
 * Builds ready-made styles from the theme's colours, sizes and fonts and joins them in one table.
 * All of it is made at load, so lengths taken from the window keep the size it had then. The order
 * of the pieces matters: the button text spreads one of the text styles, and the final table adds
 * two numbers to the text styles object itself.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from './colors'
import { DECOR } from './decor'
import { FONT } from './font'
import { isIOS } from './platformInfo'
import { ScreenHeight } from './screenDimensions'

const { NAME, SIZE, STYLE } = FONT
/**
 * Android draws its shadow from elevation, while iOS uses the offset, opacity and radius given in
 * SHADOW, so iOS gets 0 here.
 */
const elevation = isIOS() ? 0 : 5

/**
 * The spread comes first so that the keys after it win; STYLE entries carry only a font family, so
 * size and colour are set here. Styles without a colour leave that choice to the component. The
 * object later gains defaultSize and largeTitleSize, so code that walks over its values will meet
 * plain numbers as well as styles.
 */
const textStyles = StyleSheet.create({
  errorText: { ...STYLE.normal, fontSize: SIZE.superSmall, color: COLORS.red },
  defaultTextStyle: { ...STYLE.normal, fontSize: SIZE.regular, letterSpacing: 0 },
  headerTextStyle: { fontFamily: NAME.medium, color: COLORS.black, fontSize: SIZE.large },
  regularTextStyle: { ...STYLE.medium, color: COLORS.black, fontSize: SIZE.large },
  mediumTextStyle: { ...STYLE.normal, color: COLORS.black, fontSize: SIZE.medium },
  boldTextStyle: { ...STYLE.bold, color: COLORS.black, fontSize: SIZE.regular },
  boldTextStyleMedium: { ...STYLE.bold, fontSize: SIZE.medium },
  boldTextStyleSuperMedium: { ...STYLE.bold, fontSize: SIZE.superMedium },
  boldTextStyleLarge: { ...STYLE.bold, color: COLORS.black, fontSize: SIZE.large },
  regularTextMotto: { fontFamily: NAME.regular, color: COLORS.newGrey, fontSize: SIZE.regular },
  mediumTextMotto: { ...STYLE.medium, fontSize: SIZE.medium },
  mediumText: { fontFamily: NAME.medium, fontSize: SIZE.medium },
  mediumTextBold: { fontFamily: NAME.bold, color: COLORS.black, fontSize: SIZE.medium },
  greyTextBoldMediumSize: { ...STYLE.bold, color: COLORS.newGrey, fontSize: SIZE.medium },
  TEXT_TITLE: { fontFamily: NAME.default, fontSize: SIZE.medium },
  BUTTON_TITLE: { fontFamily: NAME.bold, fontSize: SIZE.medium },
  BUTTON_TITLE_DISABLE: { fontFamily: NAME.medium, fontSize: SIZE.medium, color: COLORS.black },
  regularSizeMediumFontGrey: { fontSize: SIZE.regular, fontFamily: NAME.medium },
  regularSizeMediumFontBlack: { color: COLORS.black, fontSize: SIZE.regular, fontFamily: NAME.medium },
  blackMedium: { fontSize: SIZE.medium, fontFamily: NAME.medium },
  superMediumTextMotto: { fontSize: SIZE.superMedium, fontFamily: NAME.medium },
  alignCenterText: { textAlign: 'center' },
})

/**
 * The height follows the window's height: 55 at 812, and 82.5 at 1218.
 */
const header = {
  headerHeight: DECOR.scaleInApp(55),
  backgroundColor: COLORS.dark4,
  headerTintColor: COLORS.dark1,
} as const

/**
 * Scaled like the main header, from a smaller base: 44 at a window height of 812.
 */
const modal = { headerHeight: DECOR.scaleInApp(44) } as const

/**
 * The spinner's top is a number worked out from the window height at start, so it doesn't move
 * when the window is resized: a height of 800 puts it at 320.
 */
const FLEX = StyleSheet.create({
  rowCenter: { flexDirection: 'row', justifyContent: 'center' },
  rowSpaceBetween: { flexDirection: 'row', justifyContent: 'space-between' },
  rowSpaceBetweenDefault: { flexDirection: 'row', justifyContent: 'space-between' },
  rowSpaceBetweenCenter: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  alignViewSelfCenter: { alignSelf: 'center' },
  fullWidth: { width: '100%' },
  fullHeight: { height: '100%' },
  /** Floats a spinner over a screen. */
  absoluteIndicator: { flex: 1, position: 'absolute', alignSelf: 'center', top: 0.4 * ScreenHeight },
})

const SHADOW = StyleSheet.create({
  imageAvatar: {
    shadowColor: COLORS.black,
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.25,
    shadowRadius: 3.84,
    elevation,
  },
  normal: {
    shadowColor: COLORS.black,
    shadowOffset: { width: 0, height: 1 },
    shadowOpacity: 0.3,
    shadowRadius: 2.84,
    elevation,
  },
})

/**
 * The bare margin number stays outside StyleSheet.create, which takes style objects only; the
 * spread then puts both kinds side by side.
 */
const MARGIN = {
  margin: 10,
  ...StyleSheet.create({
    marginRightDefault: { marginRight: 15 },
    marginLeftDefault: { marginLeft: 15 },
    marginBottomDefault: { marginBottom: 15 },
    marginTopDefault: { marginTop: 15 },
    marginBottomSmall: { marginBottom: 10 },
    marginTopAvg: { marginTop: 25 },
    marginTop30: { marginTop: 30 },
  }),
} as const

/**
 * The grey button's radius of 25 is half its height of 50, which makes its ends fully round;
 * change the two together.
 */
const BUTTON = StyleSheet.create({
  BLACK_TYPE: { width: '100%', height: 50 },
  BLACK_TYPE_DISABLE: { width: '100%', height: 50 },
  BLUE_TYPE: { width: '100%', height: 50 },
  NODE_BUTTON: {},
  GRAY_TYPE_DISABLE: { backgroundColor: COLORS.colorGreyMedium, borderRadius: 25, width: '100%', height: 50 },
})

/**
 * Put disabled after button in a style list: it sets nothing but the opacity. In buttonText the
 * later fontSize replaces the 16 of the spread style with 18.
 */
const opacityButton = StyleSheet.create({
  button: {
    backgroundColor: COLORS.colorBlue,
    paddingHorizontal: 5,
    borderRadius: 8,
    borderWidth: DECOR.borderWidth,
    borderColor: COLORS.transparent,
    height: DECOR.buttonHeight,
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
  },
  buttonText: {
    ...textStyles.defaultTextStyle,
    color: COLORS.white,
    textAlign: 'center',
    fontSize: SIZE.medium,
    letterSpacing: 0,
  },
  disabled: { opacity: 0.5 },
})

/** Ready-made styles: put them first in a style list and your own overrides after them. */
export const THEME = {
  header,
  modal,
  FLEX,
  SHADOW,
  MARGIN,
  BUTTON,
  SIZES: { pickerView: 40, button: 50 },
  BORDER_RADIUS: { avatar: 12, picker: 12 },
  opacityButton,
  // Not by a copy, which would read, and so prepare, every style.
  text: Object.assign(textStyles, { defaultSize: SIZE.regular, largeTitleSize: 40 }),
} as const
