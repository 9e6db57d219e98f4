/*
 * Holds the theme's typography: family names in the running platform's spelling, sizes, and text
 * styles built from both. Everything is computed once at load, names and sizes first, because the
 * styles read them. The names are also the keys of the font file table in fonts.ts, so a new
 * family here needs a file there too.
 */
import { StyleSheet } from 'react-native'
import { isIOS } from './platformInfo'

/**
 * Whatever isn't iOS, a browser included, takes the other branch of each choice below.
 */
const ios = isIOS()

// The two platforms register the same fonts under differently spelt family names.
const family = (weight: string): string => (ios ? `SFProDisplay-${weight}` : `SF-Pro-Display-${weight}`)
/**
 * With the suffixes below, specialBold becomes HelveticaNeue-Bold on iOS and Helvetica-Neue-Bold
 * elsewhere.
 */
const special = ios ? 'HelveticaNeue' : 'Helvetica-Neue'

const NAME = {
  /** The light weight. */
  default: family('Light'),
  italic: family('LightItalic'),
  medium: family('Medium'),
  mediumItalic: family('MediumItalic'),
  bold: family('Bold'),
  boldItalic: family('BoldItalic'),
  regular: family('Regular'),
  normal: family('Regular'),
  regularItalic: family('RegularItalic'),
  specialRegular: special,
  specialBold: `${special}-Bold`,
  specialMedium: `${special}-Medium`,
} as const

const SIZE = {
  superSmall: 12,
  agvSmall: 13,
  small: 14,
  regular: 16,
  medium: 18,
  superMedium: 20,
  large: 22,
  large24: 24,
  avgLarge: 28,
  veryLarge: 34,
  superLarge: 40,
} as const

const STYLE = StyleSheet.create({
  normal: { fontFamily: NAME.regular },
  medium: { fontFamily: NAME.medium },
  bold: { fontFamily: NAME.bold },
  light: { fontFamily: NAME.default },
})

/**
 * The platform-dependent line heights don't differ in one direction: quorlanH4 gets 30 on iOS and
 * 26 elsewhere, but quorlanP1 gets 20 on iOS and 24 elsewhere.
 */
const TEXT = StyleSheet.create({
  quorlanH1: { fontSize: SIZE.medium, fontFamily: NAME.medium },
  quorlanH2: { fontSize: SIZE.veryLarge, fontFamily: NAME.medium },
  quorlanH3: { fontSize: SIZE.avgLarge, fontFamily: NAME.medium },
  quorlanH4: { fontSize: SIZE.large24, fontFamily: NAME.medium, lineHeight: ios ? 30 : 26 },
  quorlanH5: { fontSize: SIZE.superMedium, fontFamily: NAME.bold },
  quorlanH6: { fontSize: SIZE.medium, fontFamily: NAME.medium },
  quorlanP1: { fontSize: SIZE.regular, fontFamily: NAME.medium, lineHeight: ios ? 20 : 24 },
  quorlanP2: { fontSize: SIZE.small, fontFamily: NAME.regular },
  quorlanSMedium: { fontSize: SIZE.superSmall, fontFamily: NAME.regular },
  formLabel: { fontSize: SIZE.medium, fontFamily: NAME.bold, lineHeight: 22 },
  formInput: { fontSize: SIZE.medium, fontFamily: NAME.medium, lineHeight: 22 },
  label: { fontSize: SIZE.medium, fontFamily: NAME.bold },
  desc: { fontSize: SIZE.regular, fontFamily: NAME.medium },
})

export const FONT = { NAME, SIZE, STYLE, TEXT } as const
