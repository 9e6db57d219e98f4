import { useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref, type RefObject } from 'react'
import {
  Keyboard,
  TextInput as NativeTextInput,
  View,
  type TextInputProps as NativeTextInputProps,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import Text from '@/components/core/Text'
import Text4 from '@/components/core/Text4'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import { keepFocus } from '@/platform/inputs'
import { COLORS } from '@/theme/colors'
import { useColors } from '@/theme/useColors'
import { textInputStyles as styles } from './textInputStyles'

export interface TextInputProps extends Omit<NativeTextInputProps, 'style'> {
  ref?: Ref<NativeTextInput>
  label?: string | null
  labelStyle?: StyleProp<TextStyle>
  /** Stands at the right end of the label's line. */
  rightLabel?: ReactNode
  style?: StyleProp<ViewStyle>
  noMarginTop?: boolean
  containerStyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
  /** Stands LEFT of the input, whatever its name says. */
  appendView?: ReactNode
  /** Stands RIGHT of the input, whatever its name says. */
  prependView?: ReactNode
  /** Shows a cross that empties the input, while it has the focus. */
  clearable?: boolean
  /** Gets the handle of the native input after every drawing. */
  onRef?: (handle: RefObject<NativeTextInput | null>) => void
  /** The older look: an underline, and colours that show the focus. */
  oldVersion?: boolean
  /** False shows `defaultValue` as text that cannot be changed. */
  canEditable?: boolean
}

/** The labelled input of forms. The caller keeps the text. */
const TextInput = ({
  ref,
  label,
  labelStyle,
  rightLabel,
  style,
  noMarginTop = false,
  containerStyle,
  inputStyle,
  appendView,
  prependView,
  clearable = false,
  onRef,
  oldVersion = false,
  canEditable = true,
  onFocus,
  onBlur,
  onChangeText,
  ...rest
}: TextInputProps) => {
  const { text4 } = useColors()
  const [focused, setFocused] = useState(false)
  const input = useRef<NativeTextInput>(null)
  const highlighted = oldVersion && focused

  useImperativeHandle(ref, () => input.current as NativeTextInput)
  useEffect(() => {
    onRef?.(input)
  })

  const clear = () => {
    input.current?.clear()
    Keyboard.dismiss()
    onChangeText?.('')
  }

  return (
    <View style={[styles.container, style, noMarginTop && styles.noMarginTop]}>
      {!!label && (
        <View style={styles.labelContainer}>
          <Text style={[styles.label, oldVersion && styles.labelOld, labelStyle, highlighted && styles.labelFocus]}>
            {label}
          </Text>
          {rightLabel}
        </View>
      )}
      <View style={[styles.row, oldVersion && styles.rowOld, containerStyle, highlighted && styles.focus]}>
        {appendView}
        {canEditable ? (
          <NativeTextInput
            allowFontScaling={false}
            placeholderTextColor={text4}
            returnKeyType="done"
            autoCapitalize="none"
            spellCheck={false}
            autoComplete="off"
            autoCorrect={false}
            textAlignVertical="center"
            lineBreakModeIOS={rest.multiline ? undefined : 'middle'}
            accessibilityLabel={label || undefined}
            {...rest}
            ref={input}
            onChangeText={onChangeText}
            onFocus={event => {
              setFocused(true)
              onFocus?.(event)
            }}
            onBlur={event => {
              setFocused(false)
              onBlur?.(event)
            }}
            style={[styles.input, oldVersion && styles.oldInput, inputStyle, { color: text4 }]}
          />
        ) : (
          <Text4 testID={rest.testID} style={styles.input} numberOfLines={1} ellipsizeMode="middle">
            {rest.defaultValue}
          </Text4>
        )}
        {clearable && focused && (
          <TouchableOpacity onPress={clear} accessibilityLabel="Clear" {...keepFocus}>
            <Glyph name="cancel" size={20} color={COLORS.newGrey} />
          </TouchableOpacity>
        )}
        {prependView}
      </View>
    </View>
  )
}

export default TextInput
