/*
 * Shows the edit picture at 20 by 20 points; `style` may resize it.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/edit.png')

const EditIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[20, 20]} />

export default EditIcon
