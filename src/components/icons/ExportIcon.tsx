/*
 * Shows the key export picture at 50 by 30 points; `style` may resize it.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/export_key.png')

const ExportIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[50, 30]} />

export default ExportIcon
