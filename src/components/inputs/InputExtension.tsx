/*
 * Wraps an input with its own label above and an error line below. It keeps no state: text,
 * handlers and the other input props go straight through to the component that draws the input.
 * The label is drawn here and reaches that component only as `accessibilityLabel`, so it isn't
 * shown twice.
 */
import type { ComponentType } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import Text, { type TextProps } from '@/components/core/Text'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import TextInput, { type TextInputProps } from './TextInput'

/**
 * The two container styles are split: `containerStyle` is for the outer box, `inputContainerStyle`
 * for the input's line. `noLine` follows the latter, so a caller can't bring back a bottom border.
 */
interface InputExtensionProps extends Omit<TextInputProps, 'label' | 'style' | 'containerStyle'> {
  label?: string
  labelProps?: TextProps
  /** Shown under the input while it isn't empty. */
  errorMessage?: string
  errorStyle?: StyleProp<TextStyle>
  errorProps?: TextProps
  /**
   * Turned round into `editable`; an `editable` among the remaining props is spread later and
   * wins.
   */
  disabled?: boolean
  containerStyle?: StyleProp<ViewStyle>
  inputContainerStyle?: StyleProp<ViewStyle>
  /**
   * Define it outside of rendering: a new function on each render is a new type to React, which
   * would mount the input afresh and lose its focus.
   */
  InputComponent?: ComponentType<TextInputProps>
}

const styles = StyleSheet.create({
  container: { paddingHorizontal: 10 },
  label: { ...FONT.TEXT.label, marginBottom: 8 },
  inputContainer: { height: 40 },
  noLine: { borderBottomWidth: 0 },
  error: { color: COLORS.errorMessage, fontSize: FONT.SIZE.superSmall, margin: 5 },
})

/** An input for screens that word their own errors: a label, the input, an error line. */
const InputExtension = ({
  label,
  labelStyle,
  labelProps,
  errorMessage,
  errorStyle,
  errorProps,
  disabled = false,
  containerStyle,
  inputContainerStyle,
  InputComponent = TextInput,
  ...rest
}: InputExtensionProps) => (
  <View style={[styles.container, containerStyle]}>
    {!!label && (
      <Text {...labelProps} style={[styles.label, labelStyle, labelProps?.style]}>
        {label}
      </Text>
    )}
    <InputComponent
      returnKeyType="done"
      editable={!disabled}
      accessibilityLabel={label}
      noMarginTop
      {...rest}
      containerStyle={[styles.inputContainer, inputContainerStyle, styles.noLine]}
    />
    <Text {...errorProps} style={[styles.error, errorStyle, errorProps?.style]}>
      {errorMessage}
    </Text>
  </View>
)

export default InputExtension
