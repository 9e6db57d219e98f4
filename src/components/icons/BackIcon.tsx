/*
 * Shows the back arrow at 12 by 20 points; `style` may resize it.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/back.png')

const BackIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[12, 20]} />

export default BackIcon
