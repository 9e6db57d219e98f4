/*
 * Draws the gear at 21 by 24 in a fixed near-black, whatever the theme; `onPress` decides what
 * opens.
 */
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import { gear } from '@/components/icons/drawings/buttons'
import { Picture } from '@/components/icons/Picture'

const BtnSetting = (props: TouchableOpacityProps) => (
  <TouchableOpacity accessibilityLabel="Settings" {...props}>
    <Picture drawing={gear} width={21} height={24} paint="#111" />
  </TouchableOpacity>
)

export default BtnSetting
