/*
 * Shows a tinted 20 by 20 bitmap; the default picture applies only when `icon` is undefined, so
 * null reaches `Bitmap` as null.
 */
import type { ImageSourcePropType, ImageStyle, StyleProp } from 'react-native'
import { Bitmap } from './Bitmap'

const picture = require('@/assets/images/icons/question.png')

interface QuestionIconProps {
  /** Another picture, or null for none. */
  icon?: ImageSourcePropType | null
  style?: StyleProp<ImageStyle>
}

const QuestionIcon = ({ icon = picture, style }: QuestionIconProps) => (
  <Bitmap source={icon} size={[20, 20]} tinted style={style} />
)

export default QuestionIcon
