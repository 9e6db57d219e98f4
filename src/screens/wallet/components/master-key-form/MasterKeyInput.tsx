/*
 * Draws a label above a box that holds a text input and, if given, something at its right. It
 * keeps no text of its own: the caller passes `value` and must store what `onChangeText` reports,
 * or typing has no lasting effect.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native'
import Text from '@/components/core/Text'
import BaseTextInput, { type BaseTextInputProps } from '@/components/inputs/BaseTextInput'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface MasterKeyInputProps {
  /**
   * Also the input's accessibility label, so screen readers and tests can find it by this text.
   */
  label: string
  value?: string
  onChangeText: (text: string) => void
  placeholder: string
  /**
   * Goes to the text input, after its own styles, and not to the box around it.
   */
  style?: StyleProp<TextStyle>
  autoCapitalize?: BaseTextInputProps['autoCapitalize']
  /** Stands at the right of the input. */
  rightComponent?: ReactNode
}

/**
 * The input takes the width that `rightComponent` leaves. `MasterKeyError` relies on the 24 below
 * the field: its top margin of -14 leaves a gap of 10.
 */
const styles = StyleSheet.create({
  field: { marginBottom: 24 },
  label: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium, lineHeight: 24, marginBottom: 10 },
  box: { flexDirection: 'row', alignItems: 'center', height: 50, paddingHorizontal: 16, borderRadius: 8 },
  input: { flex: 1, minWidth: 0, height: '100%' },
})

/** One labelled line of the screens that make or import a master key. */
const MasterKeyInput = ({
  label,
  value = '',
  onChangeText,
  placeholder,
  style,
  autoCapitalize = 'words',
  rightComponent,
}: MasterKeyInputProps) => (
  <View style={styles.field}>
    <Text style={styles.label}>{label}</Text>
    <View style={[styles.box, { backgroundColor: useColors().background7 }]}>
      <BaseTextInput
        accessibilityLabel={label}
        value={value}
        onChangeText={onChangeText}
        placeholder={placeholder}
        autoCapitalize={autoCapitalize}
        style={[styles.input, style]}
      />
      {rightComponent}
    </View>
  </View>
)

export default MasterKeyInput
