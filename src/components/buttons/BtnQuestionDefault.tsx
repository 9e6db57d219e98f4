/*
 * Draws the help icon in a bare touchable, without the tile and padding of `BtnQuestion`. `icon`
 * swaps the picture and `customStyle` shapes it; a plain `style` goes to the touchable instead.
 */
import type { ImageSourcePropType, ImageStyle, StyleProp } from 'react-native'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import QuestionIcon from '@/components/icons/QuestionIcon'

interface BtnQuestionDefaultProps extends TouchableOpacityProps {
  icon?: ImageSourcePropType
  customStyle?: StyleProp<ImageStyle>
}

const question = require('@/assets/images/icons/question_black.png')

const BtnQuestionDefault = ({ icon = question, customStyle, ...rest }: BtnQuestionDefaultProps) => (
  <TouchableOpacity accessibilityLabel="Help" {...rest}>
    <QuestionIcon icon={icon} style={customStyle} />
  </TouchableOpacity>
)

export default BtnQuestionDefault
