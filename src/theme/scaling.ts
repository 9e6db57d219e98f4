/*
 * Provides text styles and screen measures fitted to the window's height, and passes scaleInApp on
 * to importers. The sizes are worked out at load and don't follow later window changes.
 */
import { StatusBar, StyleSheet, type TextStyle } from 'react-native'
import { COLORS } from './colors'
import { FONT } from './font'
import { scaleInApp } from './scale'
import { ScreenHeight, ScreenWidth } from './screenDimensions'

export { scaleInApp }

/** Height of the system's status bar; 20 where the platform reports none, as iOS does. */
export const STATUSBAR_HEIGHT = StatusBar.currentHeight || 20

/**
 * The height leaves out the status bar: a window of 812 with the fallback of 20 gives 792.
 */
export const screenSize = { width: ScreenWidth, height: ScreenHeight - STATUSBAR_HEIGHT } as const

export const FontStyle = { ...FONT.STYLE } as const

/**
 * Without a colour the last spread adds no key, so the text keeps whatever colour other styles
 * give it. At a window height of 1218, size 16 becomes 24.
 */
const scaled = (size: number, color?: string): TextStyle => ({
  ...FontStyle.normal,
  fontSize: scaleInApp(size),
  ...(color && { color }),
})

export const scaledTextStyles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', borderRadius: 5, height: 42, padding: 7 },
  buttonText: scaled(16, COLORS.white),
  extraText: scaled(22, COLORS.white),
  xExtraText: scaled(26, COLORS.white),
  xxExtraText: scaled(30, COLORS.white),
  xxxExtraText: { ...scaled(60, COLORS.white), lineHeight: scaleInApp(60) },
  bigText: scaled(18),
  mediumText: scaled(16, COLORS.white),
  normalText: scaled(14, COLORS.white),
  smallText: scaled(12, COLORS.white),
  minimizeText: scaled(10, COLORS.white),
})
