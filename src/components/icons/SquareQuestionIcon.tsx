/*
 * Shows a bitmap fixed at 41 by 38, since `size` is set after the caller's props.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/square_question.png')

const SquareQuestionIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[41, 38]} />

export default SquareQuestionIcon
