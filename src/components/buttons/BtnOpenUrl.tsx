/*
 * Wraps the link icon in a touchable and knows no address: `onPress` has to open it. The two named
 * styles shape the icon, a plain `style` the touchable.
 */
import type { ImageStyle, StyleProp, ViewStyle } from 'react-native'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import OpenUrlIcon from '@/components/icons/OpenUrlIcon'

interface BtnOpenUrlProps extends TouchableOpacityProps {
  containerStyle?: StyleProp<ViewStyle>
  iconStyle?: StyleProp<ImageStyle>
}

const BtnOpenUrl = ({ containerStyle, iconStyle, ...rest }: BtnOpenUrlProps) => (
  <TouchableOpacity accessibilityLabel="Open link" {...rest}>
    <OpenUrlIcon containerStyle={containerStyle} style={iconStyle} />
  </TouchableOpacity>
)

export default BtnOpenUrl
