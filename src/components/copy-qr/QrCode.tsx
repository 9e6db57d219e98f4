/*
 * Turns a text into a QR code and draws it as a single path, or shows a message where the encoding
 * throws. The path counts in the code's own squares, and the view box scales them to `size`: 25
 * squares at 150 make 6 for each.
 */
import { useMemo, useRef } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import { Path, Svg } from '@/platform/Svg'
import { COLORS } from '@/theme/colors'
import { qrPath, type QrPath } from './qrPath'

interface QrCodeProps {
  value: string
  /**
   * Side of the code itself. The box is 32 wider, 182 for the default, and `style` can't change
   * that width.
   */
  size?: number
  style?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    alignItems: 'center',
    backgroundColor: COLORS.white,
    paddingVertical: 16,
    borderRadius: 8,
  },
  error: { color: COLORS.black, textAlign: 'center' },
})

/** A text for another device to scan: dark on white in both themes. After one that is too long it draws no more. */
const QrCode = ({ value, size = 150, style }: QrCodeProps) => {
  // Kept in a ref, as it is set during the drawing and must not cause another. It lasts until the
  // component is mounted anew.
  const failed = useRef(false)
  const code = useMemo((): QrPath | undefined => {
    if (failed.current) return undefined
    try {
      return qrPath(value)
    } catch {
      failed.current = true
      return undefined
    }
  }, [value])
  return (
    <View style={[styles.box, style, { width: size + 32 }]}>
      {code ? (
        <Svg width={size} height={size} viewBox={`0 0 ${code.side} ${code.side}`} accessibilityLabel="QR code">
          <Path d={code.path} fill={COLORS.black} />
        </Svg>
      ) : (
        <Text style={styles.error}>Can not show QR code</Text>
      )}
    </View>
  )
}

export default QrCode
