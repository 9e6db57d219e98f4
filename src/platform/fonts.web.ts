import { useFonts } from 'expo-font'

/** A browser draws texts in a font of the system until theirs has arrived. */
export const useFontFiles: typeof import('./fonts').useFontFiles = fonts => {
  useFonts(fonts)
  return true
}
