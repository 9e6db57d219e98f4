/*
 * Wraps a 20 by 20 picture of a QR code in a touchable. The default picture stands in only when
 * `source` is undefined; another one is drawn at the same size.
 */
import type { ImageSourcePropType } from 'react-native'
import Image1 from '@/components/core/Image1'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'

interface BtnQRCodeProps extends TouchableOpacityProps {
  source?: ImageSourcePropType
}

const qrCode = require('@/assets/images/icons/qr_code.png')

const BtnQRCode = ({ source = qrCode, ...rest }: BtnQRCodeProps) => (
  <TouchableOpacity accessibilityLabel="QR code" {...rest}>
    <Image1 source={source} style={{ width: 20, height: 20 }} />
  </TouchableOpacity>
)

export default BtnQRCode
