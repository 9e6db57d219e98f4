/*
 * Ties the theme's family names to bundled font files and passes that table to the platform's
 * loading hook. The keys are computed from FONT.NAME, so they follow the platform's spelling by
 * themselves. A family that shares its name with another, as normal does with regular, needs no
 * entry of its own.
 */
import { useFontFiles } from '@/platform/fonts'
import { FONT } from './font'

/**
 * These three are constants because the special families reuse the same files.
 */
const regular: number = require('@/assets/fonts/InterDisplay-Regular.otf')
const medium: number = require('@/assets/fonts/InterDisplay-Medium.otf')
const bold: number = require('@/assets/fonts/InterDisplay-Bold.otf')

/** The font file behind every family name of the theme. */
export const fonts: Record<string, number> = {
  [FONT.NAME.default]: require('@/assets/fonts/InterDisplay-Light.otf'),
  [FONT.NAME.italic]: require('@/assets/fonts/InterDisplay-LightItalic.otf'),
  [FONT.NAME.regular]: regular,
  [FONT.NAME.regularItalic]: require('@/assets/fonts/InterDisplay-Italic.otf'),
  [FONT.NAME.medium]: medium,
  [FONT.NAME.mediumItalic]: require('@/assets/fonts/InterDisplay-MediumItalic.otf'),
  [FONT.NAME.bold]: bold,
  [FONT.NAME.boldItalic]: require('@/assets/fonts/InterDisplay-BoldItalic.otf'),
  [FONT.NAME.specialRegular]: regular,
  [FONT.NAME.specialMedium]: medium,
  [FONT.NAME.specialBold]: bold,
}

/** Whether texts may be drawn. The root waits for it. */
export const useFontsReady = (): boolean => useFontFiles(fonts)
