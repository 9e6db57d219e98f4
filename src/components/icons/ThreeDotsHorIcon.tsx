/*
 * Shows a bitmap of fixed size; `source` and `size` follow the spread and override the caller's.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/three_dots_hor.png')

const ThreeDotsHorIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[4, 16]} />

export default ThreeDotsHorIcon
