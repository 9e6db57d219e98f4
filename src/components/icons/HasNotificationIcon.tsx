/*
 * Shows the has-notification picture at 50 by 40 points; `style` may resize it.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/has_notification.png')

const HasNotificationIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[50, 40]} />

export default HasNotificationIcon
