/*
 * Draws a controlled input with the decimal keyboard inside a container that is measured. The
 * caller keeps the text: an edit goes out through `onChange` and has to come back as `value`. The
 * container's width and the text together set the font size, so it is worked out anew when either
 * changes.
 */
import { useState } from 'react'
import { View, type StyleProp, type TextStyle } from 'react-native'
import { COLORS } from '@/theme/colors'
import { fittingSize } from '@/theme/fittingSize'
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
const DecimalPadInput = ({ value = '', onChange, disabled = false, placeholder = '', style }: DecimalPadInputProps) => {
  const [width, setWidth] = useState(0)
  // False until the first layout gives a width, and while the value is empty; a style array skips
  // false, so the size of `bigText` stands.
  const fit = !!width && !!value && { fontSize: fittingSize(width, value, styles.bigText.fontSize) }
  return (
    <View style={[styles.inputContainer, style]} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <BaseTextInput
        keyboardType="decimal-pad"
        value={value}
        onChangeText={onChange}
        editable={!disabled}
        placeholder={typeof onChange === 'function' ? placeholder : undefined}
        placeholderTextColor={COLORS.colorGreyBold}
        style={[styles.bigText, styles.input, fit, style]}
      />
    </View>
  )
}

export default DecimalPadInput
