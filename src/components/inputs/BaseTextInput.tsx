/*
 * Wraps the native input with the theme's colours and defaults that turn off correction, spell
 * checking and completion. Callers can override these defaults, as their props are spread after
 * them.
 */
import { memo, type ComponentProps } from 'react'
import { TextInput as NativeTextInput, StyleSheet } from 'react-native'
import { plainInput } from '@/platform/inputs'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

export type BaseTextInputProps = ComponentProps<typeof NativeTextInput>

const styles = StyleSheet.create({
  input: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, padding: 0, ...plainInput },
})

/** A bare one-line input in the theme's colours, for search boxes and amounts. */
const BaseTextInput = ({ style, editable = true, ...rest }: BaseTextInputProps) => {
  // Later styles win: the caller's `style` may replace `text1`, but an input that is not editable
  // takes `text4` whatever the caller set.
  const { text1, text4, text10 } = useColors()
  return (
    <NativeTextInput
      allowFontScaling={false}
      placeholderTextColor={text10}
      returnKeyType="done"
      autoCorrect={false}
      spellCheck={false}
      autoComplete="off"
      {...rest}
      editable={editable}
      style={[styles.input, { color: text1 }, style, !editable && { color: text4 }]}
    />
  )
}

export default memo(BaseTextInput)
