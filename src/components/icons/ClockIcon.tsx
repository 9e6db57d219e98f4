/*
 * Shows a clock at 50 by 50 points; the default picture stands in for undefined only, so with null
 * the space stays but is empty.
 */
import type { ImageSourcePropType } from 'react-native'
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/clock.png')

/** `source` replaces the clock; null shows no picture. */
type ClockIconProps = Omit<BitmapProps, 'source'> & { source?: ImageSourcePropType | null }

const ClockIcon = ({ source = picture, ...props }: ClockIconProps) => (
  <Bitmap {...props} source={source} size={[50, 50]} />
)

export default ClockIcon
