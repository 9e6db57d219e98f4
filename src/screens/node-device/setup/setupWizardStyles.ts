/*
 * Builds the one style sheet shared by the steps of the setup wizard. Fixed sizes stand beside
 * fractions of the screen, and those are computed once, when the module loads, so they don't
 * follow a later change of the window. Where an entry spreads a font style or `centred`, its own
 * keys come after the spread and win over it, so the order inside an entry matters.
 */
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { ScreenHeight, ScreenWidth } from '@/theme/screenDimensions'

/**
 * `as const` keeps the literal type 'center'; widened to a plain string it would not fit a text
 * style.
 */
const centred = { textAlign: 'center' } as const

/** A picture that was drawn 500 wide and `height` high. */
const widePicture = (height: number) =>
  ({ width: 0.8 * ScreenWidth, height: 0.8 * (ScreenWidth / 500) * height, alignSelf: 'center' }) as const

/**
 * On a screen 400 wide, `widePicture(156)` gives 320 by 99.84, which is the ratio of 500 by 156.
 */
export const setupWizardStyles = StyleSheet.create({
  sheet: { paddingTop: 42 },
  title2: {
    ...FONT.STYLE.bold,
    ...centred,
    fontSize: FONT.SIZE.medium,
    width: '100%',
    lineHeight: 28,
    marginBottom: 50,
  },
  centred: { alignItems: 'center' },
  footer: { marginVertical: 50 },
  firstFooter: { marginTop: 0 },
  linkBtn: { ...FONT.STYLE.medium, ...centred, marginTop: 30 },

  plugIn: { width: 255, height: 255 },
  plug: { width: 20, height: 40, marginBottom: 30 },
  content_step3_image: widePicture(156),
  content_step4_image: widePicture(271),
  guide: { marginTop: 30, gap: 10, alignSelf: 'center' },
  bold: FONT.STYLE.bold,

  scanPicture: { width: 230, height: 190, marginBottom: 20 },
  verifiedPicture: { width: 130, height: 100 },
  qrPicture: { width: 30, height: 30 },
  scanText: { ...FONT.STYLE.medium, ...centred, marginTop: 10 },
  rescan: { marginTop: 20 },
  code: { ...FONT.STYLE.bold, ...centred, marginTop: 10, maxWidth: '100%' },
  errorText: { ...centred, color: COLORS.orange, marginTop: 10 },
  qrError: { ...centred, color: COLORS.orange, fontSize: 13, marginTop: 10 },
  scanFooter: { marginVertical: 30 },

  logArea: { height: 0.35 * ScreenHeight, flexGrow: 0 },
  log: { flexDirection: 'row', alignSelf: 'center', width: 0.7 * ScreenWidth, marginBottom: 20 },
  logIcon: { width: 20, height: 20, marginRight: 15, alignItems: 'center', justifyContent: 'center' },
  logText: { flex: 1, lineHeight: 20 },
  disabledText: { color: '#8A8A8E' },
})
