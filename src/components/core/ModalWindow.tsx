import type { ComponentProps } from 'react'
import { Modal as NativeModal } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { frameSize } from '@/platform/screenFrame'

export type ModalWindowProps = ComponentProps<typeof NativeModal>

// Without these the window would stay empty until the system has told its insets.
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...frameSize() },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

/** The platform's window above all screens. It lies outside the root's element, so it needs the safe area anew. */
const ModalWindow = ({ children, ...rest }: ModalWindowProps) => (
  <NativeModal statusBarTranslucent {...rest}>
    <SafeAreaProvider initialMetrics={metrics}>{children}</SafeAreaProvider>
  </NativeModal>
)

export default ModalWindow
