import { CameraView, useCameraPermissions } from 'expo-camera'
import { useEffect, useRef, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { QrMarker } from './QrMarker'

export interface QrCameraProps {
  /** Called once, with the text of the first code that the camera reads. */
  onRead: (text: string) => void
  /** Shown where there is no camera or the user doesn't allow it. */
  notAuthorizedView: ReactNode
  style?: StyleProp<ViewStyle>
}

/** Reads one QR code. The camera runs only while this is mounted. */
export const QrCamera = ({ onRead, notAuthorizedView, style }: QrCameraProps) => {
  const [permission, request] = useCameraPermissions()
  const asked = useRef(false)
  const done = useRef(false)

  useEffect(() => {
    if (asked.current || !permission || permission.granted || !permission.canAskAgain) return
    asked.current = true
    request().catch(() => undefined)
  }, [permission, request])

  if (!permission || permission.status === 'undetermined') return <View style={style} />
  if (!permission.granted) return notAuthorizedView
  return (
    <View style={style}>
      <CameraView
        style={{ flex: 1 }}
        barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
        onBarcodeScanned={({ data }) => {
          if (done.current || !data) return
          done.current = true
          onRead(data)
        }}
      />
      <QrMarker />
    </View>
  )
}
