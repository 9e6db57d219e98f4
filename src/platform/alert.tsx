import { Alert } from 'react-native'

export interface AlertButton {
  text?: string
  style?: 'default' | 'cancel' | 'destructive'
  onPress?: () => void
}

export interface AlertOptions {
  /** Whether a tap outside, or the back key, closes the dialog (Android and browser). */
  cancelable?: boolean
  onDismiss?: () => void
}

/** Shows a dialog and runs the pressed button's `onPress`. Without buttons it has one, "OK". */
export const alert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions): void =>
  Alert.alert(title, message, buttons, options)

interface AlertHostProps {
  /** The app's font families. */
  fonts: { regular: string; medium: string }
}

/** Draws the dialogs where the system has none; the root mounts it once. */
export const AlertHost = (_props: AlertHostProps): React.ReactNode => null
