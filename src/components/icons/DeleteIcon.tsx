/*
 * Offers the delete mark as an 18 by 18 bitmap that takes image props, and as a trash can drawing
 * without props.
 */
import { Bitmap, type BitmapProps } from './Bitmap'
import { trashCan } from './drawings/companions'
import { Picture } from './Picture'

const picture = require('@/assets/images/icons/delete.png')

const DeleteIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[18, 18]} />

export default DeleteIcon

export const DeleteFillIcon = () => <Picture drawing={trashCan} />
