import SelectItem, { type Option, type SelectItemProps } from './SelectItem'

interface SelectOptionInputProps extends Partial<SelectItemProps> {
  /** The chosen option. */
  actived: Option
  options: readonly Option[]
}

/** Shows the chosen option. The caller's `onPressItem` opens the list. */
const SelectOptionInput = ({ actived, options: _options, ...rest }: SelectOptionInputProps) => (
  <SelectItem {...actived} {...rest} />
)

export default SelectOptionInput
