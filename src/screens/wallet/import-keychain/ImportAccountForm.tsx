/*
 * Draws the form for a private key and a keychain name. It keeps no state of its own: validators,
 * flags and handlers come in as props, and the typed values live in the form created under
 * formImportAccount.formName. Pressing the button sends those values through handleSubmit to
 * handleImportAccount.
 */
import { StyleSheet, View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import InputField from '@/components/form/InputField'
import InputQRField from '@/components/form/InputQRField'
import { createForm } from '@/components/form/state/createForm'
import Field from '@/components/form/state/Field'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { globalStyles } from '@/theme/globalStyles'
import { formStyles } from '../components/keychain-form/formStyles'
import { formImportAccount, type ImportAccountProps, type ImportAccountValues } from './withImportAccount'

/**
 * Created once, outside the component: a form made during render would be a new component type
 * each time, and its fields would be mounted afresh. withImportAccount writes to the form by the
 * same name.
 */
const Form = createForm<object, ImportAccountValues>(formImportAccount.formName)

const styles = StyleSheet.create({
  proposal: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 40 },
  name: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, flexShrink: 1, marginRight: 12 },
  edit: { paddingVertical: 8 },
  editText: { ...FONT.STYLE.medium, color: COLORS.blue5 },
})

type NameProps = Pick<ImportAccountProps, 'toggle' | 'randomName' | 'handleChangeRandomName' | 'getAccountValidator'>

/**
 * Shows the proposed name as plain text while toggle is on. If the proposal is empty, the field
 * appears at once and the user has to type a name. As long as the text is shown, no name field is
 * mounted, so the submitted values can lack accountName and the handler falls back on randomName.
 */
const KeychainName = ({ toggle, randomName, handleChangeRandomName, getAccountValidator }: NameProps) =>
  toggle && randomName ? (
    <View>
      <Text style={[globalStyles.defaultFormLabelText, globalStyles.defaultFormLabel]}>Keychain name</Text>
      <View style={styles.proposal}>
        <Text style={styles.name} numberOfLines={1} ellipsizeMode="tail">
          {randomName}
        </Text>
        <TouchableOpacity style={styles.edit} onPress={handleChangeRandomName}>
          <Text style={styles.editText}>Edit</Text>
        </TouchableOpacity>
      </View>
    </View>
  ) : (
    <Field
      name={formImportAccount.accountName}
      component={InputField}
      label="Keychain name"
      placeholder="Keychain name"
      validate={getAccountValidator()}
      componentProps={{ autoFocus: true, noMarginTop: true }}
    />
  )

/**
 * The button is locked while the form is invalid, during submission and while the key is being
 * checked, so a second press can't start another import. Only the latter two change its title to
 * 'Importing...'.
 */
const ImportAccountForm = (props: ImportAccountProps) => {
  const { getPrivateKeyValidator, disabledForm, checking, handleImportAccount } = props
  return (
    <Form>
      {({ handleSubmit, submitting }) => (
        <>
          <KeychainName {...props} />
          <Field
            name={formImportAccount.privateKey}
            component={InputQRField}
            label="Private Key"
            placeholder="Enter private key"
            validate={getPrivateKeyValidator()}
          />
          <RoundCornerButton
            title={checking || submitting ? 'Importing...' : 'Import'}
            style={formStyles.button}
            disabled={disabledForm || submitting || checking}
            onPress={handleSubmit(handleImportAccount)}
          />
        </>
      )}
    </Form>
  )
}

export default ImportAccountForm
