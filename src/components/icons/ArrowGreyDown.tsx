/*
 * Puts a 12 by 8 down arrow in the shared `boxed` container; `style` goes to the picture, not to
 * the container.
 */
import type { ImageStyle, StyleProp } from 'react-native'
import View from '@/components/core/View'
import { Bitmap } from './Bitmap'
import { boxed } from './boxed'

const picture = require('@/assets/images/new-icons/arrow-down.png')

const ArrowGreyDown = ({ style }: { style?: StyleProp<ImageStyle> }) => (
  <View style={boxed.container}>
    <Bitmap source={picture} size={[12, 8]} style={style} />
  </View>
)

export default ArrowGreyDown
