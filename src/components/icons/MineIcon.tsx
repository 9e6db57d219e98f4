/*
 * Shows the mine picture at 20 by 20 points; `style` may resize it.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/mine_icon.png')

const MineIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[20, 20]} />

export default MineIcon
