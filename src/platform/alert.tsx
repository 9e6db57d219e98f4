import { Alert, Platform } from 'react-native'
import { isJustShown, uncoveredBySystem } from './seenFirst'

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

/** iOS tells of an answer only once its dialog has faded out. */
const DOUBLE_TAP = Platform.OS === 'ios' ? 850 : 500

/** Shows a dialog and runs the pressed button's `onPress`. Without buttons it has one, "OK". */
export const alert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions): void => {
  const shownAt = Date.now()
  const show = () => Alert.alert(title, message, answers, options)
  const answers = (buttons?.length ? buttons : [{ text: 'OK' }]).map((button: AlertButton) => ({
    ...button,
    onPress: () => {
      uncoveredBySystem()
      // The second tap on what led here: nobody has read the question yet.
      if (isJustShown(shownAt, DOUBLE_TAP)) show()
      else button.onPress?.()
    },
  }))
  show()
}

interface AlertHostProps {
  /** The app's font families. */
  fonts: { regular: string; medium: string }
}

/** Draws the dialogs where the system has none; the root mounts it once. */
export const AlertHost = (_props: AlertHostProps): React.ReactNode => null
