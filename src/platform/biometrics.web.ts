/**
 * Offers no kind to unlock with, and rejects a check that is asked for anyway.
 */
type Biometrics = typeof import('./biometrics')

export const supportedKind: Biometrics['supportedKind'] = () => Promise.resolve(undefined)

export const authenticate: Biometrics['authenticate'] = () =>
  Promise.reject(new Error('Fingerprint and face unlock are not available in a browser'))
