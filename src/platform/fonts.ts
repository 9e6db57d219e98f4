import { useFonts, type FontSource } from 'expo-font'

/**
 * Registers the fonts, and tells when texts may be drawn: once the files are read, or can't be,
 * since then the system's font serves.
 */
export const useFontFiles = (fonts: Record<string, FontSource>): boolean => {
  const [loaded, error] = useFonts(fonts)
  return loaded || error !== null
}
