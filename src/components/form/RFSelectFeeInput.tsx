/*
 * Makes SelectFeeInput a form field whose value is the fee's text. The coin isn't part of that
 * value: its choice goes out through onChangeTypeFee.
 */
import { createField } from './createField'
import SelectFeeInput, { type SelectFeeInputProps } from './SelectFeeInput'
import { bindText } from './textBinding'

const RFSelectFeeInput = createField<string, SelectFeeInputProps>({
  fieldName: 'RFSelectFeeInput',
  render: ({ input, ...props }) => <SelectFeeInput {...props} {...bindText(input)} />,
})

export default RFSelectFeeInput
