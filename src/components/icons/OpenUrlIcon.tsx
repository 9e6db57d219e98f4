/*
 * Shows a tinted 12 by 12 link mark in the shared box; `containerStyle` goes to the box, `style`
 * to the picture.
 */
import View from '@/components/core/View'
import { Bitmap } from './Bitmap'
import { boxed, type BoxedIconProps } from './boxed'

const picture = require('@/assets/images/new-icons/open-link.png')

const OpenUrlIcon = ({ containerStyle, style }: BoxedIconProps) => (
  <View style={[boxed.container, containerStyle]}>
    <Bitmap source={picture} size={[12, 12]} tinted style={style} />
  </View>
)

export default OpenUrlIcon
