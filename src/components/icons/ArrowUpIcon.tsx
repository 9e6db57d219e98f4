/*
 * Shows an up arrow at 14 by 18 points, unless the caller passes another `source`.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/arrow_up_primary.png')

const ArrowUpIcon = ({ source = picture, ...props }: BitmapProps) => (
  <Bitmap {...props} source={source} size={[14, 18]} />
)

export default ArrowUpIcon
