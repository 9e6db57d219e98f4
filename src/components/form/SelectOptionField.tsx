import type { ComponentProps } from 'react'
import SelectOption from '@/components/inputs/SelectOption'
import { createField } from './createField'

type SelectOptionProps = Omit<ComponentProps<typeof SelectOption<unknown>>, 'value' | 'onChange'>

/** A choice between a few options that all stand on screen. */
const SelectOptionField = createField<unknown, SelectOptionProps>({
  fieldName: 'SelectOptionField',
  // Without a value no option is chosen.
  render: ({ input, ...props }) => <SelectOption {...props} value={input.value ?? null} onChange={input.onChange} />,
})

export default SelectOptionField
