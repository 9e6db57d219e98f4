/*
 * Wraps the history icon in a touchable; where it leads is up to `onPress`.
 */
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import HistoryIcon from '@/components/icons/HistoryIcon'

const BtnHistory = (props: TouchableOpacityProps) => (
  <TouchableOpacity accessibilityLabel="History" {...props}>
    <HistoryIcon />
  </TouchableOpacity>
)

export default BtnHistory
