let isRegistered = false

/**
 * A browser fetches a font file when a text first needs it, and draws that text in a font of the system until then.
 * So nobody waits. To a browser the bundler gives a font file as its address.
 */
export const useFontFiles: typeof import('./fonts').useFontFiles = fonts => {
  if (!isRegistered) {
    isRegistered = true
    const style = document.createElement('style')
    style.textContent = Object.entries(fonts)
      .map(([family, file]) => `@font-face{font-family:"${family}";src:url("${file}");font-display:swap}`)
      .join('\n')
    document.head.append(style)
  }
  return true
}
