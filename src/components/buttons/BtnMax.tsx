/*
 * Draws an outlined pill that knows no amount: the caller's `onPress` works out the maximum and
 * fills it in. While disabled the handler is withheld, yet the pill looks the same. The styles sit
 * on the inner view because the touchable draws none.
 */
import { StyleSheet, TouchableWithoutFeedback, View, type TouchableWithoutFeedbackProps } from 'react-native'
import Text from '@/components/core/Text'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

const styles = StyleSheet.create({
  pill: {
    borderWidth: 1,
    borderColor: COLORS.primary,
    paddingHorizontal: 15,
    paddingVertical: 5,
    borderRadius: 20,
  },
  text: { fontFamily: FONT.NAME.regular, fontSize: FONT.SIZE.regular, color: COLORS.primary },
})

/** Stands beside an amount input and fills in the maximum. */
const BtnMax = (props: TouchableWithoutFeedbackProps) => (
  <TouchableWithoutFeedback accessibilityRole="button" {...props} onPress={props.disabled ? undefined : props.onPress}>
    <View style={styles.pill}>
      <Text style={styles.text}>Max</Text>
    </View>
  </TouchableWithoutFeedback>
)

export default BtnMax
