/*
 * Types into an AmountField wired to withAmountInput, one key at a time, to show that the text
 * stays as typed.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { AmountField } from './AmountField'
import { withAmountInput } from './withAmountInput'

const Input = withAmountInput(AmountField)
const field = () => screen.getByLabelText('Amount')

test.each(['1.5e-1', '0,05'])('the field keeps each key of "%s"', text => {
  renderInScreen(<Input inputToken={{ shadeDecimals: 9 }} inputBalance={0} />)
  // Each key is added to what the field shows, so a rewritten "1." or "0," would spoil the end
  // result.
  for (const key of text) fireEvent.changeText(field(), field().props.value + key)
  expect(field().props.value).toBe(text)
})
