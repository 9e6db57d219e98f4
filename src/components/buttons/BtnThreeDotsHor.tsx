/*
 * Draws three horizontal dots as a touchable. The label and other properties come before `style`,
 * so a caller can replace "More", and the one `style` goes to both the touchable and the icon.
 */
import type { ImageStyle, StyleProp, ViewStyle } from 'react-native'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import ThreeDotsHorIcon from '@/components/icons/ThreeDotsHorIcon'

interface BtnThreeDotsHorProps extends Omit<TouchableOpacityProps, 'style'> {
  /** Styles both the button and its icon. */
  style?: StyleProp<ViewStyle & ImageStyle>
}

const BtnThreeDotsHor = ({ style, ...rest }: BtnThreeDotsHorProps) => (
  <TouchableOpacity accessibilityLabel="More" {...rest} style={style}>
    <ThreeDotsHorIcon style={style} />
  </TouchableOpacity>
)

export default BtnThreeDotsHor
