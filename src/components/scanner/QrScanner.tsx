import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Modal from '@/components/core/Modal'
import Text from '@/components/core/Text'
import { QrCamera } from '@/platform/QrCamera'
import { setScannerHost, type OnData } from './openQrScanner'

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center' },
  camera: { width: '100%', height: '100%' },
  notAuthorized: { flex: 1, justifyContent: 'center', paddingHorizontal: 24 },
  message: { textAlign: 'center' },
})

const notAuthorized = (
  <View style={styles.notAuthorized}>
    <Text style={styles.message}>Can not use QR Scanner right now, please enable camera permission</Text>
  </View>
)

/** The app's one scanner, mounted at the root. Screens open it through `openQrScanner`. */
const QrScanner = () => {
  const [open, setOpen] = useState(false)
  const [wasOpen, setWasOpen] = useState(false)
  const onDataHook = useRef<OnData | undefined>(undefined)
  const close = () => setOpen(false)

  useEffect(
    () =>
      setScannerHost({
        open: onData => {
          onDataHook.current = onData
          setOpen(true)
          setWasOpen(true)
        },
        close: () => setOpen(false),
      }),
    [],
  )

  const read = (text: string) => {
    try {
      if (typeof onDataHook.current === 'function') onDataHook.current(text)
    } finally {
      close()
    }
  }

  // No start pays for the window. Once opened it stays, so that it can fade out.
  if (!wasOpen) return null
  return (
    <Modal visible={open} close={close}>
      <View style={styles.container}>
        {/* Mounted for one reading only, so that the camera is off while the scanner is closed. */}
        {open && <QrCamera onRead={read} notAuthorizedView={notAuthorized} style={styles.camera} />}
      </View>
    </Modal>
  )
}

export default QrScanner
