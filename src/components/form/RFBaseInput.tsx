/*
 * Puts a text input and an optional element at its right into the shared rounded box, and makes
 * the whole a form field. BoxedInput does the drawing, and createField adds the messages below.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native'
import BaseTextInput, { type BaseTextInputProps } from '@/components/inputs/BaseTextInput'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { createField } from './createField'
import { inputBox } from './inputBox'
import { bindText } from './textBinding'

interface BoxedInputProps extends BaseTextInputProps {
  rightCustom?: ReactNode
  inputStyle?: StyleProp<TextStyle>
  /** Read-only unless this is true. */
  editableInput?: boolean
}

const styles = StyleSheet.create({
  input: { flex: 1, fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.medium, lineHeight: FONT.SIZE.medium + 5 },
})

/**
 * The editable property is set after rest, so passing editable has no effect: only editableInput
 * unlocks the input, and leaving it out means read-only.
 */
const BoxedInput = ({ rightCustom, inputStyle, editableInput, ...rest }: BoxedInputProps) => (
  <View style={[inputBox, { backgroundColor: useColors().grey7 }]}>
    <BaseTextInput {...rest} editable={!!editableInput} style={[styles.input, inputStyle]} />
    {rightCustom}
  </View>
)

/** A one-line input with a place for a unit or button at its right. */
const RFBaseInput = createField<string, BoxedInputProps>({
  fieldName: 'RFBaseInput',
  // The binding is spread last, so it wins over properties of the same name.
  render: ({ input, ...props }) => <BoxedInput {...props} {...bindText(input)} />,
})

export default RFBaseInput
