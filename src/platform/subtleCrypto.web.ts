/**
 * Adds nothing in a browser, and rejects where the page lacks `crypto.subtle`.
 */
export const provideSubtleCrypto: typeof import('./subtleCrypto').provideSubtleCrypto = async () => {
  if (!globalThis.crypto.subtle) throw new Error('A browser can do this only on https and localhost')
}
