import type { FieldInput } from './state/Field'

/** A form value as text inputs take it. */
export const bindText = ({ value, onChange, onFocus, onBlur }: FieldInput<string>) => ({
  value: String(value ?? ''),
  onChangeText: onChange,
  onFocus,
  onBlur,
})

interface TextFieldProps {
  input: FieldInput<string>
  /** For a field outside a form. */
  value?: string
  canEditable?: boolean
}

/** The labelled input shows a text that can't be edited from another property. */
export const bindLabelledText = <Props extends TextFieldProps>({ input, value, ...rest }: Props) => {
  const { value: text, ...handlers } = bindText({ ...input, value: input.value ?? value })
  return { ...rest, ...handlers, ...(rest.canEditable === false ? { defaultValue: text } : { value: text }) }
}
