/*
 * Shows a tinted copy mark in the shared box, which is transparent unless `containerStyle` sets a
 * background; `style` goes to the picture.
 */
import View from '@/components/core/View'
import { Bitmap } from './Bitmap'
import { boxed, type BoxedIconProps } from './boxed'

const picture = require('@/assets/images/new-icons/copy.png')

const CopyIcon = ({ containerStyle, style }: BoxedIconProps) => (
  <View style={[boxed.container, { backgroundColor: 'transparent' }, containerStyle]}>
    <Bitmap source={picture} size={[15.09, 18]} tinted style={style} />
  </View>
)

export default CopyIcon
