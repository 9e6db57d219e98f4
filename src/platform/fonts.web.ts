import { Asset } from 'expo-asset'

let isRegistered = false

/**
 * A browser fetches a font file when a text first needs it, and draws that text in a font of the system until then.
 * So nobody waits.
 */
export const useFontFiles: typeof import('./fonts').useFontFiles = fonts => {
  if (!isRegistered) {
    isRegistered = true
    const style = document.createElement('style')
    style.textContent = Object.entries(fonts)
      .map(
        ([family, file]) =>
          `@font-face{font-family:"${family}";src:url("${Asset.fromModule(file).uri}");font-display:swap}`,
      )
      .join('\n')
    document.head.append(style)
  }
  return true
}
