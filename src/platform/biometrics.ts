import {
  authenticateAsync,
  AuthenticationType,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication'
import { Platform } from 'react-native'

/** "FaceID" for face recognition, "Biometrics" for everything else. */
export type BiometricKind = 'FaceID' | 'Biometrics'

export interface BiometricPrompt {
  title: string
  /** Text beside the fingerprint sensor (Android). */
  sensorText: string
  /** Message of the error when the check fails. */
  errorText: string
  cancelText: string
}

/** What the user can unlock with; nothing when the phone offers none or none is set up. */
export const supportedKind = async (): Promise<BiometricKind | undefined> => {
  if (!(await isEnrolledAsync())) return undefined
  const types = await supportedAuthenticationTypesAsync()
  if (!types.length) return undefined
  // An Android phone often lists both; there the system chooses and the fingerprint is the rule.
  const face = types.includes(AuthenticationType.FACIAL_RECOGNITION)
  return face && (Platform.OS === 'ios' || types.length === 1) ? 'FaceID' : 'Biometrics'
}

/** Resolves when the user passed the check. The phone's own passcode is no way around it. */
export const authenticate = async ({ title, sensorText, errorText, cancelText }: BiometricPrompt): Promise<void> => {
  const result = await authenticateAsync({
    promptMessage: title,
    promptDescription: sensorText,
    cancelLabel: cancelText,
    fallbackLabel: '',
    disableDeviceFallback: true,
  })
  if (!result.success) throw new Error(errorText)
}
