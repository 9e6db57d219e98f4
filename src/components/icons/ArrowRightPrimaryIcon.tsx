/*
 * Shows the primary right arrow at 8 by 14 points, whatever `source` the props carry.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/arrow_right_primary_icon.png')

const ArrowRightPrimaryIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[8, 14]} />

export default ArrowRightPrimaryIcon
