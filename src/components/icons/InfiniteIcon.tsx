/*
 * Shows the infinity picture at 30 by 14 points in the palette's image colour; `style` may resize
 * it.
 */
import type { ImageStyle, StyleProp } from 'react-native'
import { Bitmap } from './Bitmap'

const picture = require('@/assets/images/icons/infinite.png')

const InfiniteIcon = ({ style }: { style?: StyleProp<ImageStyle> }) => (
  <Bitmap source={picture} size={[30, 14]} tinted style={style} />
)

export default InfiniteIcon
