import { useColors } from '@/theme/useColors'
import Image, { type ImageProps } from './Image'

/** A picture of one colour that follows the theme: white on dark ground, black on light. */
const Image1 = (props: ImageProps) => <Image tintColor={useColors().image1} {...props} />

export default Image1
