import { CameraView, useCameraPermissions } from 'expo-camera'
import { useEffect, useRef, type ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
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
  const done = useRef(false)

  useEffect(() => {
    if (permission?.status === 'undetermined') request().catch(() => undefined)
  }, [permission?.status, request])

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
