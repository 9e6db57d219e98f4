/*
 * Plays the biometric sensor in tests: `authenticate` resolves only with a `kind` set and `passes`
 * true, else it rejects with the caller's text.
 */
import type { BiometricKind } from '../biometrics'

type Biometrics = typeof import('../biometrics')

export const fakeSensor = {
  kind: undefined as BiometricKind | undefined,
  passes: true,
}

export const supportedKind: Biometrics['supportedKind'] = async () => fakeSensor.kind

export const authenticate: Biometrics['authenticate'] = async ({ errorText }) => {
  if (!fakeSensor.kind || !fakeSensor.passes) throw new Error(errorText)
}
