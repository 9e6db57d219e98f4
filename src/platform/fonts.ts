import { useFonts } from 'expo-font'

/**
 * Registers the font files under their families, and tells when texts may be drawn: once the files are read,
 * or can't be, since then the system's font serves.
 */
export const useFontFiles = (fonts: Record<string, number>): boolean => {
  const [loaded, error] = useFonts(fonts)
  return loaded || error !== null
}
