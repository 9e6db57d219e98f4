/* eslint-disable no-restricted-properties -- this is where the phones' engine gets it */

/** Makes `crypto.subtle` exist, for a package that expects the web's cryptography. */
export const provideSubtleCrypto = async (): Promise<void> => {
  const { subtle } = await import('react-native-quick-crypto')
  const runtime = globalThis.crypto as { subtle?: unknown }
  runtime.subtle ??= subtle
}
