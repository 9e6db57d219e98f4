import { View, type StyleProp, type TextStyle } from 'react-native'
import { COLORS } from '@/theme/colors'
import { inputBoxStyles as styles } from '@/theme/inputBoxStyles'
import BaseTextInput from './BaseTextInput'

interface DecimalPadInputProps {
  value?: string
  onChange: (text: string) => void
  disabled?: boolean
  placeholder?: string
  /** Laid over the container and over the input. */
  style?: StyleProp<TextStyle>
}

/** The large amount field of boxes with an amount and a coin. */
const DecimalPadInput = ({ value = '', onChange, disabled = false, placeholder = '', style }: DecimalPadInputProps) => (
  <View style={[styles.inputContainer, style]}>
    <BaseTextInput
      keyboardType="decimal-pad"
      value={value}
      onChangeText={onChange}
      editable={!disabled}
      placeholder={typeof onChange === 'function' ? placeholder : undefined}
      placeholderTextColor={COLORS.colorGreyBold}
      style={[styles.bigText, styles.input, style]}
    />
  </View>
)

export default DecimalPadInput
