/*
 * Shows the pancake picture at 20 by 20 points; a `source` in the props replaces it.
 */
import Image, { type ImageProps } from '@/components/core/Image'

const picture = require('@/assets/images/new-icons/pancake.png')

const PancakeIcon = ({ style, ...props }: Partial<ImageProps>) => (
  <Image source={picture} style={[{ width: 20, height: 20 }, style]} {...props} />
)

export default PancakeIcon
