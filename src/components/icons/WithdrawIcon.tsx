/*
 * Shows a bitmap sized 24 by 16; the caller's props cannot change its picture or size.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/withdraw_icon.png')

const WithdrawIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[24, 16]} />

export default WithdrawIcon
