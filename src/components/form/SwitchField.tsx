/*
 * Makes Switch a form field with a boolean value.
 */
import type { ComponentProps } from 'react'
import Switch from '@/components/inputs/Switch'
import { createField } from './createField'

type SwitchProps = Omit<ComponentProps<typeof Switch>, 'value' | 'onValueChange'>

const SwitchField = createField<boolean, SwitchProps>({
  fieldName: 'SwitchField',
  // A field without a value is drawn as off; nothing is written to the form until the user flips
  // it.
  render: ({ input, ...props }) => <Switch {...props} value={!!input.value} onValueChange={input.onChange} />,
})

export default SwitchField
