/*
 * Makes the labelled TextInput a form field: createField puts the error and warning lines under
 * it, and bindLabelledText derives the control's properties from the field's.
 */
import TextInput, { type TextInputProps } from '@/components/inputs/TextInput'
import { createField } from './createField'
import { bindLabelledText } from './textBinding'

/** A labelled text input. */
const InputField = createField<string, TextInputProps>({
  fieldName: 'InputField',
  render: props => <TextInput {...bindLabelledText(props)} />,
})

export default InputField
