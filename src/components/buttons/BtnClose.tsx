/*
 * Wraps the close icon in a touchable. `size` changes the icon alone; what closes is up to the
 * caller's `onPress`.
 */
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import CloseIcon from '@/components/icons/CloseIcon'

interface BtnCloseProps extends TouchableOpacityProps {
  size?: number
}

const BtnClose = ({ size = 28, ...rest }: BtnCloseProps) => (
  <TouchableOpacity accessibilityLabel="Close" {...rest}>
    <CloseIcon size={size} />
  </TouchableOpacity>
)

export default BtnClose
