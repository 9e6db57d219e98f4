/*
 * Wraps the copy icon in a touchable and copies nothing itself: `onPress` must do that. Both named
 * styles go to the icon, while a plain `style` reaches the touchable.
 */
import type { ImageStyle, StyleProp, ViewStyle } from 'react-native'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import CopyIcon from '@/components/icons/CopyIcon'

interface BtnCopyProps extends TouchableOpacityProps {
  containerStyle?: StyleProp<ViewStyle>
  iconStyle?: StyleProp<ImageStyle>
}

const BtnCopy = ({ containerStyle, iconStyle, ...rest }: BtnCopyProps) => (
  <TouchableOpacity accessibilityLabel="Copy" {...rest}>
    <CopyIcon containerStyle={containerStyle} style={iconStyle} />
  </TouchableOpacity>
)

export default BtnCopy
