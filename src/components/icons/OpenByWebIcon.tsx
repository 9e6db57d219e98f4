/*
 * Shows the external-link picture at 12 by 12 points; `style` may resize it.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/external.png')

const OpenByWebIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[12, 12]} />

export default OpenByWebIcon
