import { View, type StyleProp, type ViewStyle } from 'react-native'
import type { Drawing } from './drawings/pen'
import { Picture } from './Picture'

export interface TabIconProps {
  style?: StyleProp<ViewStyle>
  active?: boolean
}

export interface SizedTabIconProps extends TabIconProps {
  size?: number
}

interface TabPictureProps {
  drawing: Drawing
  /** Width and height; the drawing's own when absent. */
  size?: number
  style?: StyleProp<ViewStyle>
}

/** The picture of a section's icon in the view that takes the caller's style. */
export const TabPicture = ({ drawing, size = drawing.w, style }: TabPictureProps) => (
  <View style={style}>
    <Picture drawing={drawing} width={size} height={size} />
  </View>
)
