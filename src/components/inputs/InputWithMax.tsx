/*
 * Lays a pill over the lower right corner of an input. Typing and pressing the pill report through
 * the same `onChangeText`, so the caller handles the maximum just like typed text. Nothing is
 * stored here.
 */
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { COLORS } from '@/theme/colors'
import BaseTextInputCustom, { type BaseTextInputCustomProps } from './BaseTextInputCustom'

interface InputWithMaxProps extends BaseTextInputCustomProps {
  /**
   * Handed over as it stands, without formatting, so it has to be text that the caller's handler
   * accepts, such as "12.5".
   */
  maxValue: string
  /**
   * Put in after the spread of `inputProps`, so it replaces a handler of the same name there.
   */
  onChangeText: (text: string) => void
}

const styles = StyleSheet.create({
  // Keeps text and icon clear of the pill.
  input: { paddingRight: 70 },
  pill: {
    position: 'absolute',
    bottom: 0,
    right: 0,
    marginBottom: 5,
    paddingHorizontal: 15,
    paddingVertical: 5,
    borderWidth: 1,
    borderColor: COLORS.primary,
    borderRadius: 15,
  },
  max: { color: COLORS.primary },
})

/** An input with a "Max" pill that puts the maximum in. */
const InputWithMax = ({ maxValue, onChangeText, style, inputProps, ...rest }: InputWithMaxProps) => (
  <View>
    <BaseTextInputCustom {...rest} style={[style, styles.input]} inputProps={{ ...inputProps, onChangeText }} />
    <TouchableOpacity style={styles.pill} onPress={() => onChangeText(maxValue)}>
      <Text style={styles.max}>Max</Text>
    </TouchableOpacity>
  </View>
)

export default InputWithMax
