/*
 * Offers a right chevron as an 8 by 12 bitmap and as a drawing painted from the palette.
 */
import type { SvgProps } from 'react-native-svg'
import { useColors } from '@/theme/useColors'
import { Bitmap, type BitmapProps } from './Bitmap'
import { chevronRight } from './drawings/companions'
import { Picture } from './Picture'

const picture = require('@/assets/images/icons/icon_chevron_right.png')

const ArrowRightGreyIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[8, 12]} />

export default ArrowRightGreyIcon

/**
 * Drawing and paint follow the spread, so a caller's props cannot replace them.
 */
export const ArrowRight = (props: SvgProps) => (
  <Picture {...props} drawing={chevronRight} paint={useColors().arrowRightIcon} />
)
