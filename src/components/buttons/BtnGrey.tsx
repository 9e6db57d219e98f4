/*
 * Lays a text in a rounded view that reacts to presses without any visible feedback. The touchable
 * has no view of its own, so the looks belong to the single child inside it.
 */
import {
  StyleSheet,
  TouchableWithoutFeedback,
  View,
  type StyleProp,
  type TextStyle,
  type TouchableWithoutFeedbackProps,
  type ViewStyle,
} from 'react-native'
import Text from '@/components/core/Text'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/**
 * A disabled pill gets no `onPress` at all, but it looks the same: the caller has to change the
 * colours through `btnStyle` and `titleStyle`.
 */
interface BtnGreyProps extends TouchableWithoutFeedbackProps {
  title: string
  btnStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
}

const styles = StyleSheet.create({
  pill: {
    borderRadius: 20,
    justifyContent: 'center',
    alignItems: 'center',
    paddingVertical: 10,
    paddingHorizontal: 20,
  },
  title: { color: COLORS.black, fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.regular, lineHeight: 22 },
})

/** A pill with a text. It has no colour of its own: `btnStyle` gives one. */
const BtnGrey = ({ title, btnStyle, titleStyle, ...rest }: BtnGreyProps) => (
  <TouchableWithoutFeedback accessibilityRole="button" {...rest} onPress={rest.disabled ? undefined : rest.onPress}>
    <View style={[styles.pill, btnStyle]}>
      <Text style={[styles.title, titleStyle]}>{title}</Text>
    </View>
  </TouchableWithoutFeedback>
)

export default BtnGrey
