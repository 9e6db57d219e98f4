/*
 * Wraps the infinity icon in a touchable; the caller's `onPress` has to supply the maximum.
 */
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import InfiniteIcon from '@/components/icons/InfiniteIcon'

const BtnInfinite = (props: TouchableOpacityProps) => (
  <TouchableOpacity accessibilityLabel="Maximum amount" {...props}>
    <InfiniteIcon />
  </TouchableOpacity>
)

export default BtnInfinite
