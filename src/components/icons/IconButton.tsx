import type { StyleProp, ViewStyle } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import type { Drawing } from './drawings/pen'
import { Picture } from './Picture'

export interface IconButtonProps {
  onPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** An icon that takes the tap itself. Without `onPress` it leaves the tap to the button around it. */
export const IconButton = ({ drawing, onPress, style }: IconButtonProps & { drawing: Drawing }) => (
  <TouchableOpacity style={style} disabled={!onPress} onPress={() => onPress?.()}>
    <Picture drawing={drawing} />
  </TouchableOpacity>
)
