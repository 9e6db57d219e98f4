/*
 * Shows the form fields on one page, all bound to a single form in the store. A field is tied to
 * its value by `name`, and the initial values use the same names as keys. Typing goes through the
 * fields themselves, while the Max button and the checkbox write through `set`, which dispatches
 * to the form named by FORM. Send goes through `handleSubmit`, whose callback raises the toast.
 */
import { View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import {
  CheckboxField,
  createForm,
  Field,
  ImagePickerField,
  InputField,
  InputMaxValueField,
  InputQRField,
  RFBaseInput,
  RFSelectFeeInput,
  RFTradeInputAmount,
  SelectOptionField,
  SwitchField,
  validator,
} from '@/components/form'
import { change } from '@/components/form/state/formSlice'
import { showSuccess } from '@/services/toast'
import { useAppDispatch } from '@/utils/store/state'

/**
 * `createForm` and `change` both take this name; if they differed, `set` would write to another
 * form's state.
 */
const FORM = 'gallery'

/**
 * `agreed` holds the text 'false' rather than a boolean, because its validator is given the text
 * 'true' to compare with. Network 1 is the value of ETH below. Fields not listed here start
 * without an initial value.
 */
const Form = createForm(FORM, { initialValues: { network: 1, fee: '0.1', rate: '1.5', sell: '2', agreed: 'false' } })

const networks = [
  { label: 'ETH', value: 1 },
  { label: 'BSC', value: 2 },
]
const feeCoins = [
  { tokenId: '1', symbol: 'QIV', actived: true },
  { tokenId: '2', symbol: 'ETH', actived: false },
]

const Forms = () => {
  const dispatch = useAppDispatch()
  // `void` drops what dispatch returns, so the press handlers that call this return nothing.
  const set = (field: string, value: unknown) => void dispatch(change(FORM, field, value))
  // Pressing the checkbox while `checked` is false stores String(!false), which is 'true', the
  // text its validator is given. The validator of `poor` ignores its input and returns its message
  // for any value.
  return (
    <Form>
      {({ handleSubmit }) => (
        <View style={{ gap: 24 }}>
          <Field
            name="to"
            component={InputQRField}
            label="To"
            placeholder="Address"
            showNavAddrBook
            shouldStandardized
            validate={validator.combinedUnknownAddress}
          />
          <Field
            name="amount"
            component={InputMaxValueField}
            label="Amount"
            placeholder="0"
            onPressMax={() => set('amount', '12.5')}
            validate={validator.combinedAmount}
            warning="This is nearly all that you have."
          />
          <Field name="memo" component={InputField} label="Memo" placeholder="Optional" clearable />
          <Field
            name="poor"
            component={InputField}
            label="Without QIV"
            placeholder="Touch me"
            validate={() => 'Please top up enough QIV to cover the fee.'}
          />
          <Field name="network" component={SelectOptionField} label="Network" items={networks} />
          <Field name="fee" component={RFSelectFeeInput} types={feeCoins} editableInput />
          <Field name="rate" component={RFBaseInput} />
          <Field name="sell" component={RFTradeInputAmount} symbol="QIV" hasInfinityIcon editableInput />
          <Field name="on" component={SwitchField} />
          <Field
            name="agreed"
            component={CheckboxField}
            title="I agree to the conditions."
            onPress={checked => set('agreed', String(!checked))}
            validate={validator.equal('true', { message: 'Please agree first' })}
          />
          <Field
            name="logo"
            component={ImagePickerField}
            validate={[validator.fileTypes(['png']), validator.maxFileSize(50)]}
          />
          <RoundCornerButton title="Send" onPress={handleSubmit(() => showSuccess('All fields pass'))} />
        </View>
      )}
    </Form>
  )
}

export default Forms
