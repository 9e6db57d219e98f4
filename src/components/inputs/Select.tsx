import SelectBox, { type SelectBoxProps } from './SelectBox'

interface SelectProps<Value> extends Omit<SelectBoxProps<Value>, 'value' | 'onValueChange'> {
  defaultValue?: Value
  onChangeText?: (value: Value) => void
}

/** The chooser behind a form field, which hands over its value as a text input takes it. */
const Select = <Value,>({ defaultValue, onChangeText, ...rest }: SelectProps<Value>) => (
  <SelectBox {...rest} value={defaultValue} onValueChange={value => onChangeText?.(value)} />
)

export default Select
