/*
 * Shows one of two steps of the same import: the form, or a question once the submitted key turns
 * out to belong to no master key here. withImportAccount owns the state and the handlers for both,
 * and its wantImport flag picks the step.
 */
import { StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { FONT } from '@/theme/font'
import { formStyles } from '../components/keychain-form/formStyles'
import ImportAccountForm from './ImportAccountForm'
import { withImportAccount, type ImportAccountProps } from './withImportAccount'

const styles = StyleSheet.create({ text: { ...FONT.TEXT.quorlanP1, lineHeight: 24 } })

type NotLinkedProps = Pick<ImportAccountProps, 'importing' | 'handleImportMasterKey' | 'onConfirm'>

/**
 * The form is no longer mounted here, so onConfirm takes no values: the wrapper has kept the
 * submitted key and name. Both buttons are locked while importing and work again if the import
 * fails.
 */
const NotLinked = ({ importing, handleImportMasterKey, onConfirm }: NotLinkedProps) => (
  <>
    <Text style={styles.text}>
      This keychain is not linked to any of your current master keys. Import its master key to restore all associated
      keychains, or import this keychain only.
    </Text>
    <RoundCornerButton
      title="Import master key"
      style={formStyles.button}
      disabled={importing}
      onPress={handleImportMasterKey}
    />
    <RoundCornerButton
      seenFirst
      title={importing ? 'Importing...' : 'Import keychain only'}
      style={formStyles.button}
      disabled={importing}
      onPress={onConfirm}
    />
  </>
)

/** Brings one keychain onto this device by its private key. */
const ImportAccountScreen = (props: ImportAccountProps) => (
  <ScreenLayout header="Import keychain" scrollable keyboardAware>
    {props.wantImport ? <NotLinked {...props} /> : <ImportAccountForm {...props} />}
  </ScreenLayout>
)

export default withImportAccount(ImportAccountScreen)
