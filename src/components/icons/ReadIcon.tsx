/*
 * Shows a bitmap sized 18 by 18; `source` and `size` follow the spread, so callers cannot change
 * them.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/mark_read.png')

const ReadIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[18, 18]} />

export default ReadIcon
