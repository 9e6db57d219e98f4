/*
 * A bare, themed text input without label, error or link to a form. Capitals, spelling help,
 * completion and font scaling are off by default, and the caller's properties can turn them on
 * again.
 */
import type { Ref } from 'react'
import { StyleSheet, TextInput, View, type StyleProp, type TextInputProps, type ViewStyle } from 'react-native'
import { plainInput } from '@/platform/inputs'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface LabeledTextInputProps extends TextInputProps {
  /**
   * Travels with the remaining properties to the inner TextInput, not to the views around it.
   */
  ref?: Ref<TextInput>
  containerInputStyle?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  container: { flex: 1, justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center' },
  input: {
    flex: 1,
    fontFamily: FONT.NAME.specialMedium,
    fontSize: FONT.SIZE.medium,
    lineHeight: FONT.SIZE.medium + 4,
    padding: 0,
    ...plainInput,
  },
})

/** A plain line of text, as in the header's search box. */
const LabeledTextInput = ({ containerInputStyle, style, ...rest }: LabeledTextInputProps) => {
  const { subText, text1 } = useColors()
  // The order matters: rest comes after the defaults and so overrides them, while the theme's text
  // colour stands last in the style list and wins over a colour given in style.
  return (
    <View style={styles.container}>
      <View style={[styles.row, containerInputStyle]}>
        <TextInput
          placeholderTextColor={subText}
          autoCapitalize="none"
          spellCheck={false}
          autoCorrect={false}
          autoComplete="off"
          allowFontScaling={false}
          textAlignVertical="center"
          {...rest}
          style={[styles.input, style, { color: text1 }]}
        />
      </View>
    </View>
  )
}

export default LabeledTextInput
