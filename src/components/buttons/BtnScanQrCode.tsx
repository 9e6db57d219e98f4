/*
 * Wraps the scan picture in a touchable; it starts no scanner itself, that is left to `onPress`.
 */
import Image1 from '@/components/core/Image1'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'

const scan = require('@/assets/images/icons/qr_code_scan.png')

const BtnScanQrCode = (props: TouchableOpacityProps) => (
  <TouchableOpacity accessibilityLabel="Scan a QR code" {...props}>
    <Image1 source={scan} style={{ width: 20, height: 20 }} />
  </TouchableOpacity>
)

export default BtnScanQrCode
