/*
 * Shows a bitmap sized 24 by 24; callers can style it but not swap the picture.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/smile_icon.png')

const SmileIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[24, 24]} />

export default SmileIcon
