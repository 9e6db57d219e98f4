import { FontDisplay, type FontSource } from 'expo-font'
import { useFontFiles } from '@/platform/fonts'
import { FONT } from './font'

// In a browser a text shows at once in a font of the system, and changes when its own has arrived.
const file = (uri: number): FontSource => ({ uri, display: FontDisplay.SWAP })

const regular = file(require('@/assets/fonts/InterDisplay-Regular.otf'))
const medium = file(require('@/assets/fonts/InterDisplay-Medium.otf'))
const bold = file(require('@/assets/fonts/InterDisplay-Bold.otf'))

/** The font file behind every family name of the theme. */
export const fonts: Record<string, FontSource> = {
  [FONT.NAME.default]: file(require('@/assets/fonts/InterDisplay-Light.otf')),
  [FONT.NAME.italic]: file(require('@/assets/fonts/InterDisplay-LightItalic.otf')),
  [FONT.NAME.regular]: regular,
  [FONT.NAME.regularItalic]: file(require('@/assets/fonts/InterDisplay-Italic.otf')),
  [FONT.NAME.medium]: medium,
  [FONT.NAME.mediumItalic]: file(require('@/assets/fonts/InterDisplay-MediumItalic.otf')),
  [FONT.NAME.bold]: bold,
  [FONT.NAME.boldItalic]: file(require('@/assets/fonts/InterDisplay-BoldItalic.otf')),
  [FONT.NAME.specialRegular]: regular,
  [FONT.NAME.specialMedium]: medium,
  [FONT.NAME.specialBold]: bold,
}

/** Whether texts may be drawn. The root waits for it. */
export const useFontsReady = (): boolean => useFontFiles(fonts)
