import { Field, InputQRField } from '@/components/form'
import type { Validate } from '@/components/form/state/fieldRules'
import { SEND } from '@/constants/testIds'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { generateTestId } from '@/utils/text/generateTestId'
import type { ChangeField } from './useChangeField'

interface ToFieldProps {
  /** The form's own route, to which a pick returns. */
  route: 'Send' | 'UnshieldPortal'
  placeholder: string
  validate: Validate
  /** The address leads out of the chain: the field warns. */
  isExternalAddress: boolean
  onChangeField: ChangeField
  editable?: boolean
}

const GOING_PUBLIC = 'You are exiting Quorlan and going public.'

/** The field `toAddress`: typed, pasted, scanned or picked from the address book. */
const ToField = ({ route, placeholder, validate, isExternalAddress, onChangeField, editable = true }: ToFieldProps) => {
  const navigation = useNavigation()
  const onShowFrequentReceivers = () =>
    navigation.navigate('FrequentReceivers', {
      filterBySelectedPrivacy: true,
      onSelectedItem: ({ address }) => {
        onChangeField(address, 'toAddress')
        // A step back would take out the form itself, which lies under the address book.
        navigation.navigate(route)
      },
    })

  return (
    <Field
      name="toAddress"
      component={InputQRField}
      label="To"
      placeholder={placeholder}
      editable={editable}
      validate={validate}
      warning={isExternalAddress ? GOING_PUBLIC : undefined}
      onChange={(value: string) => onChangeField(value, 'toAddress')}
      showNavAddrBook
      onOpenAddressBook={onShowFrequentReceivers}
      shouldStandardized
      {...generateTestId(SEND.ADDRESS_INPUT)}
    />
  )
}

export default ToField
