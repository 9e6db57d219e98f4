/*
 * A form field whose text can be typed, scanned or chosen from an address book. The scan button
 * opens the scanner, passes what it reads through scannedAddress and writes the result with the
 * field's own onChange, just as other edits arrive. The address book button only calls the screen,
 * which has to fill in the value itself.
 */
import { StyleSheet, View } from 'react-native'
import BtnScanQrCode from '@/components/buttons/BtnScanQrCode'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import AddressBookIcon from '@/components/icons/AddressBookIcon'
import TextInput, { type TextInputProps } from '@/components/inputs/TextInput'
import { openQrScanner } from '@/components/scanner/openQrScanner'
import { SEND } from '@/constants/testIds'
import { generateTestId } from '@/utils/text/generateTestId'
import { scannedAddress } from './addressText'
import { createField } from './createField'
import { bindLabelledText } from './textBinding'

interface InputQRProps extends TextInputProps {
  showNavAddrBook?: boolean
  onOpenAddressBook?: () => void
  /** Takes the address alone out of a scanned payment link. */
  shouldStandardized?: boolean
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center', height: '100%' },
  button: { width: 32, alignItems: 'center' },
  space: { width: 1, height: 20, marginHorizontal: 5 },
})

/** A text input that a QR code or the address book can fill. */
const InputQRField = createField<string, InputQRProps>({
  fieldName: 'InputQRField',
  // The input stays inside props because both the binding and the scan button need it. A scan
  // replaces the whole value and loses its scheme in either mode: "quorlan:12Abc?amount=1" becomes
  // "12Abc" with shouldStandardized and "12Abc?amount=1" without it.
  render: ({ showNavAddrBook, onOpenAddressBook, shouldStandardized = false, ...props }) => (
    <TextInput
      returnKeyType="done"
      {...bindLabelledText(props)}
      prependView={
        <View style={styles.buttons}>
          {showNavAddrBook && (
            <>
              <TouchableOpacity
                style={styles.button}
                onPress={onOpenAddressBook}
                {...generateTestId(SEND.ADDRESS_BOOK_ICON)}
              >
                <AddressBookIcon />
              </TouchableOpacity>
              <View style={styles.space} />
            </>
          )}
          <BtnScanQrCode
            style={styles.button}
            onPress={() => openQrScanner(data => props.input.onChange(scannedAddress(data, shouldStandardized)))}
          />
        </View>
      }
    />
  ),
})

export default InputQRField
